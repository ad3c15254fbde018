// The season's divisions for pictures and tests: six badges in three steps, without the top one.
#pragma once
#include "progression/DivisionDataMgr.h"

namespace sample {

// Gives DivisionDataMgr a season directly, without a server. Ids run from 1, and three divisions
// in a row share a badge: the fifth, with i = 4, is Wood II with the icon division_2 and 3 stars.
inline void StartSeason(std::int32_t divisions = 16) {
    static constexpr const char* kNames[] = {"Clay", "Wood", "Copper", "Silver", "Gold", "Moonstone"};
    static constexpr const char* kSteps[] = {"III", "II", "I"};
    net::CSNotifySeasonAwardCfg season{.DivisionCfgCnt = divisions, .EndTime = 2000000000, .EndDayTime = 86400};
    for (std::int32_t i = 0; i < divisions; ++i) {
        net::CSDivisionAwardCfgEntry& division = season.DivisionCfgList[static_cast<std::size_t>(i)];
        division.DivisionID = static_cast<std::uint32_t>(i + 1);
        // One more star every six divisions: i = 5 still gives 3, i = 6 gives 4, i = 15 gives 5.
        division.StarNum = 3 + i / 6;
        division.Icon = "division_" + std::to_string(i / 3 + 1);
        // From the 19th division on the names start over at Clay, while the icon's number goes on
        // to 7.
        division.DivisionName = kNames[i / 3 % 6];
        division.MinName = kSteps[i % 3];
        division.BootyAwardList = {.AwardItemCnt = 2,
                                   .AwardItem = {{{.AwardItemType = 3, .AwardItemCnt = 100 * (i + 1)}, {.AwardItemType = 4, .AwardItemCnt = 5 * (i + 1)}}}};
    }
    DivisionDataMgr::Instance().UpdateSeasonConfig(season);
}

}  // namespace sample
