/*
 * Keeps the contact lists and gift records of the logged-in role and tells the UI when they
 * change. Server messages come in through FriendNetMsgMgr, the Update methods merge them into the
 * lists, and events to IFriendUI then make the pages read the lists again. Contacts are shared
 * pointers, and a friend is the same object in m_friendDataList and m_allPlayerList. The lists
 * depend on each other: becoming a friend ends being a recent stranger, and being blocked ends
 * being a friend. OnRoleLogout empties them all for the next role.
 */
#include "social/FriendMgr.h"

#include <algorithm>
#include <span>

#include "core/GameEvent.h"
#include "core/MakeRoom.h"
#include "events/IActorLogicEvent.h"
#include "events/IBattleUI.h"
#include "events/IFriendUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchSys.h"
#include "social/ChatSys.h"
#include "social/FriendCfgMgr.h"
#include "social/FriendNetMsgMgr.h"

namespace {

using ContactList = FriendMgr::ContactList;

constexpr std::size_t kMostContacts = 500;  // in a list, and of whom something is known

std::shared_ptr<ContactsData> Find(const ContactList& list, std::uint64_t roleId) {
    const auto found = std::ranges::find(list, roleId, [](const auto& contact) { return contact->roleId; });
    return found == list.end() ? nullptr : *found;
}
bool Remove(ContactList& list, std::uint64_t roleId) {
    return std::erase_if(list, [=](const auto& contact) { return contact->roleId == roleId; }) != 0;
}
// In the place of an earlier one, else at the end.
void Put(ContactList& list, std::shared_ptr<ContactsData> contact) {
    const auto found = std::ranges::find(list, contact->roleId, [](const auto& known) { return known->roleId; });
    // The pointer is replaced, not the contact behind it, so whoever still holds the earlier
    // contact keeps the old data.
    found == list.end() ? list.push_back(std::move(contact)) : void(*found = std::move(contact));
    KeepLatest(list, kMostContacts);
}
// Always at the end.
void PutLast(ContactList& list, std::shared_ptr<ContactsData> contact) {
    // Removing first lets a known player move to the end with fresh data instead of being listed
    // twice.
    Remove(list, contact->roleId);
    list.push_back(std::move(contact));
    KeepLatest(list, kMostContacts);
}

template <class T> std::shared_ptr<const T> FindRecord(const std::map<std::uint32_t, std::shared_ptr<const T>>& records, std::uint32_t uin) {
    const auto found = records.find(uin);
    return found == records.end() ? nullptr : found->second;
}

}  // namespace

bool FriendMgr::OnInit() {
    // The handlers must be registered before OnLoginData sends its requests, since those requests
    // carry no callback of their own.
    FriendNetMsgMgr::Instance().Init();
    return true;
}

// The answers arrive later and one by one, so right after this call the lists are still empty or
// partly filled. The players of the last match are not asked for here.
void FriendMgr::OnLoginData() {
    FriendNetMsgMgr& requests = FriendNetMsgMgr::Instance();
    requests.FriendDataReq();
    requests.FriendReCommendReq();
    requests.FriendApplyListReq();
    requests.FriendBlackListReq();
    requests.FriendCoinListReq();
    requests.FriendSendMoneyRecordReq();
}

void FriendMgr::OnRoleLogout() {
    for (ContactList* list :
         {&m_friendDataList, &m_friendCoinList, &m_friendApplyDataList, &m_blackFriendList, &m_recommendFriendList, &m_friendLastGameList, &m_allPlayerList})
        list->clear();
    m_friendCoinRecordList.clear();
    m_friendLikeRecordList.clear();
    m_notifyGiftData.clear();
    // This puts an empty notification in place of the old one, so GetBattleEndBootyNotify does not
    // give null after a logout.
    ForgetBattleEndBooty();
    m_todaySendCoinCount = m_todayGetCoinCnt = 0;
}

// ---- what others ask

