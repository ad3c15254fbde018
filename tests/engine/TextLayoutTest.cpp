/*
 * Tests how text is laid out in a rectangle: which glyphs are chosen, where lines break, how the
 * text is coloured, placed, shrunk and cut. LayOut builds a layout, and Lines turns it back into
 * pieces of the source text for comparing. Much rests on one rule: character i owns the four
 * vertices from 4 * i on, and a glyph of 0 there means that nothing is drawn. Font is one shared
 * object, so a test that switches it has to switch it back.
 */
#include "engine/TextLayout.h"

#include <cmath>

#include "Support.h"
#include "engine/Font.h"
#include "engine/Random.h"

using namespace engine;

namespace {

constexpr float kEndless = std::numeric_limits<float>::infinity();

TextLayout LayOut(std::string_view text, TextStyle style = {}, Rect area = {0, 0, 400, 200}) {
    TextLayout layout;
    layout.Build(text, style, area);
    return layout;
}

// The text of each line.
std::vector<std::string> Lines(std::string_view text, const TextLayout& layout) {
    std::vector<std::string> lines;
    for (std::size_t i = 0; i < layout.Lines().size(); ++i) {
        // Gives the end of the text for an index past the last character. That makes the empty
        // line after "ends\n" come out as "".
        auto byteOf = [&](std::size_t character) { return character < layout.Characters().size() ? layout.Characters()[character].byte : text.size(); };
        std::size_t from = byteOf(layout.Lines()[i].first);
        // A line reaches to the start of the next, so line breaks, spaces and tags at its end stay
        // with it.
        std::size_t to = i + 1 < layout.Lines().size() ? byteOf(layout.Lines()[i + 1].first) : text.size();
        lines.emplace_back(text.substr(from, to - from));
    }
    return lines;
}

}  // namespace

TEST(TextLayout, ShowsAllNineLanguages) {
    for (bool bold : {false, true})
        for (std::string_view text : {"The village sleeps", "天黑请闭眼【狼人】", "天黑請閉眼", "むらびと、カタカナ、村人", "마을 사람들", "หมู่บ้านยามค่ำ น้ำ",
                                      "Деревня спит", "Ngôi làng đang ngủ", "Desa sedang tidur"}) {
            TextStyle style;
            style.bold = bold;
            TextLayout layout = LayOut(text, style);
            ASSERT_FALSE(layout.Characters().empty());
            for (std::size_t i = 0; i < layout.Characters().size(); ++i) {
                std::string_view rest = text.substr(layout.Characters()[i].byte);
                // Spaces draw nothing, so they are left out. Marks above or below a letter need a
                // glyph like any other character.
                if (rest[0] != ' ') EXPECT_NE(0u, layout.Quads().vertices[4 * i].glyph) << text << ": " << rest;
            }
        }
}

// The Chinese font has a few Korean syllables of its own, wider than the others.
TEST(TextLayout, DrawsAllKoreanFromOneFont) {
    Font::CharacterInfo first, second;
    for (const bool bold : {false, true}) {
        ASSERT_TRUE(Font::Instance().GetCharacterInfo(U'가', 100, bold, first) && Font::Instance().GetCharacterInfo(U'나', 100, bold, second));
        // Syllables have one common width within a font, so unequal advances would show that two
        // fonts are mixed.
        EXPECT_EQ(first.advance, second.advance);
    }
}

TEST(TextLayout, ShowsOneSignForWhatNoFontHas) {
    auto signs = [](std::string_view text) {
        std::vector<std::uint32_t> glyphs;
        const TextLayout layout = LayOut(text);
        // The four vertices of a character carry the same glyph and count once, as do equal
        // neighbours. Characters that draw nothing are skipped.
        for (const Vertex& vertex : layout.Quads().vertices)
            if (vertex.glyph && (glyphs.empty() || glyphs.back() != vertex.glyph)) glyphs.push_back(vertex.glyph);
        return glyphs;
    };
    const std::vector<std::uint32_t> unknown = signs("\U0001F600");
    ASSERT_EQ(unknown.size(), 1u);
    // Signs made of several code points, with a skin tone or joined by U+200D. Their further parts
    // must not bring in another glyph.
    for (std::string_view one : {"\U0001F43A", "\U0001F44D\U0001F3FD", "\U0001F468\u200D\U0001F33E", "\u2764\uFE0F\u200D\U0001F525"})
        EXPECT_EQ(signs(one), unknown) << one;
    EXPECT_EQ(signs("a\U0001F600b").size(), 3u);
}

TEST(TextLayout, GivesChineseCharactersTheirJapaneseFormsInJapanese) {
    auto glyphOf = [](std::string_view text) { return LayOut(text).Quads().vertices[0].glyph; };
    const std::uint32_t chinese = glyphOf("直"), latin = glyphOf("a"), korean = glyphOf("마");
    // Holds for the whole program, hence the switch back at the end, which must also restore the
    // earlier form.
    Font::Instance().SetJapanese(true);
    EXPECT_NE(glyphOf("直"), chinese);
    EXPECT_EQ(glyphOf("a"), latin);
    EXPECT_EQ(glyphOf("마"), korean);
    // This character isn't used in Japanese, so it has to be found elsewhere rather than be left
    // blank.
    EXPECT_TRUE(glyphOf("们")) << "a Chinese friend's name";
    Font::Instance().SetJapanese(false);
    EXPECT_EQ(glyphOf("直"), chinese);
}

