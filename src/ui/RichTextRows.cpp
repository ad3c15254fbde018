#include "RichTextRows.h"

#include "LocalizationManager.h"
#include "RichTextCfgHelper.h"
#include "engine/Font.h"
#include "engine/Format.h"
#include "engine/Text.h"
#include "engine/TextEffects.h"

using engine::Ref;

namespace {

struct Letter {
    char32_t character;
    std::size_t byte;  // where it stands in the text
    float advance = 0;
};

// Measured as labels draw them: control characters take no room.
std::vector<Letter> Measure(std::string_view text, float fontSize, bool bold) {
    std::vector<Letter> letters;
    std::u32string visible;
    std::vector<std::size_t> indices;
    for (std::string_view rest = text; !rest.empty();) {
        const std::size_t byte = text.size() - rest.size();
        char32_t character = engine::TakeCodePoint(rest);
        if (character == '\t' || character == 0xA0) character = ' ';
        if (character >= ' ') {
            visible += character;
            indices.push_back(letters.size());
        }
        letters.push_back({character, byte});
    }
    if (!visible.empty())
        for (const engine::Font::Glyph& glyph : engine::Font::Instance().Shape(visible, bold))
            letters[indices[glyph.character]].advance += glyph.advance * fontSize;
    return letters;
}

// An outline is a shadow too, so the class must be the very one.
template <class T>
void SetEffect(engine::Node& node, bool on, engine::Color color) {
    Ref<T> effect;
    for (const auto& component : node.Components())
        if (&component->Type() == &engine::ComponentType::Of<T>()) effect = static_cast<T*>(component.get());
    if (!effect && on) effect = node.Add<T>();
    if (!effect) return;
    effect->SetEnabled(on);
    if (on) effect->SetColor(color);
}

// Takes the colour out of a text that stands in a colour tag. Empty: it does not.
std::string TakeColor(std::string& text) {
    if (!text.starts_with("<color=") || !text.ends_with("</color>")) return {};
    text = engine::ReplaceAll(engine::ReplaceAll(text, "<color=", ""), "</color>", "");
    const std::size_t end = std::min(text.find('>'), text.size());
    std::string color = text.substr(0, end);
    text.erase(0, end + 1);
    return color;
}

}  // namespace

RichTextRows::RichTextRows(RichTextItem& item, const RTIParam& param)
    : m_item(item),
      m_param(param),
      m_labels{std::exchange(item.m_listLabel, {})},
      m_images{std::exchange(item.m_listIcon, {})},
      m_links{std::exchange(item.m_listLink, {})} {}

RichTextRows::~RichTextRows() {
    auto end = [](auto& spare) {
        for (; spare.used < spare.all.size(); ++spare.used)
            if (auto& left = spare.all[spare.used]) left->Owner().Destroy();
    };
    end(m_labels), end(m_images), end(m_links);
}

template <class T>
Ref<T> RichTextRows::Take(Spare<T>& spare, std::vector<Ref<T>>& list, const char* name) {
    while (spare.used < spare.all.size())
        if (Ref<T> again = spare.all[spare.used++]) return list.emplace_back(again);
    Ref<engine::Node> node = engine::Node::Create(name, &m_item.Owner());
    node->SetLayer(m_item.Owner().Layer());
    node->SetAnchors({.anchorMin = {0, 1}, .anchorMax = {0, 1}, .pivot = {0, 1}});
    return list.emplace_back(node->Add<T>());
}

std::int32_t RichTextRows::Build(const std::vector<TextGrammarData>& runs) {
    if (!runs.empty()) m_rows.emplace_back();
    for (const TextGrammarData& run : runs) {
        if (run.type == TextFormatType::Link)
            AddLink(run);
        else if (run.type == TextFormatType::Icon || run.type == TextFormatType::Face)
            AddImage(run);
        else
            Add(run);
    }
    std::int32_t width = 0;
    for (const TextRowData& row : m_rows) width = std::max(width, row.rowWidth);
    Place(static_cast<float>(width));
    return static_cast<std::int32_t>(m_rows.size());
}

template <class F>
void RichTextRows::AddLetters(std::string_view text, bool isPlain, F add) {
    const std::vector<Letter> letters = Measure(text, static_cast<float>(m_param.FontSize), m_item.m_bold);
    const bool keepsWords = isPlain && LocalizationManager::Instance().KeepsWords();
    std::size_t first = 0, space = 0;  // where the label began; the last blank, if it lies behind that
    float width = 0;
    auto finish = [&](std::size_t end) {
        auto byte = [&](std::size_t i) { return i < letters.size() ? letters[i].byte : text.size(); };
        add(text.substr(byte(first), byte(end) - byte(first)), width);
        first = end;
        width = 0;
    };
    for (std::size_t i = 0; i < letters.size();) {
        const Letter& letter = letters[i];
        if (isPlain && letter.character == '\n') {
            finish(i);
            m_rows.emplace_back();
            first = ++i;
            continue;
        }
        const TextRowData& row = m_rows.back();
        const float room = static_cast<float>(m_param.OneLineWidth - row.rowWidth);
        const bool isAlone = i == first && row.listElemData.empty();  // wider than any row: it has one of its own
        if (m_param.OneLineWidth <= 0 || width + letter.advance <= room || isAlone) {
            if (letter.character == ' ') space = i;
            width += letter.advance;
            ++i;
            continue;
        }
        if (keepsWords && letter.character != ' ' && space > first) {
            for (; i > space; --i) width -= letters[i - 1].advance;
        }
        if (i > first) finish(i);
        m_rows.emplace_back();
        if (isPlain && letters[i].character == ' ') first = ++i;  // a row does not begin with the blank at which it broke
    }
    if (first < letters.size()) finish(letters.size());
}