const ContactList& FriendMgr::GetFriendData(FriendUITabType tabType) const {
    // The result refers to the live list, which the next server message may change; copy it to
    // keep it. Tabs without a list of their own get the friends.
    switch (tabType) {
        case FriendUITabType::ApplyList: return m_friendApplyDataList;
        case FriendUITabType::AddFriend: return m_recommendFriendList;
        case FriendUITabType::BlankFriend: return m_blackFriendList;
        case FriendUITabType::RecentlyGame: return m_friendLastGameList;
        case FriendUITabType::GetCoin: return m_friendCoinList;
        case FriendUITabType::ALL: return m_allPlayerList;
        default: return m_friendDataList;
    }
}

std::shared_ptr<ContactsData> FriendMgr::GetFriendByRoleId(std::uint64_t roleId) const { return Find(m_friendDataList, roleId); }
bool FriendMgr::IsInBlackList(std::uint64_t roleId) const { return Find(m_blackFriendList, roleId) != nullptr; }
bool FriendMgr::IsRecentGame(std::uint64_t roleId) const { return Find(m_friendLastGameList, roleId) != nullptr; }

std::int32_t FriendMgr::GetFriendSendCoinCnt(std::uint32_t uin) const {
    const auto found = m_friendCoinRecordList.find(uin);
    return found == m_friendCoinRecordList.end() ? 0 : found->second;
}
std::shared_ptr<const net::CSNotifyLikeData> FriendMgr::GetFriendLikeRecordData(std::uint32_t uin) const { return FindRecord(m_friendLikeRecordList, uin); }
std::shared_ptr<const net::CSNotifyGiftData> FriendMgr::GetGiftData(std::uint32_t uin) const { return FindRecord(m_notifyGiftData, uin); }

// ---- marks

bool FriendMgr::CheckApplyRedNote() const {
    const bool show = !m_friendApplyDataList.empty();
    GameEvent::Get<IFriendUI>()->UpdateApplyRedNote(show);
    return show;
}

bool FriendMgr::CheckGetCoinRedNote() const {
    FriendCfgMgr& limits = FriendCfgMgr::Instance();
    const std::uint32_t coins = limits.GetSendCoinValEachTime();
    // Both sides are multiplied by the value of one gift, so a value of 0 keeps the mark off. With
    // 10 coins a gift and 5 gifts a day, 4 collected gives 40 < 50 and the mark shows if a gift
    // waits; 5 collected gives 50 < 50 and it does not.
    const bool show = m_todayGetCoinCnt * coins < limits.GetMaxDailyGetCoinCnt() * coins && !m_friendCoinList.empty();
    GameEvent::Get<IFriendUI>()->UpdateGetCoinRedNote(show);
    return show;
}

bool FriendMgr::CheckAllRedNote(bool bSendMsg) const {
    // Both checks run before they are combined, because each also updates its own mark; a direct
    // || would skip the coin mark whenever an application waits.
    const bool apply = CheckApplyRedNote(), coins = CheckGetCoinRedNote();
    if (bSendMsg) GameEvent::Get<IFriendUI>()->UpdateHomeRedNote(apply || coins);
    return apply || coins;
}

// ---- what the server tells

void FriendMgr::SortFriends() {
    // Online friends come first, then higher levels: an online player of level 5 stands before an
    // offline one of level 30. Equal ones keep their order.
    std::ranges::stable_sort(m_friendDataList, [](const auto& a, const auto& b) { return a->isOnline != b->isOnline ? a->isOnline : a->level > b->level; });
}

void FriendMgr::OnListChanged() const {
    CheckAllRedNote(true);
    GameEvent::Get<IFriendUI>()->UpdateFriendData();
}