TEST(TextLayout, BreaksLinesWhereReadersExpectIt) {
    struct Case {
        const char* text;
        // In letter heights: at size 10, a width of 5.2 becomes 52 units and holds five Chinese
        // characters.
        float width;
        // Closing marks may not begin a line and opening ones may not end it. In "天黑请闭眼。狼人" five
        // characters would fit, but then "。" would lead the next line, so "眼" goes down with it. A
        // no-break space holds its neighbours together, and a word is torn only if it is wider
        // than the line.
        std::vector<std::string> lines;
    } cases[] = {
        {"one two three", 5, {"one two ", "three"}},
        {"one\ntwo", 50, {"one\n", "two"}},
        {"ends\n", 50, {"ends\n", ""}},
        {"unbreakable", 3, {"unbre", "akabl", "e"}},
        {"天黑请闭眼。狼人", 5.2f, {"天黑请闭", "眼。狼人"}},
        {"昨晚（平安夜）", 3.2f, {"昨晚", "（平安", "夜）"}},
        {"마을 사람들", 4, {"마을 ", "사람들"}},
        {"한글은 2자로", 4.2f, {"한글은 ", "2자로"}},
        {"หมู่บ้านเงียบสงบ", 4.5f, {"หมู่บ้าน", "เงียบสงบ"}},
        {"มีคนถูกน็อก", 4.5f, {"มีคนถูก", "น็อก"}},
        {"待ってください。", 7.2f, {"待ってくださ", "い。"}},
        {"「ショップ」へ", 4.2f, {"「ショッ", "プ」へ"}},
        {"and so on...", 5, {"and so ", "on..."}},
        {"Light the circle\u00a0(0/1)", 9, {"Light the ", "circle\u00a0(0/1)"}},
        {"หมู่บ้านเงียบ\u00A0(3)", 5.2f, {"หมู่บ้าน", "เงียบ\u00A0(3)"}},
        {"<color=#FF0000>one</color> two", 2.5f, {"<color=#FF0000>one</color> ", "two"}},
    };
    for (const Case& c : cases) {
        TextStyle style;
        style.size = 10;
        EXPECT_EQ(c.lines, Lines(c.text, LayOut(c.text, style, {0, 0, c.width * 10, 100}))) << c.text;
    }
}

TEST(TextLayout, FitsIntoTheSizeItAskedFor) {
    for (std::string_view text : {"Report", "a b c d e f g", "12:45", "มืดแล้ว", "天黑请闭眼"})
        for (float size : {18.0f, 22.0f, 33.3f}) {
            TextStyle style;
            style.size = size;
            // With no limit on the width, the text wants one line. A rectangle of just that size
            // must then hold it, without rounding pushing the last word down; 33.3 is there for
            // such rounding.
            Vec2 wanted = TextLayout::Preferred(text, style, kEndless);
            EXPECT_EQ(1u, LayOut(text, style, {0, 0, wanted.x, wanted.y}).Lines().size()) << text;
            EXPECT_EQ(wanted, TextLayout::Preferred(text, style, wanted.x)) << text;
            // At six tenths of the width the text has to break and therefore needs more height.
            EXPECT_GT(TextLayout::Preferred(text, style, wanted.x * 0.6f).y, wanted.y) << text;
        }
}

TEST(TextLayout, OnlyColorTagsAreMarkup) {
    // The colours nest: "#FF000080" is opened, then the empty "#", and each closing tag returns to
    // the colour before. The third closing tag has nothing left to close, and "red" has no "#", so
    // both are shown as plain text, as is "<b>".
    std::string_view text = "<b>a<color=#FF000080>b<color=#>c</color>d</color></color><color=red>";
    TextStyle style;
    style.color = {0, 1, 0, 1};
    TextLayout layout = LayOut(text, style);
    // Finds the character at a byte of the text and returns the first of its four vertices.
    auto at = [&](std::string_view piece) { return layout.Quads().vertices[4 * layout.CharacterAt(text.find(piece))]; };
    EXPECT_NE(0u, at("<b>").glyph);
    EXPECT_EQ(Color32(0, 255, 0), at("a").color);
    EXPECT_EQ(0u, at("<color=#FF").glyph);
    EXPECT_EQ(Color32(255, 0, 0, 128), at("b<").color);
    // The empty colour goes back to the style's own green. After its closing tag, "d" is half
    // transparent red again.
    EXPECT_EQ(Color32(0, 255, 0), at("c<").color);
    EXPECT_EQ(Color32(255, 0, 0, 128), at("d<").color);
    EXPECT_NE(0u, at("</color><color=red>").glyph) << "closes nothing";
    EXPECT_NE(0u, at("<color=red>").glyph);
    // Tags stay among the characters, so that indices still match the text, but take up no room.
    EXPECT_EQ(0, layout.Characters()[layout.CharacterAt(text.find("<color=#FF"))].width);
}

