// What the profile of another player shows.
#pragma once
#include <memory>

#include "RoleBaseInfo.h"
#include "progression/PlayerHeadItemParam.h"

// Adds to the shared role fields what a profile needs. The values stay at their defaults until
// ProcessRoleData has run.
class OtherPlayerData : public RoleBaseInfo {
public:
    std::uint32_t Level = 0;
    std::int32_t SexType = 0;  // 1 man, 2 woman
    std::int32_t FashionId = 0, PetId = 0;

    void ProcessRoleData(const net::CSPublicRoleData& roleData);
    const net::CSRoleBaseData& RoleBaseData() const { return m_roleBaseData; }
    // The reference shows the list as it is now, and the next ProcessRoleData rebuilds it; copied
    // entries stay usable.
    const std::vector<std::shared_ptr<PlayerHeadItemParam>>& GetPlayerCustomIconList() const { return m_headCustomIconList; }

private:
    void UpdateRoleBaseData(const net::CSRoleBaseData& roleData);
    void UpdateCustomHeadInfo(const net::CSRoleBaseData& roleData);
    net::CSRoleBaseData m_roleBaseData;
    std::vector<std::shared_ptr<PlayerHeadItemParam>> m_headCustomIconList;
};
