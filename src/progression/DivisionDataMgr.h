// The season's divisions, from 1 up to the top one, whose id is their number. Unknown ids give empty texts and 0.
#pragma once
#include <string>
#include <vector>

#include "core/ILogicSys.h"
#include "protocol/Division.h"

// Holds the latest season messages as copies, which DivisionNetMgr hands in. Windows read them
// from here.
class DivisionDataMgr : public BaseLogicSys<DivisionDataMgr> {
public:
    // Returns a reference to the member, so the next UpdateSeasonConfig changes what a caller
    // still holds.
    const net::CSNotifySeasonAwardCfg& SeasonAwardCfg() const { return m_cfg; }
    const net::CSNotifySeasonAwardData& SeasonAwardData() const { return m_data; }
    void UpdateSeasonConfig(const net::CSNotifySeasonAwardCfg& cfg);
    void UpdateSeasionAwardData(const net::CSNotifySeasonAwardData& data) { m_data = data; }

    // This getter and those below name a field by member pointer and leave the search to Get.
    std::string GetDivisionIconByID(std::int32_t id) const { return Get(id, &Division::Icon); }
    std::string GetDivisonSubStageByID(std::int32_t id) const { return Get(id, &Division::MinName); }
    std::string GetDivisionName(std::int32_t id) const { return Get(id, &Division::DivisionName); }
    std::string GetDivisionShareBg(std::int32_t id) const { return Get(id, &Division::ShareBg); }
    std::int32_t GetDivisionTotalStar(std::int32_t id) const { return Get(id, &Division::StarNum); }
    std::int32_t GetDivisionEffectId(std::int32_t id) const { return Get(id, &Division::EffectID); }
    // Gives the used rows as a copy, which the caller may sort without touching the table.
    std::vector<net::CSDivisionAwardCfgEntry> GetAwardCfgList() const;
    // The top division, where stars have no limit.
    bool CheckDivisionIsBest(std::int32_t id) const { return m_cfg.DivisionCfgCnt > 0 && id == m_cfg.DivisionCfgCnt; }

private:
    using Division = net::CSDivisionAwardCfgEntry;
    // Searches by DivisionID rather than by position, so the order of the rows does not matter.
    template <class T> T Get(std::int32_t id, T Division::*field) const;

    net::CSNotifySeasonAwardCfg m_cfg;
    net::CSNotifySeasonAwardData m_data;
};
