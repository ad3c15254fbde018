/*
 * Shows the player's friends with their number, or a hint when there are none, and opens the
 * windows for received coins and blocked players. UpdateInfo draws everything from FriendMgr, once
 * at creation and again on each UpdateFriendData event. The red mark on the coin button follows a
 * separate event.
 */
#include "social/MyFriendPage.h"

#include "engine/Button.h"
#include "engine/Format.h"
#include "engine/Label.h"
#include "events/IFriendUI.h"
#include "social/BlackFriendPage.h"
#include "social/FriendCfgMgr.h"
#include "social/GetCoinPageUI.h"
#include "social/MyFriendItem.h"
#include "ui/UISys.h"

void MyFriendPage::ScriptGenerator() {
    m_loopScrollWidget = CreateWidget<ContactListWidget<MyFriendItem>>("m_rectScrollView");
    Bind(m_textFriendCnt, "m_textFriendCnt");
    BindClick("m_btnGetCoin", &MyFriendPage::OnClickGetCoinBtn);
    BindClick("m_btnBlack", &MyFriendPage::OnClickBlackBtn);
    Bind(m_imgRedCoin, "m_btnGetCoin/m_imgRedCoin");
    Bind(m_goEmpty, "m_goEmpty");
}

void MyFriendPage::RegisterEvent() {
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &MyFriendPage::UpdateInfo});
    AddUIEvent(IFriendUI_Event::UpdateGetCoinRedNote, {this, &MyFriendPage::RefreshRed});
}

void MyFriendPage::UpdateInfo() {
    const FriendMgr::ContactList& friends = FriendMgr::Instance().GetFriendData(FriendUITabType::MyFriend);
    m_loopScrollWidget->ShowContacts(friends);
    m_goEmpty->SetActive(friends.empty());
    // With 12 friends and a limit of 100 this reads "12/100".
    m_textFriendCnt->SetText(engine::Format("{0}/{1}", friends.size(), FriendCfgMgr::Instance().GetFriendMaxLimitCnt()));
}

// The event carries the new state, so the page does not have to ask for it.
void MyFriendPage::RefreshRed(bool show) { m_imgRedCoin->SetActive(show); }
void MyFriendPage::OnClickGetCoinBtn() { UISys::Mgr().ShowWindow<GetCoinPageUI>(); }
void MyFriendPage::OnClickBlackBtn() { UISys::Mgr().ShowWindow<BlackFriendPage>(); }
