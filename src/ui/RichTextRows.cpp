/*
 * Turns parsed runs into placed children of the item. Build reads the runs into pieces and one
 * flat list of letters with their widths, breaks that list into rows, and places the rows once the
 * widest is known. Images are taken while reading, because their size counts for the breaks;
 * labels only when a row is known, since a piece may go over several rows. Whatever is taken also
 * goes back into the item's lists.
 */
#include "RichTextRows.h"

#include "RichTextCfgHelper.h"
#include "engine/Font.h"
#include "engine/Format.h"
#include "engine/LineBreaks.h"
#include "engine/Text.h"
#include "engine/TextEffects.h"

using engine::Ref;

namespace {

// An outline is a shadow too, so the class must be the very one.
template <class T> void SetEffect(engine::Node& node, bool on, engine::Color color) {
    Ref<T> effect;
    for (const auto& component : node.Components())
        if (&component->Type() == &engine::ComponentType::Of<T>()) effect = static_cast<T*>(component.get());
    // An effect is added only when it is wanted. One that is there already is switched off, not
    // removed, as labels are used again.
    if (!effect && on) effect = node.Add<T>();
    if (!effect) return;
    effect->SetEnabled(on);
    if (on) effect->SetColor(color);
}

// Takes the colour out of a text that stands in a colour tag. Empty: it does not.
std::string TakeColor(std::string& text) {
    if (!text.starts_with("<color=") || !text.ends_with("</color>")) return {};
    // The word Anna in the colour #F00 is now #F00>Anna, to be split at the bracket.
    text = engine::ReplaceAll(engine::ReplaceAll(text, "<color=", ""), "</color>", "");
    // Without a bracket the whole rest counts as the colour and the text becomes empty.
    const std::size_t end = std::min(text.find('>'), text.size());
    std::string color = text.substr(0, end);
    text.erase(0, end + 1);
    return color;
}

}  // namespace

// The item's lists are emptied here and their children kept as spares; Take fills the lists anew
// in the order of the new text.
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

template <class T> Ref<T> RichTextRows::Take(Spare<T>& spare, std::vector<Ref<T>>& list, const char* name) {
    while (spare.used < spare.all.size())
        if (Ref<T> again = spare.all[spare.used++]) return list.emplace_back(again);
    Ref<engine::Node> node = engine::Node::Create(name, &m_item.Owner());
    node->SetLayer(m_item.Owner().Layer());
    // Anchor and pivot in the upper left corner let Place count from there, with y falling below
    // 0.
    node->SetAnchors({.anchorMin = {0, 1}, .anchorMax = {0, 1}, .pivot = {0, 1}});
    return list.emplace_back(node->Add<T>());
}

std::int32_t RichTextRows::Build(const std::vector<TextGrammarData>& runs) {
    for (const TextGrammarData& run : runs) {
        if (run.type == TextFormatType::Link) ReadLink(run);
        else if (run.type == TextFormatType::Icon || run.type == TextFormatType::Face) ReadImage(run);
        else Read({run.type, run.text, m_param.RichText ? run.formatString : "", {}, {}});
    }
    // Without runs there are no rows, and the item shrinks to nothing.
    if (!runs.empty()) Wrap();
    std::int32_t width = 0;
    for (const TextRowData& row : m_rows) width = std::max(width, row.rowWidth);
    Place(static_cast<float>(width));
    return static_cast<std::int32_t>(m_rows.size());
}

// Measured as labels draw them: control characters take no room.
void RichTextRows::Read(Piece piece) {
    std::u32string visible;
    // Leads from a place in the visible text back to its letter, as control characters are letters
    // too but are not shaped. If the first piece is a, line feed, b, then visible character 1 is
    // letter 2.
    std::vector<std::size_t> indices;
    for (std::string_view rest = piece.text; !rest.empty();) {
        const std::size_t byte = piece.text.size() - rest.size();
        char32_t character = engine::TakeCodePoint(rest);
        // Only the measured letter changes; the piece's text keeps its tab.
        if (character == '\t') character = ' ';
        if (character >= ' ') {
            visible += character;
            indices.push_back(m_letters.size());
        }
        m_letters.push_back({character, m_pieces.size(), byte, piece.text.size() - rest.size()});
    }
    // Several glyphs of one character add up, and a letter without a glyph keeps the width 0.
    if (!visible.empty())
        for (const engine::Font::Glyph& glyph : engine::Font::Instance().Shape(visible, m_item.m_bold))
            m_letters[indices[glyph.character]].advance += glyph.advance * static_cast<float>(m_param.FontSize);
    // Comes last, because the letters above were given the index that the piece gets only now.
    m_pieces.push_back(std::move(piece));
}