TEST(TextLayout, PlacesLinesInTheRectangle) {
    TextStyle style;
    style.size = 20;
    const Rect area{-100, -50, 200, 100};
    const float height = Font::kLineHeight * 20, width = TextLayout::Preferred("abc", style).x;
    for (int i = 0; i < 9; ++i) {
        // The nine anchors run row by row from the upper left: i % 3 is the column and i / 3 the
        // row. Anchor 4 has half the spare room on each side.
        style.anchor = static_cast<TextAnchor>(i);
        TextLayout layout = LayOut("abc", style, area);
        EXPECT_NEAR(-100 + (200 - width) * static_cast<float>(i % 3) / 2, layout.Characters()[0].x, 0.01f);
        // y grows upwards, so the rectangle's upper edge is at -50 + 100 = 50 and lower rows
        // subtract from it.
        EXPECT_NEAR(50 - (100 - height) * static_cast<float>(i / 3) / 2, layout.Lines()[0].top, 0.01f);
    }
}

TEST(TextLayout, ShrinksAndCutsWhatDoesNotFit) {
    TextStyle style;
    style.bestFit = true;
    TextLayout layout = LayOut("three words here", style, {0, 0, 100, 60});
    EXPECT_GE(layout.Size(), 10);
    EXPECT_LT(layout.Size(), 40);
    // The lines at the size chosen must fit into the height of 60, with a little left for
    // rounding.
    EXPECT_LE(static_cast<float>(layout.Lines().size()) * Font::kLineHeight * layout.Size(), 60.1f);
    // With room to spare, the letters grow to the upper limit.
    EXPECT_EQ(40, LayOut("I", style).Size());
    style.wrap = true;
    EXPECT_EQ(1u, LayOut("Wilhelmina", style, {0, 0, 150, 200}).Lines().size()) << "torn, though smaller letters fit";
    // At a width of 20 even the smallest letters don't hold the word in one line, so it is torn
    // after all.
    EXPECT_LT(1u, LayOut("Wilhelmina", style, {0, 0, 20, 200}).Lines().size());

    style = {};
    style.clip = true;
    EXPECT_EQ(2u, LayOut("1\n2\n3\n4", style, {0, 0, 100, 70}).Lines().size());
    // The first line stays even where the rectangle is lower than one line.
    EXPECT_EQ(1u, LayOut("1\n2", style, {0, 0, 100, 5}).Lines().size());
}

TEST(TextLayout, SurvivesAnyBytes) {
    // A fixed seed gives the same texts in each run, so a failure can be repeated.
    SeedRandom(7);
    const std::string_view pieces[] = {"<color=#", "</color>", ">", "\xE0\xB8\xB3", "\xE0\xB9\x89", "\xF0\x9F\x98\x80", "\n", " ", "\xED\xA0\x80"};
    TextStyle style;
    for (int round = 0; round < 300; ++round) {
        std::string text;
        for (int i = 0; i < 60; ++i) {
            // The upper bound is excluded: 0 to 2 comes out, and about one time in three a piece
            // is taken. The pieces bring tags, combining marks and broken UTF-8 that single random
            // bytes would seldom form.
            if (RandomInt(0, 3)) text += static_cast<char>(RandomInt(0, 256));
            else text += pieces[RandomInt(0, static_cast<std::int32_t>(std::size(pieces)))];
        }
        style.bestFit = round % 2;
        TextLayout layout = LayOut(text, style, {0, 0, static_cast<float>(round), 50});
        for (const Vertex& vertex : layout.Quads().vertices) ASSERT_TRUE(std::isfinite(vertex.position.x) && std::isfinite(vertex.position.y));
    }
    // A million letters must not make a million quads: the layout stops at 131,072 vertices or
    // fewer.
    EXPECT_GE(16'384u * 8, LayOut(std::string(1 << 20, 'W')).Quads().vertices.size());
    // Only has to return; there is no sensible result to compare.
    LayOut("text", style, {0, 0, std::nanf(""), -kEndless});
}

TEST(Font, KnowsCharactersWithoutALayout) {
    Font::CharacterInfo narrow{}, wide{};
    ASSERT_TRUE(Font::Instance().GetCharacterInfo('i', 30, false, narrow));
    ASSERT_TRUE(Font::Instance().GetCharacterInfo(U'村', 30, false, wide));
    EXPECT_EQ(8, narrow.advance);
    // A Chinese character is as wide as the size asked for, a narrow Latin letter much less.
    EXPECT_EQ(30, wide.advance);
    EXPECT_GT(wide.maxX, wide.minX);
    // Here a character that the fonts lack is reported with false, whereas a layout shows a sign
    // in its place.
    EXPECT_FALSE(Font::Instance().GetCharacterInfo(0x1F600, 30, false, wide));
}
