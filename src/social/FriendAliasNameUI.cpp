#include "social/FriendAliasNameUI.h"

#include "engine/Button.h"
#include "engine/InputField.h"
#include "events/IChatUI.h"
#include "login/InputRoleNameUI.h"
#include "social/FriendNetMsgMgr.h"

static const RegisterWindow<FriendAliasNameUI> registered;

void FriendAliasNameUI::ScriptGenerator() {
    Bind(m_inputField, "m_inputField");
    BindClick("m_btnOK", &FriendAliasNameUI::OnClickOKBtn);
    BindClick("m_btnClose", &FriendAliasNameUI::Close);
}
void FriendAliasNameUI::OnCreate() { m_inputField->Activate(); }
void FriendAliasNameUI::RegisterEvent() { AddUIEvent(IChatUI_Event::CloseAliasNameUI, {this, &FriendAliasNameUI::Close}); }

void FriendAliasNameUI::OnClickOKBtn() {
    const std::string name(m_inputField->Text());
    if (InputRoleNameUI::CheckRoleName(name, true) && m_roleId != 0) FriendNetMsgMgr::Instance().SetFriendAliasReq(name, m_roleId);
}
