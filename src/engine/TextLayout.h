// A text as lines of glyphs in a rectangle. Needs no renderer; sizes are final at once.
#pragma once
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "Mesh.h"

namespace engine {

enum class TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight };
inline auto EnumNames(TextAnchor) {
    return std::vector<std::string_view>{"UpperLeft",   "UpperCenter", "UpperRight",  "MiddleLeft", "MiddleCenter",
                                         "MiddleRight", "LowerLeft",   "LowerCenter", "LowerRight"};
}

struct TextStyle {
    float size = 22;
    bool bold = false;
    Color color;         // of what no tag colours
    bool markup = true;  // <color=#RRGGBB>, <color=#RRGGBBAA> and </color>; any other tag shows as typed
    TextAnchor anchor = TextAnchor::UpperLeft;
    float lineSpacing = 1;
    bool wrap = true;      // false: a line may leave the rectangle at its sides
    bool clip = false;     // lines below the rectangle are left out
    bool bestFit = false;  // the largest size between these two with which all of it fits
    float minSize = 10, maxSize = 40;
    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// Characters are counted as Unicode code points, those of the markup included.
struct TextCharacter {
    float x, width;      // of the pen; 0 wide: line feeds, markup, marks above others
    std::uint32_t byte;  // where it stands in the text
};
struct TextLine {
    std::uint32_t first;         // its first character
    float width, top, baseline;  // of the rectangle's units, y up
};

class TextLayout {
public:
    // `area` in the units of the mesh, for a node its LocalRect().
    void Build(std::string_view text, const TextStyle& style, const Rect& area);

    // Four vertices a character, in order, upper left first and then clockwise. Markup, blanks and what no font has
    // keep empty quads at the pen. A second glyph of one character stands behind those of all characters.
    const Mesh& Quads() const { return m_mesh; }
    const std::vector<TextCharacter>& Characters() const { return m_characters; }
    const std::vector<TextLine>& Lines() const { return m_lines; }
    // The character that holds this byte of the text.
    std::uint32_t CharacterAt(std::size_t byte) const;
    // The font size used.
    float Size() const { return m_mesh.glyphSize; }

    // What the text needs, at the style's size: as wide as its longest line, or wrapped at `width` if the style wraps.
    static Vec2 Preferred(std::string_view text, const TextStyle& style, float width = std::numeric_limits<float>::infinity());

private:
    std::size_t LineOf(std::size_t character) const;
    Mesh m_mesh;
    std::vector<TextCharacter> m_characters;
    std::vector<TextLine> m_lines;
};

}  // namespace engine
