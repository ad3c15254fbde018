/*
 * Shows the blocked contacts in a scrolling list, with their number against the limit and a sign
 * for an empty list. The window keeps no contacts of its own: UpdateInfo reads them from FriendMgr
 * on creation and again at each UpdateFriendData event.
 */
#include "social/BlackFriendPage.h"

#include "engine/Format.h"
#include "engine/Label.h"
#include "events/IFriendUI.h"
#include "social/BlackFriendItem.h"
#include "social/FriendCfgMgr.h"

static const RegisterWindow<BlackFriendPage> registered;

void BlackFriendPage::ScriptGenerator() {
    m_loopScrollWidget = CreateWidget<ContactListWidget<BlackFriendItem>>("m_rectBg/m_rectScrollView");
    Bind(m_textBalckFriendCnt, "m_rectBg/Count/m_textBalckFriendCnt");
    Bind(m_goEmpty, "m_rectBg/m_goEmpty");
    BindClick("m_btnClose", &BlackFriendPage::Close);
}
void BlackFriendPage::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &BlackFriendPage::UpdateInfo}); }

void BlackFriendPage::UpdateInfo() {
    const FriendMgr::ContactList& blocked = FriendMgr::Instance().GetFriendData(FriendUITabType::BlankFriend);
    m_loopScrollWidget->ShowContacts(blocked);
    m_goEmpty->SetActive(blocked.empty());
    // With 3 players blocked and a limit of 50 this shows 3/50, and only the 3 is coloured.
    m_textBalckFriendCnt->SetText(engine::Format("<color=#a7550c>{0}</color>/{1}", blocked.size(), FriendCfgMgr::Instance().GetBlackMaxLimitCnt()));
}
