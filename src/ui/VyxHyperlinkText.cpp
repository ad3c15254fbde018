/*
 * Strips link tags from the text and makes the words inside them clickable. SetDirty sends the
 * text through GetOutputText, which notes the byte range of each link in m_HrefInfos; Build turns
 * the ranges into boxes, and OnPointerClick looks for the box under the pointer. A hit goes out
 * through m_OnHrefClick, which this class listens to itself while enabled.
 */
#include "VyxHyperlinkText.h"

#include <algorithm>

#include "engine/Canvas.h"
#include "engine/Font.h"
#include "engine/Pattern.h"

static const engine::RegisterComponent<VyxHyperlinkText> registered;

void VyxHyperlinkText::SetLinkInfo(std::string_view linkText, std::shared_ptr<IVyxLinkParam> linkParam) {
    m_linkParam = std::move(linkParam);
    SetText(linkText);
}

void VyxHyperlinkText::SetDirty() {
    m_OutputText = GetOutputText(Text());
    VyxText::SetDirty();
}

std::string VyxHyperlinkText::GetOutputText(std::string_view outputText) {
    // The dot also matches line breaks here, and the shortest match ends a link at its first
    // closing tag.
    static const engine::Pattern s_HrefRegex(R"((?s)<a href=([^>\s]+)>(.*?)</a>)");
    m_HrefInfos.clear();
    std::string output;
    std::size_t at = 0;
    while (auto link = s_HrefRegex.Find(outputText, at)) {
        const auto begin = static_cast<std::size_t>((*link)[0].data() - outputText.data());
        output += outputText.substr(at, begin - at);
        // With 3 bytes of output so far and a link around a word of 4 bytes, the range is 3 to 7,
        // end excluded. The boxes stay empty until Build, so clicks find nothing before that.
        m_HrefInfos.push_back({output.size(), output.size() + (*link)[2].size(), std::string((*link)[1]), {}});
        output += (*link)[2];
        at = begin + (*link)[0].size();
    }
    return output.append(outputText.substr(at));
}

void VyxHyperlinkText::Build(engine::Mesh& mesh) {
    VyxText::Build(mesh);
    const engine::TextLayout& layout = LastLayout();
    const auto& letters = layout.Characters();
    const auto& lines = layout.Lines();
    const float height = engine::Font::kLineHeight * layout.Size();
    for (HyperlinkInfo& link : m_HrefInfos) {
        link.boxes.clear();
        auto before = [](const engine::TextCharacter& letter, std::size_t byte) { return letter.byte < byte; };
        // Links are kept in bytes, letters by index. The search finds the first letter at or after
        // the byte and needs the letters in byte order.
        const auto place = [&](std::size_t byte) {
            return static_cast<std::size_t>(std::lower_bound(letters.begin(), letters.end(), byte, before) - letters.begin());
        };
        const std::size_t first = place(link.startIndex), end = place(link.endIndex);
        for (std::size_t i = 0; i < lines.size(); ++i) {
            // A link over letters 5 to 12, with lines starting at 0 and 8, gives one box for 5 to
            // 8 and one for 8 to 12.
            const std::size_t from = std::max<std::size_t>(first, lines[i].first);
            const std::size_t to = std::min(end, i + 1 < lines.size() ? lines[i + 1].first : letters.size());
            if (from >= to) continue;
            const float right = letters[to - 1].x + letters[to - 1].width;
            link.boxes.push_back({letters[from].x, lines[i].top - height, right - letters[from].x, height});
        }
    }
}

void VyxHyperlinkText::OnPointerClick(engine::PointerData& data) {
    engine::Ref<engine::Canvas> canvas = engine::Canvas::Of(Owner());
    if (!canvas) return;
    const engine::Vec2 point = Owner().ToLocal(canvas->ScreenToWorld(data.position)).Flat();
    for (const HyperlinkInfo& link : m_HrefInfos) {
        if (std::none_of(link.boxes.begin(), link.boxes.end(), [&](const engine::Rect& box) { return box.Contains(point); })) continue;
        const std::string target = link.name;  // a listener may set another text
        // Must precede Send, which reaches OnHyperlinkTextInfo and there calls LinkOnClick on the
        // same object.
        if (m_linkParam) m_linkParam->InitParam(target, {});
        m_OnHrefClick.Send(target);
        return;
    }
}

void VyxHyperlinkText::OnEnable() {
    VyxText::OnEnable();
    m_OnHrefClick.Add({this, &VyxHyperlinkText::OnHyperlinkTextInfo});
}

void VyxHyperlinkText::OnDisable() {
    m_OnHrefClick.Remove({this, &VyxHyperlinkText::OnHyperlinkTextInfo});
    VyxText::OnDisable();
}

void VyxHyperlinkText::OnHyperlinkTextInfo(std::string) {
    // The copy keeps the object alive should LinkOnClick set another link.
    if (std::shared_ptr<IVyxLinkParam> param = m_linkParam) param->LinkOnClick();
}
