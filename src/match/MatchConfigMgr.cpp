/*
 * Keys three tables by an id from their rows; GetMatchIntParam converts the result of
 * GetMatchParam, so both share one lookup and one fallback for a missing row.
 */
#include "match/MatchConfigMgr.h"

#include "engine/Math.h"

MatchConfigMgr::MatchConfigMgr() {
    m_dictMatchParamCfg.Init([](const auto& row) { return row.MatchFuncID; });
    m_settingParamCfgDic.Init([](const auto& row) { return row.ID; });
    m_roomMapCfgDic.Init([](const auto& row) { return row.MapID; });
}

float MatchConfigMgr::GetMatchParam(MatchParam id) {
    auto row = m_dictMatchParamCfg.Get(static_cast<std::int32_t>(id));
    return row ? row->FuncVal : 0;
}

std::int32_t MatchConfigMgr::GetMatchIntParam(MatchParam id) { return engine::ToInteger<std::int32_t>(GetMatchParam(id)); }
