// A text of a table that is read before the game's own texts.
#pragma once
#include <cstdint>
#include <string>

#include "resources/Texts.h"

struct TextConfigItem {
    std::int16_t ArgNum = 0;
    std::string Text;
    bool NeedReplace = false;  // the text holds "##"

    TextConfigItem() = default;
    explicit TextConfigItem(const ResDef::BuiltinTextConfig& row) : ArgNum(row.ArgNum), Text(row.Content), NeedReplace(Text.find("##") != Text.npos) {}
};
