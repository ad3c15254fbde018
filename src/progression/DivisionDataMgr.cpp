/*
 * Keeps the season's division table and looks up single fields in it by division id.
 */
#include "DivisionDataMgr.h"

#include "events/IDivisionUI.h"

void DivisionDataMgr::UpdateSeasonConfig(const net::CSNotifySeasonAwardCfg& cfg) {
    // Stored before the event goes out, so that listeners already read the new season.
    m_cfg = cfg;
    GameEvent::Get<IDivisionUI>()->OnDivisionCfgChanged();
}

std::vector<net::CSDivisionAwardCfgEntry> DivisionDataMgr::GetAwardCfgList() const {
    const auto rows = m_cfg.UsedDivisionCfgList();
    return {rows.begin(), rows.end()};
}

template <class T> T DivisionDataMgr::Get(std::int32_t id, T Division::*field) const {
    // A negative id never enters the loop; cast to unsigned, -1 would become 4294967295 and could
    // be compared as an id.
    for (std::int32_t i = 0; id >= 0 && i < m_cfg.DivisionCfgCnt; ++i) {
        const Division& division = m_cfg.DivisionCfgList[static_cast<std::size_t>(i)];
        if (division.DivisionID == static_cast<std::uint32_t>(id)) return division.*field;
    }
    return {};
}

// The template's body is visible only here, so a getter for a field of another type needs its own
// instantiation.
template std::string DivisionDataMgr::Get(std::int32_t, std::string Division::*) const;
template std::int32_t DivisionDataMgr::Get(std::int32_t, std::int32_t Division::*) const;
