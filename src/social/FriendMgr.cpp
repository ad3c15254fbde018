#include "social/FriendMgr.h"

#include "core/GameEvent.h"
#include "events/IFriendUI.h"

void FriendMgr::UpdateFriendData(const net::CSFriendDataRes& msg) {
    m_friendDataList.clear();
    for (std::size_t i = 0; i < msg.FriendCnt; ++i)
        m_friendDataList.push_back(std::make_shared<ContactsData>(msg.FriendData[i]));
    GameEvent::Get<IFriendUI>()->UpdateFriendData();
}

std::shared_ptr<ContactsData> FriendMgr::GetFriendByRoleId(std::uint64_t roleId) const {
    for (const auto& contact : m_friendDataList)
        if (contact->roleId == roleId) return contact;
    return nullptr;
}
