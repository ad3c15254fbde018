// Texts by id for windows that are shown before the game's tables are read.
#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "core/Singleton.h"
#include "startup/TextConfigItem.h"

class BuiltinTextConfigMgr : public BSingleton<BuiltinTextConfigMgr> {
public:
    BuiltinTextConfigMgr() { LoadConfig(); }

    // Empty when the table has no such text.
    std::string GetText(std::int32_t strID) const;
    void LoadConfig();

private:
    // "<cid=3>x</cid>" becomes x in the colour 3, or x alone when there is no such colour.
    std::string DoFormatColor(const std::string& content) const;
    std::map<std::int32_t, TextConfigItem> m_TextConfigs;
    std::map<std::uint32_t, std::string> m_colorCfgs;
};
