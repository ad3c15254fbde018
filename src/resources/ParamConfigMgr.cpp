/*
 * Copies the parameter table into a map once, at construction. If the table cannot be read the map
 * stays empty and each lookup gives 0.
 */
#include "resources/ParamConfigMgr.h"

#include "engine/Math.h"
#include "resources/ResBinUtil.h"

ParamConfigMgr::ParamConfigMgr() {
    auto rows = ResBinUtil::ReadResBin<ResDef::FuncParamConfig>();
    if (!rows) return;
    // At a repeated id the later row wins.
    for (const auto& row : *rows) m_dictVal[row->FuncID] = row->FuncVal;
}

float ParamConfigMgr::GetFloatParam(std::int32_t paramID) const {
    auto found = m_dictVal.find(paramID);
    return found == m_dictVal.end() ? 0 : found->second;
}

std::int32_t ParamConfigMgr::GetIntParam(std::int32_t paramID) const { return engine::ToInteger<std::int32_t>(GetFloatParam(paramID)); }
