/*
 * Shapes text with HarfBuzz and draws its glyphs with FreeType. Shape cuts a line into runs of one
 * font each, ShapeRun turns a run into glyphs, and the ids in these lead Box and Draw back to the
 * font and glyph. Shaped measures and boxes are parts of the font size, so they serve for every
 * size; only GetCharacterInfo and Draw take one. Font files are opened when first needed. Lines
 * and boxes are remembered without locks, so calls must not overlap between threads.
 */
#include "Font.h"

#include <hb-ot.h>
#include <hb.h>

#include <algorithm>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "Log.h"
#include "Text.h"

namespace engine {
namespace {

constexpr float kSoftEdge = 1 / 12.0f;            // of the font size, around each glyph's box
constexpr float kThickening = 1 / 24.0f;          // of the font size, for a font without bold letters
constexpr std::size_t kMostRemembered = 100'000;  // glyphs of shaped lines

struct Source {
    const char* file;
    bool thicken = false;
    bool isJapanese = false;  // asked only there: Chinese characters have other forms in it
    bool isChinese = false;   // never asked for Korean, of which it has three syllables
};
// Named by file, not looked up: measures must be the same on every machine.
constexpr Source kSources[] = {
    {"noto/NotoSans-Regular.ttf"},
    {"noto/NotoSansThai-Regular.ttf"},
    {.file = "bizud-gothic/BIZUDPGothic-Regular.ttf", .isJapanese = true},
    {.file = "droid/DroidSansFallbackFull.ttf", .isChinese = true},
    {"nanum/NanumGothic.ttf"},
    {"noto/NotoSans-Bold.ttf"},
    {"noto/NotoSansThai-Bold.ttf"},
    {.file = "bizud-gothic/BIZUDPGothic-Bold.ttf", .isJapanese = true},
    {.file = "droid/DroidSansFallbackFull.ttf", .thicken = true, .isChinese = true},
    {"nanum/NanumGothicBold.ttf"},
};
// The first half is regular, the second bold in the same order, so entry i + kChain is the bold
// partner of i: 1 and 6 are both Thai. Within a half, earlier fonts win. A new font needs an entry
// in both halves at the same place.
constexpr int kChain = std::size(kSources) / 2;

// Marks, joiners and the colours of small pictures, which belong to the letter before them.
bool IsAttached(char32_t c) {
    return (c >= 0x300 && c <= 0x36F) || (c >= 0x200B && c <= 0x200F) || (c >= 0xFE00 && c <= 0xFE0F) || (c >= 0x20D0 && c <= 0x20FF) ||
           (c >= 0x1F3FB && c <= 0x1F3FF);
}
constexpr char32_t kJoiner = 0x200D, kNothing = 0x200B;
constexpr char32_t kUnknown = 0xFFFD;  // shown for a character that no font has

}  // namespace

// One font file, opened separately by each library. `source` refers to an entry of kSources, which
// lives as long as the program.
struct Font::Face {
    hb_font_t* shaping = nullptr;
    FT_Face drawing = nullptr;
    float unit = 0;  // one of the font's own units as part of the font size
    const Source& source;

    explicit Face(const Source& source) : source(source) {}
    std::string Path() const { return std::string("/usr/share/fonts/truetype/") + source.file; }

