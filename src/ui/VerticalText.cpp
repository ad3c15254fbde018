/*
 * Moves the letters of a laid-out label into columns by shifting their quads in the mesh.
 * FillColumns deals the visible letters of the last layout into m_vyxLines, and two Axis values
 * turn column and letter numbers into a place. The layout itself is only read, so it must belong
 * to the same text as the mesh.
 */
#include "VerticalText.h"

#include <algorithm>
#include <limits>

#include "engine/Font.h"
#include "engine/Text.h"

static const engine::RegisterComponent<VerticalText> registered;

namespace {

// Where the line of `count` places lies along an axis: at its start, in its middle or at its end.
struct Axis {
    int anchor;  // 0, 1, 2: left or lower, middle, right or upper
    float length, pivot, spacing, letter;
    bool isForward;  // the first place has the smallest coordinate

    // The count must be at least 1. With anchor 1, length 100, pivot 0.5, spacing 20 and isForward
    // false, three places lie at 20, 0 and -20.
    float At(std::size_t index, std::size_t count) const {
        const float start = anchor == 0 ? letter / 2 : anchor == 1 ? length / 2 : length - letter / 2;
        const auto last = static_cast<float>(count - 1), i = static_cast<float>(index);
        const float fromLow = isForward ? i : last - i;  // places from the one with the smallest coordinate
        const float shift = anchor == 0 ? fromLow : anchor == 1 ? fromLow - last / 2 : fromLow - last;
        return start - pivot * length + shift * spacing;
    }
};

}  // namespace

void VerticalText::FillColumns(const engine::Label& label, const engine::TextLayout& layout, float spacingY) {
    const float limit = label.Clip() ? label.Owner().Height() : std::numeric_limits<float>::infinity();
    const auto& lines = layout.Lines();
    auto endsLine = [&](std::size_t i) { return std::any_of(lines.begin(), lines.end(), [&](const engine::TextLine& line) { return line.first == i + 1; }); };
    m_vyxLines.clear();
    float used = 0;
    for (std::size_t i = 0; i < layout.Characters().size(); ++i) {
        if (layout.Characters()[i].width > 0) {
            used += spacingY;
            // With spacing 20 and limit 50 a column takes two letters, as the third would reach
            // 60. The first letter opens a column even when it alone exceeds the limit.
            if (used > limit || m_vyxLines.empty()) {
                m_vyxLines.emplace_back();
                used = spacingY;
            }
            m_vyxLines.back().charIdxs.push_back(i);
        } else if (endsLine(i)) {
            // A character without width that ends a line, such as a line break, opens a new
            // column; a line wrapped after a visible letter does not.
            m_vyxLines.emplace_back();
            used = 0;
        }
    }
}

void VerticalText::Modify(engine::Mesh& mesh) {
    engine::Ref<engine::Label> label = Owner().Get<engine::Label>();
    if (!label) return;
    const engine::TextLayout& layout = label->LastLayout();
    const float fontSize = layout.Size(), spacingX = fontSize * label->LineSpacing(), spacingY = fontSize * textSpacing;
    FillColumns(*label, layout, spacingY);

    const int alignment = static_cast<int>(label->Alignment());
    const engine::Vec2 size = Owner().Size(), pivot = Owner().Pivot();
    // An alignment of 5 gives 5 % 3 = 2 across and 2 - 5 / 3 = 1 upright: right and middle.
    const Axis across{alignment % 3, size.x, pivot.x, spacingX, fontSize, hAlign == HorizontalAlignment::LeftToRight};
    const Axis upright{2 - alignment / 3, size.y, pivot.y, spacingY, fontSize, vAlign == VerticalAlignment::LowerToUpper};
    const std::size_t copy = layout.Quads().vertices.size();  // outlines are copies of all letters
    for (std::size_t x = 0; x < m_vyxLines.size(); ++x) {
        const std::vector<std::size_t>& column = m_vyxLines[x].charIdxs;
        for (std::size_t y = 0; y < column.size(); ++y) {
            const std::size_t first = 4 * column[y];
            // Also skips every letter when the layout has no quads, so the loop below never steps
            // by 0.
            if (first + 4 > copy) continue;
            engine::Vec3 place{across.At(x, m_vyxLines.size()), upright.At(y, column.size())};
            std::string_view rest = std::string_view(label->Text()).substr(layout.Characters()[column[y]].byte);
            engine::Font::CharacterInfo info;
            // With minX 2, maxX 10 and advance 16 the place shifts by -2, so the glyph keeps its
            // offset within its advance.
            if (!rest.empty() && engine::Font::Instance().GetCharacterInfo(engine::TakeCodePoint(rest), fontSize, label->Bold(), info))
                place.x += static_cast<float>(info.minX + info.maxX - info.advance) / 2;
            const auto& own = layout.Quads().vertices;
            const engine::Vec3 move = place - (own[first].position + own[first + 2].position) * 0.5f;
            // With 40 vertices in a copy, the letter at 8 is moved at 8, 48 and 88 alike, so
            // outlines keep their offset from it.
            for (std::size_t from = first; from + 4 <= mesh.vertices.size(); from += copy)
                for (std::size_t corner = from; corner < from + 4; ++corner) mesh.vertices[corner].position = mesh.vertices[corner].position + move;
        }
    }
}
