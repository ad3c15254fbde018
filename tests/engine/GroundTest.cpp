/*
 * Checks the small helpers for text, numbers, patterns, random values and checksums that need no
 * window and no files. Each test feeds literal input to free functions or a Pattern and compares
 * the exact result, with weight on borders: overflow, broken bytes, empty input and ties in
 * rounding. Bad input mostly comes back unchanged, as zero, as nullopt or as no match, so callers
 * need no exception handling for it. The random tests share one generator, which SeedRandom
 * resets.
 */
#include <set>

#include "Support.h"
#include "engine/Format.h"
#include "engine/Md5.h"
#include "engine/Number.h"
#include "engine/Pattern.h"
#include "engine/Random.h"
#include "engine/Text.h"

using namespace engine;

namespace {
enum class Colour { Red, Blue };
// The parameter serves to choose the overload for this enum. The names must stand in the order of
// the enumerators, since Blue, with value 1, has to give "Blue".
constexpr std::array<std::string_view, 2> EnumNames(Colour) { return {"Red", "Blue"}; }
}  // namespace

TEST(Format, FillsInAnyOrderAndLeavesWhatDoesNotFit) {
    EXPECT_EQ(Format("{2}X{0}X{1}", 1, "b", 12.5f), "12.5X1Xb");
    EXPECT_EQ(Format("{0} {1} {2}", Colour::Blue, true, std::uint64_t{18446744073709551615u}), "Blue True 18446744073709551615");
    // Doubled braces stand for single ones, and a float is written in its short form, not as
    // 0.10000000149.
    EXPECT_EQ(Format("{{{0}}}", 0.1f), "{0.1}");
    // One misfit, such as a missing argument, an open brace or a huge width, makes Format return
    // the whole text as it came.
    for (std::string text : {"{1}", "{", "a}", "{0:9999999999}", "{0,99999999}", "{-1}", "{}", "{0", "{99999999999999999999}"})
        EXPECT_EQ(Format(text, "x"), text);
    EXPECT_EQ(Format("lambda()#1}"), "lambda()#1}");
    EXPECT_EQ(TryFormat("{1}", std::vector<std::string>{"x"}), std::nullopt);
    std::string many;
    for (int i = 0; i < 10000; ++i) many += "{0}";
    // Filled in, this would be 10000 times 100000 characters, a billion, so the text comes back
    // unfilled.
    EXPECT_EQ(Format(many, std::string(100000, 'x')), many);
}

TEST(Text, CountsInSixteenBitUnits) {
    const std::string wolf = "\xF0\x9F\x90\xBA";
    // The letters a and 狼 take one unit each, the wolf outside the basic plane takes two: 4 in
    // all.
    EXPECT_EQ(Length16("a狼" + wolf), 4u);
    // Two units would cut the wolf's pair in half, so the cut moves back to the a.
    EXPECT_EQ(First16("a" + wolf + "b", 2), "a");
    EXPECT_EQ(First16("a" + wolf + "b", 3), "a" + wolf);
    EXPECT_EQ(First16("มีปี่", 4), "มี");  // the second letter has two marks
    EXPECT_EQ(First16("มีปี่", 5), "มีปี่");
    EXPECT_EQ(Utf8(Utf16("a狼" + wolf)), "a狼" + wolf);
    EXPECT_EQ(Utf8(std::u16string(1, 0xD83D)), "\xEF\xBF\xBD");
    // Broken, overlong and torn bytes, and an encoded half of a pair: each byte counts as one sign.
    EXPECT_EQ(Length16("\xFF\xC0\x80\xE7\x8B"), 5u);
    EXPECT_EQ(Length16("\xED\xA0\x80"), 3u);
    // These are sums of the form h * 31 + unit in 32 bits: "he" gives 104 * 31 + 101 = 3325. The
    // second word lands on the smallest integer, so overflow has to wrap around.
    EXPECT_EQ(TextHash("hello"), 99162322);
    EXPECT_EQ(TextHash("polygenelubricants"), std::numeric_limits<std::int32_t>::min());
}

