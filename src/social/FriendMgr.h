// Friends, applications, and whom the player does not want to hear.
#pragma once
#include <map>
#include <memory>
#include <vector>

#include "core/GameEvent.h"
#include "core/ILogicSys.h"
#include "events/IActorLogicEvent.h"
#include "protocol/Likes.h"
#include "social/ContactsData.h"
#include "social/FriendUITabType.h"

class FriendMgr : public BaseLogicSys<FriendMgr> {
public:
    using ContactList = std::vector<std::shared_ptr<ContactsData>>;

    // Asks for all lists of the role that has just logged in.
    void OnLoginData() {}
    void UpdateFriendData(const net::CSFriendDataRes& msg);

    const ContactList& GetFriendData(FriendUITabType /*tabType*/) const { return m_friendDataList; }
    std::shared_ptr<ContactsData> GetFriendByRoleId(std::uint64_t roleId) const;  // none: no friend
    bool IsFriend(std::uint64_t roleId) const { return GetFriendByRoleId(roleId) != nullptr; }
    bool CheckAllRedNote(bool /*checkCoins*/) const { return false; }  // applications, coins
    bool IsInBlackList(std::uint64_t /*roleId*/) const { return false; }
    bool IsRecentGame(std::uint64_t /*roleId*/) const { return false; }

    // What others think of a player; none until the server has told it.
    std::shared_ptr<const net::CSNotifyLikeData> GetFriendLikeRecordData(std::uint32_t /*uin*/) const { return nullptr; }
    std::shared_ptr<const net::CSNotifyGiftData> GetGiftData(std::uint32_t uin) const {
        const auto found = m_notifyGiftData.find(uin);
        return found == m_notifyGiftData.end() ? nullptr : found->second;
    }
    void UpdateGiftData(std::shared_ptr<const net::CSNotifyGiftData> data) {
        m_notifyGiftData[data->TargetUin] = data;
        GameEvent::Get<IActorLogicEvent>()->OnMainPlayerCharmValChange();
    }

private:
    std::map<std::uint32_t, std::shared_ptr<const net::CSNotifyGiftData>> m_notifyGiftData;
    ContactList m_friendDataList;
};
