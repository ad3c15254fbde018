// The fonts of all texts: one chain, in which each character takes the first font that has it.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "Math.h"

namespace engine {

class Font {
public:
    static Font& Instance();

    // Of one character at a font size, in whole units. False: no font has it.
    struct CharacterInfo { std::int32_t advance, minX, maxX; };
    bool GetCharacterInfo(char32_t character, float size, bool bold, CharacterInfo& info);

    // All further measures are parts of the font size.
    static constexpr float kAscent = 1.069f, kDescent = 0.293f, kLineHeight = kAscent + kDescent;

    // One drawn glyph. `id` is what a vertex carries.
    struct Glyph {
        std::uint32_t id;         // 0: nothing to draw
        std::uint32_t character;  // its place in the shaped text
        float advance;
        Vec2 offset;              // from the pen
    };
    // A line of text without markup, its glyphs from left to right. Kept for the next time.
    const std::vector<Glyph>& Shape(std::u32string_view text, bool bold);

    // The box that a glyph's quad covers, from the pen, y up.
    Rect Box(std::uint32_t id);

    // A glyph as a picture of coverage, for the renderer. `left` and `top` lead from the pen to its upper left corner.
    struct Bitmap {
        int width = 0, height = 0, left = 0, top = 0;
        std::vector<std::uint8_t> coverage;
    };
    Bitmap Draw(std::uint32_t id, int pixelSize);

private:
    Font();
    struct Faces;
    Faces* m_faces;
};

}  // namespace engine
