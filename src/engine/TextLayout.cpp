/*
 * Turns a text into coloured glyph quads within a rectangle. Read makes one Letter per code point,
 * Measure adds advances and break points, and Wrap cuts the letters into lines; Build then places
 * them, while Preferred stops at their size. Advances and wrapped widths are parts of the font
 * size, so letters are measured once and wrapped again for any size. Letter, character and quad
 * share one index, which is why tags and line feeds keep entries of their own.
 */
#include "TextLayout.h"

#include <algorithm>
#include <cmath>

#include "ComponentType.h"
#include "Font.h"
#include "LineBreaks.h"
#include "Text.h"

namespace engine {
namespace {

// Texts come from other players. What follows after so many characters is not shown.
constexpr std::size_t kMostCharacters = 16'384;
// Control characters other than tabs and line feeds get it too: they keep their place in the count
// but are not shaped.
constexpr char32_t kMarkup = 0;  // stands for a character that belongs to a tag

struct Letter {
    char32_t character;
    std::uint32_t byte;
    Color32 color;
    float advance = 0;      // of the font size
    bool mayBegin = false;  // a line
};

// Reads a tag at the start of `text`. Its length, or 0 when it is none.
std::size_t ReadTag(std::string_view text, Color32 own, std::vector<Color32>& colors) {
    // A closing tag with nothing open returns 0 and so shows as typed.
    constexpr std::string_view kOpen = "<color=", kClose = "</color>";
    if (text.starts_with(kClose)) {
        if (colors.empty()) return 0;
        colors.pop_back();
        return kClose.size();
    }
    if (!text.starts_with(kOpen)) return 0;
    // The 7 characters of kOpen and 10 more: room for a value of 9, such as #RRGGBBAA, and the
    // closing bracket.
    std::size_t end = text.substr(0, kOpen.size() + 10).find('>');
    if (end == text.npos) return 0;
    std::string_view value = text.substr(kOpen.size(), end - kOpen.size());
    Color color;
    // A bare # repeats the style's colour, so that its closing tag has something to take off.
    // Other colours are multiplied by the style's alpha: 0.5 under a style alpha of 128 gives
    // about 0.25.
    if (value == "#") colors.push_back(own);
    else if (!ReadValue(value, color)) return 0;
    else colors.push_back(Color32(Color{color.r, color.g, color.b, color.a * static_cast<float>(own.a) / 255}));
    return end + 1;
}

void Read(std::string_view text, const TextStyle& style, std::vector<Letter>& letters) {
    const Color32 own = style.color;
    std::vector<Color32> colors;
    std::string_view rest = text;
    auto at = [&] { return static_cast<std::uint32_t>(text.size() - rest.size()); };
    while (!rest.empty() && letters.size() < kMostCharacters) {
        if (std::size_t tag = style.markup && rest[0] == '<' ? ReadTag(rest, own, colors) : 0) {
            // One letter for each byte of the tag. A tag that begins below the limit is read
            // whole, so the count may end a little above it.
            for (; tag > 0; --tag, rest.remove_prefix(1)) letters.push_back({kMarkup, at(), own});
            continue;
        }
        // Taken before TakeCodePoint shortens `rest`, so it is the character's first byte.
        std::uint32_t byte = at();
        char32_t character = TakeCodePoint(rest);
        if (character == '\t') character = ' ';
        if (character < ' ' && character != '\n') character = kMarkup;
        letters.push_back({character, byte, colors.empty() ? own : colors.back()});
    }
}

// Lines of at most `room` times the font size.
std::vector<WrappedLine> Wrap(const std::vector<Letter>& letters, float room) {
    room *= 1.0005f;  // a text must fit into the width that it asked for
    return WrapLines(letters, room, [&](float width, std::size_t i) { return width + letters[i].advance; });
}

float Widest(const std::vector<WrappedLine>& lines) {
    float widest = 0;
    for (const WrappedLine& line : lines) widest = std::max(widest, line.width);
    return widest;
}

// The height of so many lines, as parts of the font size.
float Height(std::size_t lines, float spacing) { return Font::kLineHeight * (1 + static_cast<float>(lines - 1) * spacing); }

// Calls take(text, indices) for each paragraph; `indices` leads from its visible characters to the letters.
template <class F> void ForParagraphs(const std::vector<Letter>& letters, F take) {
    std::u32string visible;
    std::vector<std::uint32_t> indices;
    // Runs one past the end, so that the last paragraph is handed over without a line feed behind
    // it. Tags are skipped, not cut at: a word with a colour change inside is still shaped as one.
    for (std::size_t i = 0; i <= letters.size(); ++i) {
        if (i < letters.size() && letters[i].character != '\n') {
            if (letters[i].character == kMarkup) continue;
            visible += letters[i].character;
            indices.push_back(static_cast<std::uint32_t>(i));
            continue;
        }
        if (!visible.empty()) take(visible, indices);
        visible.clear();
        indices.clear();
    }
}

void Measure(std::vector<Letter>& letters, bool bold) {
    ForParagraphs(letters, [&](const auto& text, const auto& indices) {
        // Adds, because several glyphs may belong to one character; the letters must therefore
        // come fresh from Read. Characters without a glyph of their own stay 0 wide.
        for (const Font::Glyph& glyph : Font::Instance().Shape(text, bold)) letters[indices[glyph.character]].advance += glyph.advance;
        const std::vector<bool> breaks = FindLineBreaks(text);
        for (std::size_t i = 0; i < breaks.size(); ++i) letters[indices[i]].mayBegin = breaks[i];
    });
}

// NaN fails the comparison and becomes 0, like negative values; infinity becomes `most`.
float Finite(float value, float most) { return value > 0 ? std::min(value, most) : 0; }

constexpr float kLargest = 1000;  // font size

bool BeginsInAWord(const std::vector<Letter>& letters, const WrappedLine& line) {
    // Looks past tags to the first real character. The first line, a line after a line feed and a
    // line of nothing but tags do not count as torn.
    std::size_t first = line.first;
    while (first < line.end && letters[first].character == kMarkup) ++first;
    return line.first > 0 && first < line.end && !letters[first].mayBegin && letters[line.first - 1].character != '\n';
}

float BestSize(const std::vector<Letter>& letters, const TextStyle& style, Vec2 room) {
    bool mayTear = false;  // words, when even the smallest letters are too large for one
    auto fits = [&](float size) {
        // The room is turned into parts of the font size: 200 units at size 20 are 10.
        std::vector<WrappedLine> lines = Wrap(letters, style.wrap ? room.x / size : std::numeric_limits<float>::infinity());
        if (!mayTear && std::ranges::any_of(lines, [&](const WrappedLine& line) { return BeginsInAWord(letters, line); })) return false;
        return Height(lines.size(), style.lineSpacing) * size <= room.y + 0.01f && Widest(lines) * size <= room.x + 0.01f;
    };
    int low = std::max(1, ToInteger<int>(style.minSize)), high = std::clamp(ToInteger<int>(style.maxSize), low, static_cast<int>(kLargest));
    // Runs while mayTear is still false. If the smallest size fails, larger ones may tear words
    // too; if none of them fits, the smallest is the result.
    mayTear = !fits(static_cast<float>(low));
    while (low < high) {
        // Halves the range of whole sizes, taking it that below a size that fits the smaller ones
        // fit too. Rounding up matters: with 10 and 11 left it tries 11, while 10 would leave
        // `low` unchanged and the loop endless.
        int middle = (low + high + 1) / 2;
        if (fits(static_cast<float>(middle))) low = middle;
        else high = middle - 1;
    }
    return static_cast<float>(low);
}

}  // namespace

void TextLayout::Build(std::string_view text, const TextStyle& style, const Rect& area) {
    m_mesh.Clear();
    m_characters.clear();
    m_lines.clear();

    // Shared by all layouts, so two Builds must not run at the same time.
    static std::vector<Letter> letters;  // kept for its memory
    letters.clear();
    Read(text, style, letters);
    Measure(letters, style.bold);
    const Vec2 room = {Finite(area.width, 1e6f), Finite(area.height, 1e6f)};
    // Stored before the early return, so Size() is right for an empty text as well. A size of 0
    // must not get further: the room is divided by it.
    const float size = m_mesh.glyphSize = style.bestFit ? BestSize(letters, style, room) : Finite(style.size, kLargest);
    if (letters.empty() || size <= 0) return;

    std::vector<WrappedLine> lines = Wrap(letters, style.wrap ? room.x / size : std::numeric_limits<float>::infinity());
    const float pitch = Font::kLineHeight * style.lineSpacing * size;
    // The first line stays even when it is too high by itself.
    if (style.clip)
        while (lines.size() > 1 && Height(lines.size(), style.lineSpacing) * size > room.y + 0.01f) lines.pop_back();

    // Relies on the order of TextAnchor: MiddleRight is 5, so column 2 and row 1. Half the column
    // or row is the share of the free space that goes before the text: 0, a half or all of it.
    const int column = static_cast<int>(style.anchor) % 3, row = static_cast<int>(style.anchor) / 3;
    float top = area.y + area.height - (area.height - Height(lines.size(), style.lineSpacing) * size) * static_cast<float>(row) / 2;

    // The pens, and an empty quad at each.
    m_characters.reserve(letters.size());
    m_mesh.vertices.reserve(4 * letters.size());
    std::vector<float> baselines;
    for (const WrappedLine& line : lines) {
        float x = area.x + (area.width - line.width * size) * static_cast<float>(column) / 2;
        float baseline = top - Font::kAscent * size;
        m_lines.push_back({static_cast<std::uint32_t>(line.first), line.width * size, top, baseline});
        for (std::size_t i = line.first; i < line.end; ++i) {
            float width = letters[i].advance * size;
            m_characters.push_back({x, width, letters[i].byte});
            // Four equal corners without a glyph: the quad covers nothing until a glyph fills it,
            // but it keeps 4 * index valid for every character placed.
            Vertex pen{{x, baseline}, letters[i].color, {}, 0};
            m_mesh.vertices.insert(m_mesh.vertices.end(), 4, pen);
            x += width;
        }
        top -= pitch;
    }

    // Letters of clipped lines have no character here, and their glyphs are skipped below.
    const std::size_t shown = m_characters.size();
    std::vector<bool> taken(shown);
    ForParagraphs(letters, [&](const auto& visible, const auto& indices) {
        std::size_t current = shown;
        // Grows while glyphs belong to the same character and starts again at 0 with another, as
        // m_characters already holds where each begins.
        float pen = 0;  // inside the character
        for (const Font::Glyph& glyph : Font::Instance().Shape(visible, style.bold)) {
            std::size_t index = indices[glyph.character];
            if (index >= shown) continue;
            if (index != current) pen = 0;
            current = index;
            if (glyph.id) {
                const Rect& box = Font::Instance().Box(glyph.id);
                // A copy, not a reference: the resize below may move the vertices. It brings the
                // letter's colour along.
                Vertex corner = m_mesh.vertices[4 * index];
                float left = m_characters[index].x + (pen + glyph.offset.x + box.x) * size, right = left + box.width * size;
                float bottom = m_lines[LineOf(index)].baseline + (glyph.offset.y + box.y) * size, upper = bottom + box.height * size;
                corner.glyph = glyph.id;
                // The first glyph fills the character's own quad. Further ones go to the end, so
                // the quads of later characters do not shift: with 10 characters the first extra
                // quad begins at vertex 40.
                std::size_t first = taken[index] ? m_mesh.vertices.size() : 4 * index;
                if (taken[index]) m_mesh.vertices.resize(first + 4);
                taken[index] = true;
                auto put = [&](std::size_t i, float x, float y, Vec2 uv) {
                    corner.position = {x, y};
                    corner.uv = uv;
                    m_mesh.vertices[first + i] = corner;
                };
                put(0, left, upper, {0, 0});
                put(1, right, upper, {1, 0});
                put(2, right, bottom, {1, 1});
                put(3, left, bottom, {0, 1});
            }
            pen += glyph.advance;
        }
    });
    // Quads without a glyph get no triangles. The others get two that share the diagonal from
    // upper left to lower right: 8, 9, 10 and 10, 11, 8 for the third quad.
    for (std::uint32_t first = 0; first < m_mesh.vertices.size(); first += 4)
        if (m_mesh.vertices[first].glyph) m_mesh.indices.insert(m_mesh.indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

std::size_t TextLayout::LineOf(std::size_t character) const {
    auto after = std::upper_bound(m_lines.begin(), m_lines.end(), character, [](std::size_t c, const TextLine& line) { return c < line.first; });
    return static_cast<std::size_t>(after - m_lines.begin()) - 1;
}

std::uint32_t TextLayout::CharacterAt(std::size_t byte) const {
    // Bytes inside a character lead to it: with characters at 0, 1 and 4, byte 3 gives 1. Bytes
    // past the end give the last character, and a layout without characters gives 0, so check for
    // that before using it as an index.
    auto after = std::upper_bound(m_characters.begin(), m_characters.end(), byte, [](std::size_t b, const TextCharacter& c) { return b < c.byte; });
    return static_cast<std::uint32_t>(std::max<std::ptrdiff_t>(after - m_characters.begin(), 1) - 1);
}

// Takes the same steps as Build up to wrapping, but at style.size: bestFit and clip have no effect
// here. An empty text or a size of 0 needs no room.
Vec2 TextLayout::Preferred(std::string_view text, const TextStyle& style, float width) {
    static std::vector<Letter> letters;
    letters.clear();
    Read(text, style, letters);
    if (letters.empty()) return {};
    Measure(letters, style.bold);
    float size = Finite(style.size, kLargest);
    if (size <= 0) return {};
    std::vector<WrappedLine> lines = Wrap(letters, style.wrap ? width / size : std::numeric_limits<float>::infinity());
    return Vec2{Widest(lines), Height(lines.size(), style.lineSpacing)} * size;
}

}  // namespace engine
