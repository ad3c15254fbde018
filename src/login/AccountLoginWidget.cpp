/*
 * Fills the name and password fields from the saved login, and on a click of the login button
 * stores what was typed before the account manager asks for the authorisation. The window hides
 * itself only when the success event arrives or the player closes it. After a refusal it can
 * therefore still be open, and AskAgain puts the cursor on the password.
 */
#include "AccountLoginWidget.h"

#include "DataCenterSys.h"
#include "QuickAuthSaveData.h"
#include "core/ClientSaveData.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Text.h"
#include "events/ILoginUI.h"

static QuickAuthSaveData& Saved() { return ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>(); }

void AccountLoginWidget::ScriptGenerator() {
    Bind(m_user, "m_inputUser");
    Bind(m_pwd, "m_inputPwd");
    BindClick("m_btnLogin", &AccountLoginWidget::OnClickLogin);
    BindClick("m_btnClose", &AccountLoginWidget::Hide);
}

void AccountLoginWidget::RegisterEvent() { AddUIEvent(ILoginUI_Event::OnAuthSuccess, {this, &AccountLoginWidget::Hide}); }

void AccountLoginWidget::OnCreate() {
    m_user->SetText(Saved().m_uuid);
    m_pwd->SetText(Saved().m_pwd);
    // Subscribed after both fields are filled, so that putting in the saved name does not reach
    // OnNameChanged.
    m_user->OnValueChanged().Add({this, &AccountLoginWidget::OnNameChanged});
}

// Another player has another password.
void AccountLoginWidget::OnNameChanged(std::string name) {
    // Only the remembered password is wiped: one that was typed by hand differs from the saved one
    // and stays.
    if (name != Saved().m_uuid && m_pwd->Text() == Saved().m_pwd) m_pwd->SetText("");
}

// Ready for what is still to be typed; over a whole account stands the name of another one.
void AccountLoginWidget::OnVisible() {
    const Ref<InputField> next = !m_user->Text().empty() && m_pwd->Text().empty() ? m_pwd : m_user;
    next->Activate();
    next->Select();
}

void AccountLoginWidget::AskAgain() {
    Show(true);
    m_pwd->Activate();
    m_pwd->Select();
}

// Phones put a blank behind a word.
void AccountLoginWidget::OnClickLogin() {
    // Only the name is trimmed; a blank may belong to the password.
    Saved().m_uuid = engine::Trim(m_user->Text());
    Saved().m_pwd = m_pwd->Text();
    Saved().Save();
    DataCenterSys::Instance().AuthMgr().RequestAuth(Saved().m_uuid, Saved().m_pwd);
}
