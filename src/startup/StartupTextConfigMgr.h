// The texts of the start, which must be readable before the game's tables are. They stay in the language of the start.
#pragma once
#include <array>
#include <map>
#include <span>

#include "StartupTextDefine.h"
#include "TextConfigItem.h"
#include "core/Singleton.h"
#include "engine/Format.h"

class StartupTextConfigMgr : public Singleton<StartupTextConfigMgr> {
public:
    // Empty without a row. The plain text, with "\\n" as it stands.
    std::string GetText(std::int32_t textId) const;
    // Filled, with its line breaks. Empty when the text expects another number of arguments.
    template <class... Args>
        requires(sizeof...(Args) > 0)
    std::string GetText(std::int32_t textId, const Args&... args) const {
        return Fill(textId, std::array<std::string, sizeof...(Args)>{engine::ToText(args)...});
    }
    static std::string WithLineBreaks(std::string_view text);

private:
    friend Singleton<StartupTextConfigMgr>;
    StartupTextConfigMgr();
    std::string Fill(std::int32_t textId, std::span<const std::string> arguments) const;
    std::map<std::int32_t, TextConfigItem> m_TextConfigs;
};
