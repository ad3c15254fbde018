/*
 * Reads one small table of texts when the singleton is built and then answers lookups by number
 * from a map. The constructor tries the table of the current language, then English, then the one
 * without a language; lookups do not read again. Fill adds arguments and line breaks, and an
 * unknown number gives an empty string in both ways of asking.
 */
#include "StartupTextConfigMgr.h"

#include "core/BLogger.h"
#include "engine/Font.h"
#include "engine/Text.h"
#include "resources/VyxGameResBinUtil.h"
#include "ui/LocalizationHelper.h"

namespace {

using Rows = OptionalTableList<ResDef::BuiltinTextConfig>;

Rows Read(const std::string& folder) {
    return VyxGame::ResBinUtil::ReadResBinFromInternelResource<ResDef::BuiltinTextConfig>("Config/" + folder + "/StartupTextConfig");
}

Rows ReadTranslated() {
    const auto language = static_cast<std::int32_t>(LocalizationHelper::GetCurLanguageType());
    constexpr std::int32_t kChinese = 0, kEnglish = 2, kJapanese = 4;
    if (!LocalizationHelper::IsMulitLanguage() || language == kChinese) return {};
    engine::Font::Instance().SetJapanese(language == kJapanese);
    Rows rows = Read("ResBin_" + LocalizationHelper::GetLanguageName(language));
    // English steps in when the read fails, not when a single text is missing from a table that
    // was read.
    return rows ? rows : Read("ResBin_" + LocalizationHelper::GetLanguageName(kEnglish));
}

}  // namespace

StartupTextConfigMgr::StartupTextConfigMgr() {
    Rows rows = ReadTranslated();
    if (!rows) rows = Read("ResBin");
    if (!rows) BLogger::Warning("read startup text config failed");
    // A failed read leaves the map empty. If two rows share an ID, the later one wins.
    for (const auto& row : rows.value_or(TableList<ResDef::BuiltinTextConfig>{})) m_TextConfigs[static_cast<std::int32_t>(row->ID)] = TextConfigItem(*row);
}

std::string StartupTextConfigMgr::GetText(std::int32_t textId) const {
    auto found = m_TextConfigs.find(textId);
    return found == m_TextConfigs.end() ? "" : found->second.Text;
}

std::string StartupTextConfigMgr::Fill(std::int32_t textId, std::span<const std::string> arguments) const {
    auto found = m_TextConfigs.find(textId);
    if (found == m_TextConfigs.end() || found->second.Text.empty()) return "";
    const TextConfigItem& item = found->second;
    if (item.ArgNum != static_cast<std::int32_t>(arguments.size())) {
        BLogger::Error("invalid string arg num, strId[{0}] config num[{1}] input num[{2}]", textId, item.ArgNum, arguments.size());
        return "";
    }
    // If formatting fails, the unfilled text is shown. Breaks are replaced after filling, so a
    // "\\n" inside an argument becomes a break too.
    return WithLineBreaks(engine::TryFormat(item.Text, arguments).value_or(item.Text));
}

std::string StartupTextConfigMgr::WithLineBreaks(std::string_view text) { return engine::ReplaceAll(text, "\\n", "\n"); }
