#include "TextGrammarData.h"

#include "RichTextCfgHelper.h"
#include "engine/ComponentType.h"
#include "engine/Pattern.h"
#include "engine/Text.h"

namespace {

constexpr std::string_view kOpen = "<color=", kClose = "</color>";

// Finds the next one of a character from places that only grow. It reads the text once, however often it is asked.
class NextOf {
public:
    NextOf(std::string_view text, char wanted) : m_text(text), m_wanted(wanted) {}
    std::size_t From(std::size_t place) {
        if (!m_asked || (m_next != m_text.npos && m_next < place)) m_next = m_text.find(m_wanted, place);
        m_asked = true;
        return m_next;
    }

private:
    std::string_view m_text;
    char m_wanted;
    std::size_t m_next = 0;
    bool m_asked = false;
};

// Others write what they like; the text's own colour stands for what is none.
std::string ReadColor(std::string_view value) {
    engine::Color color;
    return std::string(engine::ReadValue(value, color) ? value : "#");
}

TextFormatType KindOf(std::string_view token) {
    static const engine::Pattern regexLink(R"(^\[\d+\|.+\|\d+\|\d+\|\d+\|\d+\]$)");
    const std::string& icon = RichTextCfgHelper::m_iconPrefix;
    if (RichTextCfgHelper::GetExpressionData(token)) return TextFormatType::Face;
    if (!icon.empty() && token.find(icon) != token.npos) return TextFormatType::Icon;
    return regexLink.Matches(token) ? TextFormatType::Link : TextFormatType::None;
}

}  // namespace

std::vector<TextGrammarData> TextGrammarData::Parse(std::string_view content, const std::any& exData) {
    const std::string text = engine::ReplaceAll(content, "\t", "    ");
    const std::string_view all = text;
    NextOf bracket(all, ']'), angle(all, '>');
    std::vector<TextGrammarData> runs(1);
    std::vector<std::string> colors;
    auto begin = [&] {  // letters in the colour around them
        if (colors.empty()) runs.emplace_back();
        else runs.push_back({TextFormatType::Color, colors.back(), {}, {}});
    };
    for (std::size_t i = 0; i < all.size();) {
        const std::string_view rest = all.substr(i);
        std::size_t end = 0;
        if (rest.starts_with(kOpen) && (end = angle.From(i)) != all.npos) {
            colors.push_back(ReadColor(all.substr(i + kOpen.size(), end - i - kOpen.size())));
            begin();
            i = end + 1;
        } else if (rest.starts_with(kClose)) {
            if (!colors.empty()) colors.pop_back();
            begin();
            i += kClose.size();
        } else if (rest[0] == '[' && (end = bracket.From(i)) != all.npos) {
            const std::string_view token = all.substr(i, end + 1 - i);
            i = end + 1;
            const TextFormatType kind = KindOf(token);
            if (kind == TextFormatType::None) {
                runs.back().text += token;
                continue;
            }
            std::string name(token);
            if (kind == TextFormatType::Icon) name = engine::ReplaceAll(engine::ReplaceAll(token, RichTextCfgHelper::m_iconPrefix, ""), "]", "");
            runs.push_back({kind, std::move(name), {}, kind == TextFormatType::Link ? exData : std::any()});
            begin();
        } else {
            runs.back().text += all[i++];
        }
    }
    std::erase_if(runs, [](const TextGrammarData& run) { return run.type == TextFormatType::None && run.text.empty(); });
    return runs;
}
