// The fonts of all texts: one chain, in which each character takes the first font that has it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Math.h"

namespace engine {

class Font {
public:
    static Font& Instance();

    // Chinese characters in their Japanese forms.
    void SetJapanese(bool isJapanese);

    // Of one character at a font size, in whole units. False: no font has it.
    struct CharacterInfo {
        std::int32_t advance, minX, maxX;
    };
    bool GetCharacterInfo(char32_t character, float size, bool bold, CharacterInfo& info);

    // All further measures are parts of the font size.
    static constexpr float kAscent = 1.069f, kDescent = 0.293f, kLineHeight = kAscent + kDescent;

    // One drawn glyph. `id` is what a vertex carries.
    struct Glyph {
        std::uint32_t id;         // 0: nothing to draw
        std::uint32_t character;  // its place in the shaped text
        float advance;
        Vec2 offset;  // from the pen
    };
    // A line of text without markup, its glyphs from left to right. What no font has shows one sign for all of it.
    // Remembered; valid until the next call.
    const std::vector<Glyph>& Shape(std::u32string_view text, bool bold);

    // The box that a glyph's quad covers, from the pen, y up. A little larger than the glyph, for its soft edge.
    const Rect& Box(std::uint32_t id);

    // A glyph as a picture of coverage, for the renderer. `left` and `top` lead from the pen to its upper left corner.
    struct Bitmap {
        int width = 0, height = 0, left = 0, top = 0;
        std::vector<std::uint8_t> coverage;
    };
    // `shift` moves it to the right by a part of a pixel.
    Bitmap Draw(std::uint32_t id, float pixelSize, float shift);

private:
    Font();
    struct Face;
    Face* FaceOf(std::uint32_t id) const;
    int FaceFor(char32_t character, bool bold);
    void ShapeRun(std::u32string_view text, std::size_t from, std::size_t to, int face, std::vector<Glyph>& glyphs);

    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::u32string_view text) const { return std::hash<std::u32string_view>()(text); }
    };
    using Lines = std::unordered_map<std::u32string, std::vector<Glyph>, Hash, std::equal_to<>>;
    std::vector<std::unique_ptr<Face>> m_faces;  // the regular ones in the order of the chain, then the bold ones
    Lines m_lines[2];
    std::size_t m_remembered = 0;
    bool m_isJapanese = false;
    std::unordered_map<std::uint32_t, Rect> m_boxes;
};

}  // namespace engine
