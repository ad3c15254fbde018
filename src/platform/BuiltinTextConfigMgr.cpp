/*
 * Reads two tables, texts and colours, into maps by id when the manager is made. GetText looks a
 * text up and passes it through DoFormatColor, so colour tags are resolved at each call and the
 * stored text keeps them.
 */
#include "BuiltinTextConfigMgr.h"

#include "core/BLogger.h"
#include "engine/Format.h"
#include "engine/Number.h"
#include "engine/Pattern.h"
#include "resources/VyxGameResBinUtil.h"
#include "ui/LocalizationHelper.h"

namespace {

// In the current language when there is such a table, else in the default one.
template <class T> TableList<T> Read() {
    std::string name = T::kRecord.name;
    OptionalTableList<T> rows;
    if (LocalizationHelper::NeedTranslate)
        rows = VyxGame::ResBinUtil::ReadResBin<T>(engine::Format("Config/{0}/{1}", LocalizationHelper::CurLangResPath, name));
    // Also the only read when no translation is needed. The whole table falls back, not single
    // rows: a text absent from a translated table is not sought in the default one.
    if (!rows) rows = VyxGame::ResBinUtil::ReadResBin<T>(engine::Format("Config/{0}/{1}", LocalizationHelper::DefaultResPath, name));
    if (!rows) BLogger::Warning("read {0} failed", name);
    return rows.value_or(TableList<T>{});
}

}  // namespace

void BuiltinTextConfigMgr::LoadConfig() {
    m_TextConfigs.clear();
    // Of two rows with the same ID the later one wins.
    for (const auto& row : Read<ResDef::BuiltinTextConfig>()) m_TextConfigs[static_cast<std::int32_t>(row->ID)] = TextConfigItem(*row);
    for (const auto& row : Read<ResDef::BuiltinColorConfig>()) m_colorCfgs[row->ID] = row->Color;
}

std::string BuiltinTextConfigMgr::GetText(std::int32_t strID) const {
    auto found = m_TextConfigs.find(strID);
    return found == m_TextConfigs.end() ? "" : DoFormatColor(found->second.Text);
}

std::string BuiltinTextConfigMgr::DoFormatColor(const std::string& content) const {
    static const engine::Pattern TextColorRegex("<cid=([0-9]*)>(.*?)</cid>");
    if (content.find("<cid=") == content.npos) return content;
    // With colour 3 stored as FF0000, "<cid=3>Go</cid>" becomes "<color=#FF0000>Go</color>". The
    // lazy (.*?) stops at the first closing tag, so two tagged parts in one text are replaced
    // separately.
    return TextColorRegex.Replace(content, [this](const engine::Pattern::Groups& groups) {
        std::uint32_t id = 0;
        auto color = engine::ReadNumber(groups[1], id) ? m_colorCfgs.find(id) : m_colorCfgs.end();
        return color == m_colorCfgs.end() ? std::string(groups[2]) : engine::Format("<color=#{0}>{1}</color>", color->second, groups[2]);
    });
}
