// The season's divisions.
#pragma once
#include <cstdint>
#include <string>

#include "core/Singleton.h"
#include "protocol/Division.h"

class DivisionDataMgr : public Singleton<DivisionDataMgr> {
public:
    const net::CSNotifySeasonAwardCfg& SeasonAwardCfg() const { return m_cfg; }
    std::string GetDivisionIconByID(std::int32_t /*id*/) const { return ""; }
    std::string GetDivisonSubStageByID(std::int32_t /*id*/) const { return ""; }
    std::string GetDivisionName(std::int32_t /*id*/) const { return ""; }
    std::int32_t GetDivisionTotalStar(std::int32_t /*id*/) const { return 0; }
    std::int32_t GetDivisionEffectId(std::int32_t /*id*/) const { return 0; }
    bool CheckDivisionIsBest(std::int32_t /*id*/) const { return false; }

private:
    net::CSNotifySeasonAwardCfg m_cfg;
};