    hb_font_t* Shaping() {
        if (shaping) return shaping;
        // A missing file gives an empty blob, not null. The face made from it has no glyphs, so
        // the chain moves on to other fonts, and the error is logged once because `shaping` is set
        // all the same.
        hb_blob_t* blob = hb_blob_create_from_file(Path().c_str());
        if (!hb_blob_get_length(blob)) LogError("A font is missing: " + Path());
        hb_face_t* face = hb_face_create(blob, 0);
        shaping = hb_font_create(face);
        // A new HarfBuzz font measures in the font's own units. With 1000 units to the em, an
        // advance of 600 becomes 0.6 of the font size.
        unit = 1.0f / static_cast<float>(hb_face_get_upem(face));
        // The font holds its own references to the face and, through it, to the blob, so these two
        // can be let go.
        hb_face_destroy(face);
        hb_blob_destroy(blob);
        return shaping;
    }
    FT_Face Drawing() {
        static FT_Library library = [] {
            FT_Library made = nullptr;
            FT_Init_FreeType(&made);
            return made;
        }();
        // FreeType returns nonzero on failure. The pointer then stays null and the next call tries
        // again.
        if (!drawing && FT_New_Face(library, Path().c_str(), 0, &drawing)) drawing = nullptr;
        return drawing;
    }
    // 0 is the number of a font's "missing" glyph, so it can stand for not found.
    hb_codepoint_t Find(char32_t character) {
        hb_codepoint_t glyph = 0;
        return hb_font_get_nominal_glyph(Shaping(), character, &glyph) ? glyph : 0;
    }
};

Font& Font::Instance() {
    static auto* font = new Font;
    return *font;
}

Font::Font() {
    for (const Source& source : kSources) m_faces.push_back(std::make_unique<Face>(source));
}

// An id is the font's number, counted from 1, and the glyph's number in it.
Font::Face* Font::FaceOf(std::uint32_t id) const {
    // Id 0x20041 means font 2, glyph 0x41. Id 0, which ShapeRun gives to glyphs that draw nothing,
    // has no face.
    std::size_t number = id >> 16;
    return number && number <= m_faces.size() ? m_faces[number - 1].get() : nullptr;
}

// The index of the first font in the chain that has the character, or -1. For bold text only the
// bold half is searched.
int Font::FaceFor(char32_t character, bool bold) {
    for (int i = 0; i < kChain; ++i) {
        const int number = bold ? i + kChain : i;
        Face& face = *m_faces[static_cast<std::size_t>(number)];
        if (face.source.isJapanese && !m_isJapanese) continue;
        if (face.source.isChinese && IsKorean(character)) continue;
        if (face.Find(character)) return number;
    }
    return -1;
}

void Font::SetJapanese(bool isJapanese) {
    if (m_isJapanese == isJapanese) return;
    m_isJapanese = isJapanese;
    // The remembered lines hold glyphs of the fonts chosen under the old setting. Boxes can stay,
    // as their ids name the font.
    for (Lines& all : m_lines) all.clear();
    m_remembered = 0;
}

// The result lies in the cache: a later call that empties it, here or in SetJapanese, ends the
// reference.
const std::vector<Font::Glyph>& Font::Shape(std::u32string_view text, bool bold) {
    Lines& lines = m_lines[bold];
    if (auto known = lines.find(text); known != lines.end()) return known->second;
    // Checked before the new line goes in, so the line about to be returned is not thrown away.
    // Everything goes at once, regular and bold.
    if (m_remembered > kMostRemembered) {
        for (Lines& all : m_lines) all.clear();
        m_remembered = 0;
    }
    std::vector<Glyph>& glyphs = lines[std::u32string(text)];
    // Replacements are made one for one, so positions in `shown` are also positions in `text`.
    std::u32string shown(text);
    std::ranges::replace(shown, U'\u00A0', U' ');  // keeps words on one line, and looks like any blank
    int face = -1;
    std::size_t from = 0;
    bool isUnknown = false;
    // A run ends where the font changes. Two Latin letters and a Thai one: at 0 the face goes from
    // -1 to 0 and the empty run is ignored, at 2 it becomes 1 and [0, 2) is shaped, and the call
    // behind the loop shapes [2, 3).
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (IsAttached(text[i]) || (i > 0 && text[i - 1] == kJoiner)) {
            // A mark behind an unknown letter would show up alone beside the replacement sign, so
            // it becomes a zero-width character.
            if (isUnknown) shown[i] = kNothing;
            if (face >= 0) continue;  // stays with the run
        }
        // Blanks stay in the current run, so that words of one font are shaped together. A blank
        // at the start has to find a font itself.
        if (face >= 0 && shown[i] == ' ') continue;
        int next = FaceFor(shown[i], bold);
        isUnknown = next < 0;
        // If no font has the replacement sign either, the face becomes -1 and ShapeRun leaves the
        // run out.
        if (isUnknown) next = FaceFor(shown[i] = kUnknown, bold);
        if (next == face) continue;
        ShapeRun(shown, from, i, face, glyphs);
        face = next;
        from = i;
    }
    ShapeRun(shown, from, text.size(), face, glyphs);
    // The extra one makes lines without glyphs count too, or they could pile up without limit.
    m_remembered += glyphs.size() + 1;
    return glyphs;
}

void Font::ShapeRun(std::u32string_view text, std::size_t from, std::size_t to, int face, std::vector<Glyph>& glyphs) {
    if (from == to || face < 0) return;
    static hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    // At this level marks are not merged into the cluster of their letter, so each cluster value
    // still points at a character of its own.
    hb_buffer_set_cluster_level(buffer, HB_BUFFER_CLUSTER_LEVEL_CHARACTERS);
    // Letters outside the run must not shape it: a text is cut at colours and fonts.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data() + from), static_cast<int>(to - from), 0, static_cast<int>(to - from));
    hb_buffer_guess_segment_properties(buffer);
    // Must follow the guess, which sets script and direction from the letters and might choose
    // right to left.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    // Without these ligatures "fi" stays two glyphs, one for each character.
    static const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                            {HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END}};
    Face& used = *m_faces[static_cast<std::size_t>(face)];
    hb_shape(used.Shaping(), buffer, features, std::size(features));

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    auto part = [&](hb_position_t units) { return static_cast<float>(units) * used.unit; };
    for (unsigned i = 0; i < count; ++i) {
        // Font 1 in m_faces with glyph 0x41 gives 2 << 16 | 0x41 = 0x20041. Counting fonts from 1
        // keeps 0 free for "draws nothing".
        std::uint32_t id = static_cast<std::uint32_t>(face + 1) << 16 | infos[i].codepoint;
        // A blank has an empty box and gets id 0 but keeps its advance. A glyph the font lacks
        // neither draws nor takes up room.
        bool draws = infos[i].codepoint && Box(id).width > 0;
        glyphs.push_back({draws ? id : 0,
                          static_cast<std::uint32_t>(from) + infos[i].cluster,
                          infos[i].codepoint ? part(places[i].x_advance) : 0,
                          {part(places[i].x_offset), part(places[i].y_offset)}});
    }
}