void RichTextRows::ReadLink(const TextGrammarData& run) {
    std::shared_ptr<IVyxLinkParam> link = RichTextCfgHelper::CreateLinkParam(run.formatString);
    // A link for which no parameter can be made is left out of the text.
    if (!link) return;
    // CreateLinkParam has passed the token alone; the values must be there before the text is
    // asked for.
    link->InitParam(run.formatString, run.parmValue);
    std::string text = link->GetText();
    std::string color = TakeColor(text);
    // A line feed within the link would end the row, so it becomes a blank.
    Read({run.type, engine::ReplaceAll(text, "\n", " "), std::move(color), std::move(link), {}});
}

void RichTextRows::ReadImage(const TextGrammarData& run) {
    Ref<VyxImage> image = Take(m_images, m_item.m_listIcon, "sprite_icon");
    const float height = static_cast<float>(m_param.IconSize);
    engine::Vec2 size{height, height};
    if (run.type == TextFormatType::Face) {
        // An expression is square whatever its pictures are; NextFrame sets the first one after
        // the build.
        m_item.m_listExpRunData.push_back({image, RichTextCfgHelper::GetExpressionData(run.formatString)});
    } else {
        // An image that serves again may still have its last sprite, whose proportions would be
        // used below.
        image->SetSprite(nullptr);  // anybody can write a name that no icon has
        RichTextCfgHelper::SetSprite(image, run.formatString);
        // Keeps the proportions at the given height: a sprite of 60 by 30 at icon size 24 gets 48
        // by 24. Without a sprite it stays square.
        if (image->Sprite() && image->Sprite()->size.y > 0) size.x *= image->Sprite()->size.x / image->Sprite()->size.y;
    }
    image->Owner().SetSizeDelta(size);
    // The object replacement character of Unicode, so that an image takes part in the line
    // breaking as one letter.
    constexpr char32_t kObject = 0xFFFC;
    m_letters.push_back({kObject, m_pieces.size(), 0, 0, std::floor(size.x)});
    m_pieces.push_back({run.type, {}, {}, {}, image});
}

void RichTextRows::Wrap() {
    std::u32string text;
    for (const Letter& letter : m_letters) text += letter.character;
    // Sought in the text as a whole, so that a word that changes colour halfway is judged as one
    // word.
    const std::vector<bool> breaks = engine::FindLineBreaks(text);
    for (std::size_t i = 0; i < breaks.size(); ++i) m_letters[i].mayBegin = breaks[i];
    const float room = m_param.OneLineWidth > 0 ? static_cast<float>(m_param.OneLineWidth) : std::numeric_limits<float>::infinity();
    // Must round as AddLabel does, or a row could become wider than was measured here. At 10.3, a
    // new piece whose first letter is 5 wide gives 11 + 5 = 16. The 0.01 keeps a tiny excess such
    // as 10.005 from costing a unit.
    const auto widen = [&](float width, std::size_t i) {  // each piece is as wide as whole units
        if (i > 0 && m_letters[i].piece != m_letters[i - 1].piece) width = std::ceil(width - 0.01f);
        return width + m_letters[i].advance;
    };
    for (const engine::WrappedLine& line : engine::WrapLines(m_letters, room, widen)) {
        // The line feed ends its row but is not drawn: letters 0 to 2 with a feed as the last give
        // a row of 0 and 1.
        const bool hasFeed = line.end > line.first && m_letters[line.end - 1].character == '\n';
        AddRow(line.first, line.end - hasFeed);
    }
}

