/*
 * Lets the player edit the other name of a friend. Init fills the field with the present one, OK
 * sends the new one, and the window closes by its button or by the event CloseAliasNameUI.
 */
#include "social/FriendAliasNameUI.h"

#include "engine/Button.h"
#include "engine/InputField.h"
#include "events/IChatUI.h"
#include "login/InputRoleNameUI.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"

static const RegisterWindow<FriendAliasNameUI> registered;

void FriendAliasNameUI::ScriptGenerator() {
    Bind(m_inputField, "m_inputField");
    BindClick("m_btnOK", &FriendAliasNameUI::OnClickOKBtn);
    BindClick("m_btnClose", &FriendAliasNameUI::Close);
}
void FriendAliasNameUI::RegisterEvent() { AddUIEvent(IChatUI_Event::CloseAliasNameUI, {this, &FriendAliasNameUI::Close}); }

void FriendAliasNameUI::Init(std::uint64_t roleId) {
    m_roleId = roleId;
    // If he is not among the friends, m_present stays empty and an empty name will not count as
    // taking one away.
    if (const auto contact = FriendMgr::Instance().GetFriendByRoleId(roleId)) m_present = contact->AliasName;
    m_inputField->SetText(m_present);
    m_inputField->Activate();
    m_inputField->Select();
}

void FriendAliasNameUI::OnClickOKBtn() {
    const std::string name(m_inputField->Text());
    const bool isTakenAway = name.empty() && !m_present.empty();
    // An empty name skips the check only if there was one to remove.
    if ((isTakenAway || InputRoleNameUI::CheckRoleName(name, true)) && m_roleId != 0) FriendNetMsgMgr::Instance().SetFriendAliasReq(name, m_roleId);
}
