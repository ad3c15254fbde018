// What the publisher's account layer tells the game, and two events of the game itself. Subscribers stay for good.
#pragma once
#include <string>

#include "engine/Event.h"

class SDKCallback {
public:
    static inline engine::Event<std::string> LoginSuccessAction;  // the account's parameters, a JSON object of texts
    static inline engine::Event<std::string> LoginCancelAction;   // a text for the player
    static inline engine::Event<> GameLogoutAction;
    static inline engine::Event<bool> ExitAction;  // the game asks the player itself
    static inline engine::Event<> BackBtnClickAction;
    static inline engine::Event<> UpgradeAction;
    static inline engine::Event<> BindAccountSuccessAction;
    static inline engine::Event<std::string> FBShareAndThumbUpAction;
    static inline engine::Event<bool> CheckVnGooglePromoRegisterAction;  // there is a registration
    static inline engine::Event<std::string> OnShowBindPhoneNumReward;   // the phone number

    static void OnLoginSuccess(const std::string& msg) { LoginSuccessAction.Send(msg); }
    static void OnLoginCancel(const std::string& msg) { LoginCancelAction.Send(msg); }
    static void PlatformToGameLogout() { GameLogoutAction.Send(); }
    static void OnExit(bool flag) { ExitAction.Send(flag); }
    static void OnBackBtnClick() { BackBtnClickAction.Send(); }
    static void OnUpgrade() { UpgradeAction.Send(); }
    static void OnBindAccountSuccess() { BindAccountSuccessAction.Send(); }
    static void OnFBShareAndThumbUp(const std::string& msg) { FBShareAndThumbUpAction.Send(msg); }
    static void OnCheckVnGooglePromoRegister(bool flag) { CheckVnGooglePromoRegisterAction.Send(flag); }
    static void OnBindPhoneNumAction(const std::string& msg) { OnShowBindPhoneNumReward.Send(msg); }
};