const Rect& Font::Box(std::uint32_t id) {
    // The new entry is an empty Rect, and it stays so for blanks and unknown ids, which are then
    // not measured again.
    auto [known, isNew] = m_boxes.try_emplace(id);
    Face* face = FaceOf(id);
    if (!isNew || !face) return known->second;
    hb_glyph_extents_t extents{};
    hb_font_get_glyph_extents(face->Shaping(), id & 0xFFFF, &extents);
    if (!extents.width || !extents.height) return known->second;
    auto part = [&](hb_position_t units) { return static_cast<float>(units) * face->unit; };
    // Draw spreads the thickening evenly, so half of it is added on each side.
    float edge = kSoftEdge + (face->source.thicken ? kThickening / 2 : 0);
    // HarfBuzz counts height downwards from the top, as a negative number. With 1000 units, a
    // bearing of 700 and a height of -700, the bottom lies at 0 - 1/12 and the box is 0.7 + 2/12
    // high.
    return known->second = {part(extents.x_bearing) - edge, part(extents.y_bearing + extents.height) - edge, part(extents.width) + 2 * edge,
                            part(-extents.height) + 2 * edge};
}

// Measures the character by itself, without shaping, in whole units: an advance of 0.6 at size 20
// gives 12. When no font has it, `info` is left as it was.
bool Font::GetCharacterInfo(char32_t character, float size, bool bold, CharacterInfo& info) {
    int number = FaceFor(character, bold);
    if (number < 0) return false;
    Face& face = *m_faces[static_cast<std::size_t>(number)];
    hb_codepoint_t glyph = face.Find(character);
    hb_glyph_extents_t extents{};
    hb_font_get_glyph_extents(face.Shaping(), glyph, &extents);
    auto units = [&](hb_position_t own) { return ToInteger<std::int32_t>(std::round(static_cast<float>(own) * face.unit * size)); };
    info = {units(hb_font_get_glyph_h_advance(face.Shaping(), glyph)), units(extents.x_bearing), units(extents.x_bearing + extents.width)};
    return true;
}

Font::Bitmap Font::Draw(std::uint32_t id, float pixelSize, float shift) {
    Face* face = FaceOf(id);
    FT_Face drawing = face ? face->Drawing() : nullptr;
    // The size is in 64ths of a point, and at 72 dots per inch a point is a pixel: 16 pixels are
    // passed as 1024.
    if (!drawing || FT_Set_Char_Size(drawing, 0, static_cast<FT_F26Dot6>(pixelSize * 64), 72, 72)) return {};
    // Light hinting sharpens the horizontal strokes and leaves all widths alone.
    if (FT_Load_Glyph(drawing, id & 0xFFFF, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return {};
    FT_GlyphSlot slot = drawing->glyph;
    // Thickening and shifting work on outlines, so other formats give an empty bitmap.
    if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return {};
    if (face->source.thicken) {
        auto strength = static_cast<FT_Pos>(pixelSize * kThickening * 64);
        // Emboldening grows the outline up and to the right, hence the move back by half. At 48
        // pixels the strength is 48 / 24 * 64 = 128, two pixels, and the glyph moves back by one.
        FT_Outline_Embolden(&slot->outline, strength);
        FT_Outline_Translate(&slot->outline, -strength / 2, -strength / 2);
    }
    // The shift is in pixels and may be a fraction: 0.25 becomes 16 of 64 parts. It has to come
    // before rendering, which fixes the pixels.
    FT_Outline_Translate(&slot->outline, static_cast<FT_Pos>(shift * 64), 0);
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return {};
    const FT_Bitmap& drawn = slot->bitmap;
    Bitmap bitmap{static_cast<int>(drawn.width), static_cast<int>(drawn.rows), slot->bitmap_left, slot->bitmap_top, {}};
    // FreeType's rows may be padded, so `pitch` leads from row to row while only `width` bytes are
    // copied. The coverage ends up tightly packed, width * rows bytes.
    for (unsigned row = 0; row < drawn.rows; ++row) {
        const unsigned char* line = drawn.buffer + static_cast<std::ptrdiff_t>(row) * drawn.pitch;
        bitmap.coverage.insert(bitmap.coverage.end(), line, line + drawn.width);
    }
    return bitmap;
}

}  // namespace engine
