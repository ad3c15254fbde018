// Friends, applications, and whom the player does not want to hear.
#pragma once
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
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
    bool IsRecentGame(std::uint64_t /*roleId*/) const { return false; }

private:
    ContactList m_friendDataList;
};
