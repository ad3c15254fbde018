// Everybody the player knows: friends, who wants to be one, the blocked, the recommended and the players of the last
// matches; coin gifts between friends; what is thought of whom. Others read the lists and listen to IFriendUI.
#pragma once
#include <map>
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
#include "protocol/Battle.h"
#include "protocol/Likes.h"
#include "social/ContactsData.h"
#include "social/FriendUITabType.h"

class FriendMgr : public BaseLogicSys<FriendMgr> {
public:
    using ContactList = std::vector<std::shared_ptr<ContactsData>>;

    bool OnInit() override;
    // Asks for all lists of the role that has just logged in.
    void OnLoginData();
    void OnRoleLogout() override;

    const ContactList& GetFriendData(FriendUITabType tabType) const;
    const ContactList& GetFindData() const { return m_recommendFriendList; }
    const ContactList& FriendLastGameList() const { return m_friendLastGameList; }  // those who are no friends
    const ContactList& AllPlayerList() const { return m_allPlayerList; }            // who may be invited or followed
    std::size_t GetFriendCnt() const { return m_friendDataList.size(); }
    std::size_t GetBlackFriendCnt() const { return m_blackFriendList.size(); }

    std::shared_ptr<ContactsData> GetFriendByRoleId(std::uint64_t roleId) const;  // none: no friend
    bool IsFriend(std::uint64_t roleId) const { return GetFriendByRoleId(roleId) != nullptr; }
    bool IsInBlackList(std::uint64_t roleId) const;
    bool IsRecentGame(std::uint64_t roleId) const;

    // Coin gifts of today, as the server last told.
    std::uint32_t TodaySendCoinCount() const { return m_todaySendCoinCount; }
    std::uint32_t TodayGetCoinCnt() const { return m_todayGetCoinCnt; }
    std::int32_t GetFriendSendCoinCnt(std::uint32_t uin) const;

    // What others think of a player; none until the server has told it.
    std::shared_ptr<const net::CSNotifyLikeData> GetFriendLikeRecordData(std::uint32_t uin) const;
    std::shared_ptr<const net::CSNotifyGiftData> GetGiftData(std::uint32_t uin) const;
    // What the last match brought.
    std::shared_ptr<const net::CSBattleEndBootyNotify> GetBattleEndBootyNotify() const { return m_battleEndBootyNotify; }

    // Whether something waits for the player. All tell the marks that show it, the last one on demand.
    bool CheckApplyRedNote() const;
    bool CheckGetCoinRedNote() const;
    bool CheckAllRedNote(bool bSendMsg) const;

    // ---- what the server tells
    void UpdateFriendData(const net::CSFriendDataRes& msg);
    void UpdateFriendReCommend(const net::CSFriendRecommendRes& msg);
    void UpdateFriendApplyList(const net::CSFriendApplyListRes& msg);
    void UpdateFriendBlackList(const net::CSQueryBlackListDataRes& msg);
    void UpdateFriendCoinList(const net::CSFriendMoneyListRes& msg);
    void UpdateFriendCoinRecordData(const net::CSFriendSendMoneyRecordRes& msg);
    void HandleLastGameFriendData(const net::CSFriendLastGameRes& msg);
    void UpdateSearchData(const net::CSOneFriendData& data);
    void UpdateFriendAlias(std::uint64_t roleId, const std::string& alias);
    void UpdateFriendLikeRecordData(std::shared_ptr<const net::CSNotifyLikeData> data);
    void UpdateGiftData(std::shared_ptr<const net::CSNotifyGiftData> data);
    void ForgetBattleEndBooty() { m_battleEndBootyNotify = std::make_shared<net::CSBattleEndBootyNotify>(); }
    void UpdateBattleEndBooty(std::shared_ptr<const net::CSBattleEndBootyNotify> notify);

    std::string DelFriendData(std::uint64_t roleId);  // the name of who was a friend
    void DelFriendApplyList(std::uint64_t roleId);
    void DelFriendTiList(std::uint64_t roleId);  // the coins are collected

private:
    void SortFriends();
    void OnListChanged() const;

    ContactList m_friendDataList, m_friendCoinList, m_friendApplyDataList, m_blackFriendList, m_recommendFriendList, m_friendLastGameList, m_allPlayerList;
    std::map<std::uint32_t, std::uint16_t> m_friendCoinRecordList;  // coins sent today, by uin
    std::map<std::uint32_t, std::shared_ptr<const net::CSNotifyLikeData>> m_friendLikeRecordList;
    std::map<std::uint32_t, std::shared_ptr<const net::CSNotifyGiftData>> m_notifyGiftData;
    std::shared_ptr<const net::CSBattleEndBootyNotify> m_battleEndBootyNotify = std::make_shared<net::CSBattleEndBootyNotify>();
    std::uint32_t m_todaySendCoinCount = 0, m_todayGetCoinCnt = 0;
};
