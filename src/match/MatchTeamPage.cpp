/*
 * Lists the contacts of the chosen tab, those who can be invited first. Changed friend data,
 * changed recent games and a switch of tab all lead to ForceUpdateInfo, which fetches and sorts
 * the list anew. The scroll view then asks CreateItem for rows by their index in that list. A
 * change of the room only requests the recent games; the rows follow with the event for those.
 */
#include "match/MatchTeamPage.h"

#include <algorithm>

#include "events/IFriendUI.h"
#include "events/IMatchLogic.h"
#include "match/MatchSys.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"

void MatchTeamPage::ScriptGenerator() {
    Bind(m_itemTemp, "m_rectScrollView/Viewport/Content/m_itemTemp");
    Bind(m_goEmpty, "m_goEmpty");
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<MatchTeamPageItem>>("m_rectScrollView");
}

void MatchTeamPage::RegisterEvent() {
    // Who has come or gone may be no friend, and of the others nobody tells.
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, [] { FriendNetMsgMgr::Instance().FriendReqLastGame(false); }});
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &MatchTeamPage::ForceUpdateInfo});
    AddUIEvent(IFriendUI_Event::UpdateRecentGameData, {this, &MatchTeamPage::ForceUpdateInfo});
}

void MatchTeamPage::OnCreate() {
    // Starts with no rows; ForceUpdateInfo sets the real count once the list is filled.
    m_loopScrollWidget->LoopRectView()->Init(0, this, &MatchTeamPage::CreateItem);
    ForceUpdateInfo();
}

void MatchTeamPage::OnPageShowed(std::int32_t, std::int32_t newShowType) {
    m_curType = static_cast<FriendUITabType>(newShowType);
    ForceUpdateInfo();  // another tab may hold as many players
}

void MatchTeamPage::ForceUpdateInfo() {
    m_itemList = FriendMgr::Instance().GetFriendData(m_curType);
    // Before the count is set, as rows are made from the list by index.
    SortInfo();
    m_goEmpty->SetActive(m_itemList.empty());
    m_loopScrollWidget->LoopRectView()->SetCount(static_cast<std::int32_t>(m_itemList.size()), false);
    m_loopScrollWidget->LoopRectView()->Refresh();
}

int MatchTeamPage::Priority(const ContactsData& contact) {
    const MatchSys& match = MatchSys::Instance();
    if (!contact.isOnline) return 0;
    if (contact.IsInBattling()) return 10;
    if (contact.IsInMatching()) return 20;
    // The order of the checks decides: the player's own room is asked before any room, or its
    // members would get 30 instead of 40.
    if (match.IsInMyRoom(contact.uin)) return 40;
    if (contact.IsInRoom()) return 30;
    // While the player searches or fights nobody can be invited, so idle contacts drop to 0 beside
    // those offline.
    if (!match.CanInvite(contact)) return 0;
    if (FriendMgr::Instance().IsFriend(contact.roleId)) return 120;
    return FriendMgr::Instance().IsRecentGame(contact.roleId) ? 110 : 100;
}

void MatchTeamPage::SortInfo() {
    std::ranges::stable_sort(m_itemList, [](const auto& a, const auto& b) {
        const int first = Priority(*a), second = Priority(*b);
        // Equal priorities above 0 keep the order FriendMgr gave, thanks to the stable sort. Among
        // those with 0 the latest logout comes first: 900 before 500.
        return first != second ? first > second : first == 0 && a->LastLogoutTime > b->LastLogoutTime;
    });
}

UIBase::Ref<engine::ListEntry> MatchTeamPage::CreateItem(RecyclingList&, std::int32_t index) {
    if (index < 0 || index >= static_cast<std::int32_t>(m_itemList.size())) return nullptr;
    Ref<MatchTeamPageItem> item = m_loopScrollWidget->CreateItem(m_itemTemp);
    item->Init(m_itemList[static_cast<std::size_t>(index)], m_curType);
    return item->LoopItem();
}
