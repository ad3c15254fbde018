// The languages that this build has, by their `ResLanguageType`.
#pragma once
#include "core/Singleton.h"
#include "resources/ResDictionary.h"
#include "resources/Texts.h"

class LanguageConfigMgr : public Singleton<LanguageConfigMgr> {
public:
    LanguageConfigMgr() {
        m_dicLanguageCfg.Init([](const ResDef::LanguageConfig& row) { return row.ID; });
    }
    // Those that a player may choose, in the table's order.
    TableList<ResDef::LanguageConfig> GetSupportLanguageList();
    // Of the language's own name; 0 for an unknown one.
    std::uint32_t GetLanguageTextID(std::uint32_t id);
    // Its tables stand in "ResBin_" and this; empty for an unknown one.
    std::string GetLanguageSignName(std::uint32_t id);

private:
    ResDictionary<std::uint32_t, ResDef::LanguageConfig> m_dicLanguageCfg;
};
