// What each level takes and allows.
#pragma once
#include "core/Singleton.h"
#include "resources/Progress.h"
#include "resources/ResDictionary.h"

class PlayerLevelConfigMgr : public Singleton<PlayerLevelConfigMgr> {
public:
    PlayerLevelConfigMgr();
    engine::Ref<const ResDef::PlayerLevelConfig> GetPlayerLevelConfig(std::uint32_t level) { return m_levels.Get(level, true); }
    // That of the level, or of the nearest below that the table knows.
    engine::Ref<const ResDef::PlayerLevelConfig> GetPlayerLevelConfigSafely(std::uint32_t level);

private:
    ResDictionary<std::uint32_t, ResDef::PlayerLevelConfig> m_levels;
};