void FriendMgr::UpdateFriendData(const net::CSFriendDataRes& msg) {
    // Only a full list replaces the friends. A partial one updates those it names and adds new
    // ones, while the two coin counts below are taken over from either kind.
    if (msg.IsAll == 1) m_friendDataList.clear();
    for (const net::CSOneFriendData& data : msg.UsedFriendData()) Put(m_friendDataList, std::make_shared<ContactsData>(data));
    m_todayGetCoinCnt = msg.GetMoneyCnt;
    m_todaySendCoinCount = msg.SendMoneyCnt;
    SortFriends();
    // The same contact objects go into the list of all players, so a later change of alias is seen
    // in both. This runs after sorting, so new friends are added in sorted order.
    for (const auto& contact : m_friendDataList) Put(m_allPlayerList, contact);
    std::erase_if(m_friendLastGameList, [this](const auto& contact) { return IsFriend(contact->roleId); });
    OnListChanged();
}

void FriendMgr::UpdateFriendReCommend(const net::CSFriendRecommendRes& msg) {
    constexpr std::size_t kMost = 4;
    const auto player = DataCenterSys::Instance().CurPlayerData();
    m_recommendFriendList.clear();
    for (const net::CSOneFriendData& data : msg.UsedRecommendFriendList()) {
        // The limit counts entries taken, not entries read. If the player himself is the second of
        // five, he is skipped and the other four still fill the list.
        if (m_recommendFriendList.size() == kMost) break;
        if (!player || data.RoleBaseData.Uin != player->roleid) m_recommendFriendList.push_back(std::make_shared<ContactsData>(data));
    }
    GameEvent::Get<IFriendUI>()->UpdateRecommonFriend();
}

void FriendMgr::UpdateFriendApplyList(const net::CSFriendApplyListRes& msg) {
    if (msg.IsAll == 1) m_friendApplyDataList.clear();
    for (const net::CSOneFriendData& data : msg.UsedApplyList()) PutLast(m_friendApplyDataList, std::make_shared<ContactsData>(data));
    OnListChanged();
}

void FriendMgr::UpdateFriendBlackList(const net::CSQueryBlackListDataRes& msg) {
    // This message replaces the whole list, unlike the friends and applications, which can also
    // come in parts.
    m_blackFriendList.clear();
    for (const net::CSOneFriendData& data : msg.UsedBlackList()) {
        m_blackFriendList.push_back(std::make_shared<ContactsData>(data));
        // Whoever is blocked also leaves the friends and the list of all players. The name this
        // returns is not needed here.
        DelFriendData(data.RoleBaseData.Uin);
    }
    // This comes after the loop so that IsInBlackList already answers from the complete new list.
    ChatSys::Instance().DropBlocked();
    OnListChanged();
}

void FriendMgr::UpdateFriendCoinList(const net::CSFriendMoneyListRes& msg) {
    if (msg.IsAll == 1) m_friendCoinList.clear();
    for (const net::CSFriendMoneyData& data : msg.UsedFriendList()) PutLast(m_friendCoinList, std::make_shared<ContactsData>(data));
    // Those with the lowest sendCnt come first; among equals the latest to arrive stays last.
    std::ranges::stable_sort(m_friendCoinList, {}, [](const auto& contact) { return contact->sendCnt; });
    OnListChanged();
}

void FriendMgr::UpdateFriendCoinRecordData(const net::CSFriendSendMoneyRecordRes& msg) {
    // A message without players clears the record; any other replaces the counts of the players it
    // names. A count of 2 followed by a message with 3 gives 3, not 5.
    if (msg.PlayerCnt == 0) m_friendCoinRecordList.clear();
    for (const net::CSFriendSendMoneyRecord& record : msg.UsedRecordList()) {
        MakeRoom(m_friendCoinRecordList, record.Uin, kMostContacts);
        m_friendCoinRecordList[record.Uin] = record.Count;
    }
    GameEvent::Get<IFriendUI>()->UpdateFriendData();
}

