// The fixed things of all maps.
#pragma once
#include "core/DLogger.h"
#include "core/Singleton.h"
#include "resources/MapObjects.h"
#include "resources/ResDictionary.h"

// Looks up the rows of map things by NpcId and hands out the whole list as well. A failed lookup
// logs an error and returns null, so callers of GetNpcCfg must test the result.
class NpcConfigMgr : public Singleton<NpcConfigMgr> {
public:
    NpcConfigMgr() {
        m_dictNpcBaseCfg.Init([](const ResDef::NpcBaseConfig& row) { return row.NpcId; });
    }

    // None, and an error, for an unknown one.
    engine::Ref<const ResDef::NpcBaseConfig> GetNpcCfg(std::int32_t npcID) {
        const engine::Ref<const ResDef::NpcBaseConfig> config = m_dictNpcBaseCfg.Get(npcID, true);
        if (!config) DLogger::Error("get model config failed, id {0}", npcID);
        return config;
    }
    TableList<ResDef::NpcBaseConfig> GetAllNpcCfg() { return m_dictNpcBaseCfg.RawList(); }
    void Clear() { m_dictNpcBaseCfg.Clear(); }

private:
    // Filled by way of the key function given in the constructor; GetAllNpcCfg reads the same rows
    // without a key.
    ResDictionary<std::int32_t, ResDef::NpcBaseConfig> m_dictNpcBaseCfg;
};
