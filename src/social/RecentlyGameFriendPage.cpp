/*
 * Lists the players of recent matches, or a hint when there are none. On creation the page asks
 * for the list and draws what FriendMgr already holds; the UpdateRecentGameData event draws it
 * again.
 */
#include "social/RecentlyGameFriendPage.h"

#include "events/IFriendUI.h"
#include "social/FriendAddItem.h"
#include "social/FriendNetMsgMgr.h"

void RecentlyGameFriendPage::ScriptGenerator() {
    m_pages = CreateWidgetByResPath<ContactPages<FriendAddItem>>("UI/ContactPages", m_go);
    Bind(m_goNoPlayer, "m_goNoPlayer");
}
void RecentlyGameFriendPage::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateRecentGameData, {this, &RecentlyGameFriendPage::InitRecentGameDisplay}); }
void RecentlyGameFriendPage::OnCreate() {
    FriendNetMsgMgr::Instance().FriendReqLastGame();
    InitRecentGameDisplay();
}

void RecentlyGameFriendPage::InitRecentGameDisplay() {
    const FriendMgr::ContactList& players = FriendMgr::Instance().FriendLastGameList();
    m_pages->Show(!players.empty());
    m_goNoPlayer->SetActive(players.empty());
    // Each row is told that the contact comes from a match, not from another source.
    m_pages->Fill(players, [](FriendAddItem& row, const auto& contact) { row.Init(contact, net::FRIEND_APPLY_TYPE_GAME); });
}
