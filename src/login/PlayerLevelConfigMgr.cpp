/*
 * Keys the level table by level and looks up rows in it.
 */
#include "PlayerLevelConfigMgr.h"

PlayerLevelConfigMgr::PlayerLevelConfigMgr() {
    m_levels.Init([](const ResDef::PlayerLevelConfig& row) { return row.Level; });
}

// The rows may be in any order, as all are searched. With rows for 1, 5 and 10, level 7 gives 5; a
// level below every row gives null.
engine::Ref<const ResDef::PlayerLevelConfig> PlayerLevelConfigMgr::GetPlayerLevelConfigSafely(std::uint32_t level) {
    engine::Ref<const ResDef::PlayerLevelConfig> best;
    for (const auto& row : m_levels.RawList())
        if (row->Level <= level && (!best || row->Level >= best->Level)) best = row;
    return best;
}
