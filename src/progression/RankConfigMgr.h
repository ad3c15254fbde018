// The rankings that there are.
#pragma once
#include "core/Singleton.h"
#include "resources/Progress.h"
#include "resources/ResDictionary.h"

// Indexes the table's rows by `RankID` on construction. An id may have no row, so the result of
// `GetRankCfgById` has to be tested before `MaxShow` is read from it.
class RankConfigMgr : public Singleton<RankConfigMgr> {
public:
    RankConfigMgr() {
        m_rankConfigs.Init([](const ResDef::RankConfig& row) { return row.RankID; });
    }
    engine::Ref<const ResDef::RankConfig> GetRankCfgById(std::uint32_t id) { return m_rankConfigs.Get(id); }
    TableList<ResDef::RankConfig> RankCfgList() { return m_rankConfigs.RawList(); }

private:
    ResDictionary<std::uint32_t, ResDef::RankConfig> m_rankConfigs;
};