// Blanks at the end of a row take no room.
void RichTextRows::AddRow(std::size_t first, std::size_t end) {
    m_rows.emplace_back();
    const std::size_t whole = end;
    while (end > first && m_letters[end - 1].character == ' ') --end;
    if (end == first && first < m_letters.size()) {  // an empty row is as high as its letters
        const Letter& letter = m_letters[first];
        // For a row of blanks alone or of a mere line feed. The empty label adds no width, only
        // height.
        if (whole > first || letter.character == '\n') AddLabel(m_pieces[letter.piece], "", 0);
    }
    while (first < end) {
        const std::size_t number = m_letters[first].piece, from = m_letters[first].begin;
        const Piece& piece = m_pieces[number];
        float width = 0;
        // One child takes all the letters that the piece has in this row; the rest of the piece
        // gets another in the next row.
        for (; first < end && m_letters[first].piece == number; ++first) width += m_letters[first].advance;
        if (piece.image) AddImage(piece);
        else AddLabel(piece, std::string_view(piece.text).substr(from, m_letters[first - 1].end - from), width);
    }
}

void RichTextRows::AddLabel(const Piece& piece, std::string_view letters, float width) {
    // Each label needs the whole tag, since a piece that is broken over rows ends up in several
    // labels.
    const std::string text = piece.color.empty() ? std::string(letters) : engine::Format("<color={0}>{1}</color>", piece.color, letters);
    if (piece.link) {
        Ref<VyxLinkText> label = Take(m_links, m_item.m_listLink, "link_text_info");
        // On even where the text shows no colours, because the link's own colour comes as a tag.
        label->SetMarkup(true);
        label->SetLinkInfo(text, piece.link);
        AddLabel(piece.type, *label, width);
    } else {
        Ref<VyxText> label = Take(m_labels, m_item.m_listLabel, "label_info");
        label->SetMarkup(m_param.RichText);
        label->SetText(text);
        AddLabel(piece.type, *label, width);
    }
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
    // Whole units, rounded up as in Wrap: 12.3 becomes 13, and the 0 of an empty label stays 0.
    const auto units = engine::ToInteger<std::int32_t>(std::ceil(width - 0.01f));
    row.AddElem(type, &label.Owner());
    row.rowWidth += units;
    row.SetHeight(m_param.FontSize, m_param.TextSpaceY);
    label.Owner().SetSizeDelta({static_cast<float>(units), static_cast<float>(row.rowHeight)});
}

void RichTextRows::AddImage(const Piece& piece) {
    const engine::Vec2 size = piece.image->Owner().SizeDelta();
    TextRowData& row = m_rows.back();
    row.AddElem(piece.type, &piece.image->Owner());
    row.rowWidth += engine::ToInteger<std::int32_t>(size.x);
    row.SetHeight(engine::ToInteger<std::int32_t>(size.y), 0);
}

// Below each other, with the widest row as wide as the item.
void RichTextRows::Place(float width) {
    float top = 0;
    for (const TextRowData& row : m_rows) {
        const float free = width - static_cast<float>(row.rowWidth), height = static_cast<float>(row.rowHeight);
        // A row of 60 in a width of 100 leaves 40 free, so it begins at 20 when centred, at 40 on
        // the right and at 0 otherwise.
        float x = m_param.PivotType == TextPivotType::Center ? free / 2 : m_param.PivotType == TextPivotType::Right ? free : 0;
        for (const TextElemData& element : row.listElemData) {
            engine::Vec2 size = element.rect->SizeDelta(), place{x, top};
            x += size.x;
            if (element.type == TextFormatType::Icon) {
                // Centres the icon in its row: at 24 high in a row of 30 it moves by (24 - 30) / 2
                // = -3, which is down.
                place = place + engine::Vec2{0, (size.y - height) / 2} + m_item.IconOffset;
            } else {
                // The row may have grown after this element was added, so its final height is set
                // here; labels centre their letters in it.
                element.rect->SetSizeDelta({size.x, height});
            }
            element.rect->SetAnchoredPosition(place);
        }
        top -= height;
    }
    m_item.Owner().SetWidth(width);
    // The heights were taken off from 0, so the sum is the negative of what is left.
    m_item.Owner().SetHeight(-top);
}
