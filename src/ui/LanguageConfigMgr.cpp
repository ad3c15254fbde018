/*
 * Filters the language table for the rows offered to players, and looks up single rows by id. Both
 * lookups turn a missing row into a plain value, so their callers meet no null row.
 */
#include "LanguageConfigMgr.h"

TableList<ResDef::LanguageConfig> LanguageConfigMgr::GetSupportLanguageList() {
    TableList<ResDef::LanguageConfig> supported;
    for (const auto& [id, row] : m_dicLanguageCfg.Data())
        if (row->IsSupport == 1) supported.push_back(row);
    return supported;
}

std::uint32_t LanguageConfigMgr::GetLanguageTextID(std::uint32_t id) {
    auto row = m_dicLanguageCfg.Get(id, true);
    return row ? row->TextID : 0;
}

std::string LanguageConfigMgr::GetLanguageSignName(std::uint32_t id) {
    auto row = m_dicLanguageCfg.Get(id, true);
    return row ? row->SignName : "";
}
