/*
 * Shows a web page in the content area and records the player's answer to it. Agreeing stores the
 * consent, goes through OnClickCloseBtn and then tells the login window. Refusing only closes the
 * page and the window, so the first-open flag stays as it was.
 */
#include "UserPrivacyUI.h"

#include "LoginSys.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/ILoginUI.h"
#include "platform/DWebView.h"
#include "ui/WebPageArea.h"

static const RegisterWindow<UserPrivacyUI> registered;

void UserPrivacyUI::ScriptGenerator() {
    Bind(m_textTitle, "topBg/m_textTitle");
    BindClick("imgBottom/m_btnNoAgree", &UserPrivacyUI::OnClickNoAgree);
    BindClick("imgBottom/m_btnAgree", &UserPrivacyUI::OnClickAgree);
    Bind(m_textContent, "m_textContent");
}

void UserPrivacyUI::Init(const std::string& title, const std::string& contentUrl) {
    m_textTitle->SetText(title);
    WebPageArea::Open(*m_textContent, contentUrl);
}

void UserPrivacyUI::OnClickAgree() {
    LoginSys::SetAgreeUserPrivacy(true);
    OnClickCloseBtn();
    GameEvent::Get<ILoginUI>()->SetAgreeUserPrivacy(true);
}

void UserPrivacyUI::OnClickNoAgree() {
    DWebView::CloseWebView();
    Close();
}

// The player has seen it: it does not come by itself again, and the notice may.
void UserPrivacyUI::OnClickCloseBtn() {
    DWebView::CloseWebView();
    // The flag must be read before the next line clears it, otherwise the notice would not be
    // loaded after the first showing.
    if (LoginSys::IsFirstOpenUserPrivacy()) LoginSys::Instance().LoadNotify(true);
    LoginSys::SetFirstOpenUserPrivacy(false);
    Close();
}
