// What is known of every role, one's own and others'.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "PlayerDecorationData.h"
#include "engine/Life.h"
#include "protocol/Account.h"

class RoleBaseInfo : public engine::Ending {
public:
    std::uint32_t roleNo = 0;  // the number that players tell each other
    std::uint64_t roleid = 0;
    std::uint32_t CreateTime = 0;
    std::string roleName, Sign;
    std::uint32_t Exp = 0, Diamond = 0, Gold = 0;
    bool IsFinGuide = false;
    std::int32_t DivisionID = 0, Star = 0, BestDivisionID = 0, BestDivisionStar = 0;
    std::int32_t CreditVal = 0;
    std::vector<net::CSMedalsEntry> MedalList;

    const PlayerDecorationData& DecorationData() const { return m_playerDecoration; }
    // Of a match type: 1 normal, 2 ranked, 3 custom room.
    std::optional<net::CSRoleBaseMatchDataEntry> GetMatchDataEntryByType(std::int32_t matchType) const;

protected:
    bool UpdatePlayerHeadInfo(const net::CSRoleBaseData& roleData);  // whether anything changed; then it is told
    void UpdateMatchInfo(const net::CSRoleBaseData& roleData);
    // Another number of medals is a change; other medals are none.
    bool UpdateMedals(const net::CSRoleBaseData& roleData);

private:
    PlayerDecorationData m_playerDecoration;
    std::vector<net::CSRoleBaseMatchDataEntry> m_matchDataEntry;
};