TEST(Text, SplitsAndCompares) {
    // The literal is split after the byte order mark because a hex escape swallows every hex digit
    // that follows, and "a" is one.
    EXPECT_EQ(Lines("\xEF\xBB\xBF"
                    "a\r\nb\rc\n\nd"),
              (std::vector<std::string>{"a", "b", "c"}));
    EXPECT_EQ(Split("1,,2,", ","), (std::vector<std::string>{"1", "", "2", ""}));
    // What was put in is not searched again, otherwise this would not end.
    EXPECT_EQ(ReplaceAll("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(Trim(" \t a b\n"), "a b");
    EXPECT_LT(CompareNames("a", "B"), 0);
    // Case decides only between names that are otherwise equal, and then the small letter comes
    // first.
    EXPECT_LT(CompareNames("b", "B"), 0);
    EXPECT_LT(CompareNames("B", "c"), 0);
}

TEST(Pattern, FindsAndReplaces) {
    EXPECT_EQ(Pattern(R"((\d{3})\d{4}(\d{4}))").Replace("call 13812345678 or 13900001111", "$1****$2"), "call 138****5678 or 139****1111");
    Pattern link(R"(<cid=([0-9]*)>(.*?)</cid>)");
    // The dot does not match a line break, so the second link stays as it is.
    EXPECT_EQ(link.Replace("<cid=7>x</cid> <cid=8>a\nb</cid>", [](const Pattern::Groups& g) { return std::string(g[1]) + ":" + std::string(g[2]); }),
              "7:x <cid=8>a\nb</cid>");
    EXPECT_EQ((*Pattern(R"((a)|(b))").Find("xb"))[1], "");
    // An empty match counts too, even directly behind the x: before a, for x, before b and at the
    // end make four dashes.
    EXPECT_EQ(Pattern("x*").Replace("axb", "-"), "-a--b-");
    std::string hostile(1 << 20, '<');
    EXPECT_FALSE(Pattern(R"((?s)<a href=([^>\n\s]+)>(.*?)(</a>))").Matches(hostile));
    test::ExpectLog("pattern \"(\"");
    EXPECT_FALSE(Pattern("(").Matches("("));
}

TEST(Number, ReadsAndRounds) {
    std::uint8_t small = 7;
    EXPECT_FALSE(ReadNumber("256", small));
    EXPECT_FALSE(ReadNumber("-1", small));
    EXPECT_FALSE(ReadNumber("1x", small));
    EXPECT_FALSE(ReadNumber("", small));
    // None of the four refused texts may have touched the variable.
    EXPECT_EQ(small, 7);
    EXPECT_EQ(NumberOrZero<std::int64_t>(" +9223372036854775807 "), 9223372036854775807);
    EXPECT_EQ(NumberOrZero<int>("+-5"), 0);
    EXPECT_EQ(NumberOrZero<float>("1.5"), 1.5f);
    EXPECT_EQ(RoundHalfEven(2.5), 2);
    EXPECT_EQ(RoundHalfEven(-3.5), -4);
    // Trailing zeros are dropped, a tie goes away from zero here, unlike in RoundHalfEven, and a
    // result of zero loses its minus sign.
    EXPECT_EQ(RoundedText(2.50, 2), "2.5");
    EXPECT_EQ(RoundedText(-0.125, 2), "-0.13");
    EXPECT_EQ(RoundedText(-0.001, 2), "0");
}

TEST(Random, StaysInsideItsBordersAndRepeatsWhenSeeded) {
    SeedRandom(5);
    std::vector<int> first, second;
    for (int i = 0; i < 100; ++i) first.push_back(RandomInt(-1, 2));
    SeedRandom(5);
    for (int i = 0; i < 100; ++i) second.push_back(RandomInt(-1, 2));
    EXPECT_EQ(first, second);
    // The upper border 2 is left out; with equal borders, as below, the result is that number.
    EXPECT_EQ(std::set<int>(first.begin(), first.end()), (std::set<int>{-1, 0, 1}));
    EXPECT_EQ(RandomInt(3, 3), 3);
    for (int i = 0; i < 100; ++i) EXPECT_THAT(RandomFloat(0.1f, 0.3f), testing::AllOf(testing::Ge(0.1f), testing::Le(0.3f)));
    EXPECT_THAT(NewGuid(), testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    EXPECT_NE(NewGuid(), NewGuid());
}

TEST(Md5, MatchesKnownSums) {
    EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
    // 80 bytes do not fit into one 64-byte block of MD5, so this covers the step from block to
    // block.
    EXPECT_EQ(Md5("12345678901234567890123456789012345678901234567890123456789012345678901234567890"), "57edf4a22be3c955ac49da2e2107b67a");
}