void RichTextRows::Add(const TextGrammarData& run) {
    AddLetters(run.text, true, [&](std::string_view letters, float width) {
        Ref<VyxText> label = Take(m_labels, m_item.m_listLabel, "label_info");
        label->SetMarkup(m_param.RichText);
        const bool isColored = run.type == TextFormatType::Color && m_param.RichText;
        label->SetText(isColored ? engine::Format("<color={0}>{1}</color>", run.formatString, letters)
                                 : std::string(letters));
        AddLabel(run.type, *label, width);
    });
}

void RichTextRows::AddLink(const TextGrammarData& run) {
    std::shared_ptr<IVyxLinkParam> link = RichTextCfgHelper::CreateLinkParam(run.formatString);
    if (!link) return;
    link->InitParam(run.formatString, run.parmValue);
    std::string text = link->GetText();
    const std::string color = TakeColor(text);
    text = engine::ReplaceAll(text, "\n", " ");
    AddLetters(text, false, [&](std::string_view letters, float width) {
        Ref<VyxLinkText> label = Take(m_links, m_item.m_listLink, "link_text_info");
        label->SetMarkup(true);
        label->SetLinkInfo(
            color.empty() ? std::string(letters) : engine::Format("<color={0}>{1}</color>", color, letters), link);
        AddLabel(run.type, *label, width);
    });
}

void RichTextRows::AddLabel(TextFormatType type, VyxText& label, float width) {
    label.SetFontSize(static_cast<float>(m_param.FontSize));
    label.SetBold(m_item.m_bold);
    label.SetAlignment(engine::TextAnchor::MiddleLeft);
    label.SetWrap(false);
    label.SetClip(false);
    label.SetColor(m_param.TextColor);
    SetEffect<engine::Shadow>(label.Owner(), m_param.m_shadowEffect, m_param.EffColor);
    SetEffect<engine::Outline>(label.Owner(), m_param.m_outlineEffect, m_param.EffColor);

    TextRowData& row = m_rows.back();
    const auto units = engine::ToInteger<std::int32_t>(std::ceil(width - 0.01f));
    row.AddElem(type, &label.Owner());
    row.rowWidth += units;
    row.SetHeight(m_param.FontSize, m_param.TextSpaceY);
    label.Owner().SetSizeDelta({static_cast<float>(units), static_cast<float>(row.rowHeight)});
}

void RichTextRows::AddImage(const TextGrammarData& run) {
    Ref<VyxImage> image = Take(m_images, m_item.m_listIcon, "sprite_icon");
    const float height = static_cast<float>(m_param.IconSize);
    engine::Vec2 size{height, height};
    if (run.type == TextFormatType::Face) {
        m_item.m_listExpRunData.push_back({image, RichTextCfgHelper::GetExpressionData(run.formatString)});
    } else {
        image->SetSprite(nullptr);  // anybody can write a name that no icon has
        RichTextCfgHelper::SetSprite(image, run.formatString);
        if (image->Sprite() && image->Sprite()->size.y > 0) size.x *= image->Sprite()->size.x / image->Sprite()->size.y;
    }
    const auto width = engine::ToInteger<std::int32_t>(size.x);
    if (m_param.OneLineWidth > 0 && width > m_param.OneLineWidth - m_rows.back().rowWidth) m_rows.emplace_back();
    TextRowData& row = m_rows.back();
    row.AddElem(run.type, &image->Owner());
    row.rowWidth += width;
    row.SetHeight(engine::ToInteger<std::int32_t>(size.y), 0);
    image->Owner().SetSizeDelta(size);
}

// Below each other, with the widest row as wide as the item.
void RichTextRows::Place(float width) {
    float top = 0;
    for (const TextRowData& row : m_rows) {
        const float free = width - static_cast<float>(row.rowWidth), height = static_cast<float>(row.rowHeight);
        float x = m_param.PivotType == TextPivotType::Center  ? free / 2
                  : m_param.PivotType == TextPivotType::Right ? free
                                                              : 0;
        for (const TextElemData& element : row.listElemData) {
            engine::Vec2 size = element.rect->SizeDelta(), place{x, top};
            x += size.x;
            if (element.type == TextFormatType::Icon) {
                place = place + engine::Vec2{0, (size.y - height) / 2} + m_item.IconOffset;
            } else {
                element.rect->SetSizeDelta({size.x, height});
            }
            element.rect->SetAnchoredPosition(place);
        }
        top -= height;
    }
    m_item.Owner().SetWidth(width);
    m_item.Owner().SetHeight(-top);
}
