// The mini-games, by id.
#pragma once
#include "core/Singleton.h"
#include "resources/MapObjects.h"
#include "resources/ResDictionary.h"

// Looks up the configuration row of a mini-game by its GameID, which the constructor hands to the
// dictionary as the key. Callers get a read-only row.
class MiniGameCfgMgr : public Singleton<MiniGameCfgMgr> {
public:
    MiniGameCfgMgr() { m_dictMiniGameCfg.Init([](const ResDef::MiniGameBaseCfg& row) { return row.GameID; }); }
    engine::Ref<const ResDef::MiniGameBaseCfg> GetMiniGameCfg(std::int32_t gameId) { return m_dictMiniGameCfg.Get(gameId, false); }

private:
    ResDictionary<std::int32_t, ResDef::MiniGameBaseCfg> m_dictMiniGameCfg;
};
