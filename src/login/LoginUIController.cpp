/*
 * Connects login events to the windows they open and close. Two controllers are registered at
 * start-up, and RegUIMessage ties each event to a private method, which asks UISys for the window.
 * The methods keep no state of their own, so what is open is always asked of UISys.
 */
#include "LoginUIController.h"

#include "GameNotifyUI.h"
#include "InputRoleNameUI.h"
#include "MainLoginUI.h"
#include "NoviceGuideUI.h"
#include "UserPrivacyUI.h"
#include "events/ILoginUI.h"
#include "ui/UISys.h"

static const RegisterController<LoginUIController> registeredLogin;
static const RegisterController<UserPrivacyUIController> registeredPrivacy;

void LoginUIController::RegUIMessage() {
    GameEvent::AddListener(ILoginUI_Event::ShowMainLogin, {this, &LoginUIController::ShowMainLogin});
    GameEvent::AddListener(ILoginUI_Event::CloseMainLogin, {this, &LoginUIController::CloseMainLogin});
    GameEvent::AddListener(ILoginUI_Event::ShowAuthUI, {this, &LoginUIController::ShowAuthUI});
    GameEvent::AddListener(ILoginUI_Event::ShowCreateRoleUI, {this, &LoginUIController::ShowCreateRoleUI});
    GameEvent::AddListener(ILoginUI_Event::CloseCreateRoleUI, {this, &LoginUIController::CloseCreateRoleUI});
    GameEvent::AddListener(ILoginUI_Event::ShowNotifyUI, {this, &LoginUIController::ShowNotifyUI});
    GameEvent::AddListener(ILoginUI_Event::CloseNotifyUI, {this, &LoginUIController::CloseNotifyUI});
}

void LoginUIController::ShowMainLogin() { UISys::Mgr().ShowWindow<MainLoginUI>(); }
void LoginUIController::CloseMainLogin() { UISys::Mgr().CloseWindow<MainLoginUI>(); }
void LoginUIController::ShowAuthUI() {
    // Asks for the account form only when the main login window is there; without it the event
    // does nothing here.
    if (auto window = UISys::Mgr().GetWindow<MainLoginUI>()) window->ShowAccountLogin();
}
void LoginUIController::ShowCreateRoleUI() {
    // The main login is asked for first, so the name window is opened after it.
    ShowMainLogin();
    UISys::Mgr().ShowWindow<InputRoleNameUI>();
}
void LoginUIController::CloseCreateRoleUI() { UISys::Mgr().CloseWindow<InputRoleNameUI>(); }
void LoginUIController::ShowNotifyUI(std::string title, std::string contentUrl, bool isLogin) {
    // MainLoginUI listens to the same event and takes the notices with isLogin set, so each notice
    // is handled by one of the two.
    if (isLogin) return;
    UISys::Mgr().ShowWindow<GameNotifyUI>()->Init(title, contentUrl);
    // Runs after the notice has been shown, and only if the guide already exists, so a notice
    // never opens the guide by itself.
    if (UISys::Mgr().GetWindow<NoviceGuideUI>()) UISys::Mgr().ShowWindow<NoviceGuideUI>();  // was here first
}
void LoginUIController::CloseNotifyUI() { UISys::Mgr().CloseWindow<GameNotifyUI>(); }

void UserPrivacyUIController::RegUIMessage() { GameEvent::AddListener(ILoginUI_Event::ShowUserPrivacyUI, {this, &UserPrivacyUIController::ShowUserPrivacyUI}); }
void UserPrivacyUIController::ShowUserPrivacyUI(std::string title, std::string contentUrl) {
    UISys::Mgr().ShowWindow<UserPrivacyUI>()->Init(title, contentUrl);
}