void FriendMgr::HandleLastGameFriendData(const net::CSFriendLastGameRes& msg) {
    m_friendLastGameList.clear();
    for (const net::CSFriendLastGamePlayer& player : msg.UsedRecordList())
        if (!IsFriend(player.PlayerData.RoleBaseData.Uin)) m_friendLastGameList.push_back(std::make_shared<ContactsData>(player.PlayerData));

    // Nobody tells any more how strangers of earlier matches are.
    std::erase_if(m_allPlayerList, [this](const auto& contact) { return !IsFriend(contact->roleId) && !IsRecentGame(contact->roleId); });
    const MatchSys& match = MatchSys::Instance();
    // Going backwards matters for the order: Put adds newcomers at the end, so A, B and C, all
    // open and new, are added as C, B, A. Friends are not in this list, so their entries stay
    // untouched.
    for (std::size_t i = m_friendLastGameList.size(); i-- > 0;) {
        const auto& contact = m_friendLastGameList[i];
        const bool isBusy = contact->IsInMatching() || contact->IsInBattling();
        const bool isOpen = !isBusy && (match.CanFollow(*contact) || match.CanInvite(*contact));
        // Blocked and busy players are removed, and so are offline ones who can be neither
        // followed nor invited. Of the rest, those already listed are refreshed, but a new one is
        // added only if he is online and open. So an idle online player who can be neither
        // followed nor invited stays if listed and is not added if not.
        if (IsInBlackList(contact->roleId) || (!isOpen && (isBusy || !contact->isOnline))) Remove(m_allPlayerList, contact->roleId);
        else if (Find(m_allPlayerList, contact->roleId) || (isOpen && contact->isOnline)) Put(m_allPlayerList, contact);
    }
    GameEvent::Get<IFriendUI>()->UpdateFriendData();
    GameEvent::Get<IFriendUI>()->UpdateRecentGameData();
}

// A search result is only handed to the UI and enters none of the lists.
void FriendMgr::UpdateSearchData(const net::CSOneFriendData& data) { GameEvent::Get<IFriendUI>()->UpdateSearchData(std::make_shared<ContactsData>(data)); }

void FriendMgr::UpdateFriendAlias(std::uint64_t roleId, const std::string& alias) {
    const auto contact = GetFriendByRoleId(roleId);
    if (!contact) return;
    contact->AliasName = alias;
    GameEvent::Get<IFriendUI>()->UpdateFriendData();
}

void FriendMgr::UpdateFriendLikeRecordData(std::shared_ptr<const net::CSNotifyLikeData> data) {
    MakeRoom(m_friendLikeRecordList, data->TargetUin, kMostContacts);
    // The whole message is kept, and a newer one for the same player takes its place.
    m_friendLikeRecordList[data->TargetUin] = data;
    GameEvent::Get<IActorLogicEvent>()->OnMainPlayerLikeNumChange();
}
void FriendMgr::UpdateGiftData(std::shared_ptr<const net::CSNotifyGiftData> data) {
    MakeRoom(m_notifyGiftData, data->TargetUin, kMostContacts);
    m_notifyGiftData[data->TargetUin] = data;
    GameEvent::Get<IActorLogicEvent>()->OnMainPlayerCharmValChange();
}
void FriendMgr::UpdateBattleEndBooty(std::shared_ptr<const net::CSBattleEndBootyNotify> notify) {
    m_battleEndBootyNotify = notify;
    GameEvent::Get<IBattleUI>()->UpdateBattleResultAward(notify);
}

std::string FriendMgr::DelFriendData(std::uint64_t roleId) {
    const auto contact = GetFriendByRoleId(roleId);
    // This removal stands on its own line because inside the || below it would be skipped for a
    // friend. The contact was fetched before, so its name outlives both removals; for someone who
    // was no friend the result is empty.
    const bool wasListed = Remove(m_allPlayerList, roleId);
    if (Remove(m_friendDataList, roleId) || wasListed) GameEvent::Get<IFriendUI>()->UpdateFriendData();
    CheckAllRedNote(true);
    return contact ? contact->roleName : "";
}

void FriendMgr::DelFriendApplyList(std::uint64_t roleId) {
    // Id 0 changes nothing and raises no event.
    if (roleId == 0) return;
    Remove(m_friendApplyDataList, roleId);
    OnListChanged();
}
void FriendMgr::DelFriendTiList(std::uint64_t roleId) {
    if (roleId == 0) return;
    Remove(m_friendCoinList, roleId);
    OnListChanged();
}
