/*
 * Tables of inputs and results for DStringUtil: lengths, conversions, checks, splitting, number
 * parsing and picture addresses. The functions take UTF-8 text, so much of this turns on how
 * characters of several bytes are counted. Two measures exist side by side, GetStringLength and
 * GetStringRoom, and they differ even for plain characters such as "?".
 */
#include "Support.h"
#include "core/DFileUtil.h"
#include "core/DStringUtil.h"

TEST(DStringUtil, MeasuresAndConverts) {
    std::string text = "a\xF0\x9F\x90\xBA狼";
    // The letter counts 1, the emoji 4 as two UTF-16 units of 2 each, and the last character 2.
    EXPECT_EQ(DStringUtil::GetStringLength(text), 7);
    EXPECT_TRUE(DStringUtil::RemoveSurrogate(text));
    EXPECT_EQ(text, "a狼");
    EXPECT_FALSE(DStringUtil::RemoveSurrogate(text));
    // The question mark counts 2 here, so the sum is 3 + 2 + 2 + 2.
    EXPECT_EQ(DStringUtil::GetStringLength("abc狼人?"), 9);
    // The characters covered by matches are counted, not the matches: two matches of two
    // characters.
    EXPECT_EQ(DStringUtil::GetStringSearchCount("狼人狼人x", "狼人"), 4);
    // The length 6 is given because the text contains a zero byte, which would otherwise end it.
    // The literal is split so that the "a" is not read as part of the hex escape. The zero byte is
    // removed along with the mark.
    EXPECT_EQ(DStringUtil::RemoveBom(std::string("\xEF\xBB\xBF"
                                                 "a\0b",
                                                 6)),
              "ab");
    EXPECT_EQ(DStringUtil::HideMidFourPhoneNum("13812345678"), "138****5678");
    // An empty text and a lone minus pass as integers, so callers needing a number must check
    // further. IsPositiveInteger refuses the empty text and accepts ASCII digits alone.
    EXPECT_TRUE(DStringUtil::IsInteger("") && DStringUtil::IsInteger("-") && DStringUtil::IsInteger('7') && !DStringUtil::IsInteger("1.0"));
    EXPECT_TRUE(DStringUtil::IsPositiveInteger("007") && !DStringUtil::IsPositiveInteger("") && !DStringUtil::IsPositiveInteger("٣"));
    // Each character of the second argument is a separator by itself. The third argument drops the
    // empty pieces.
    EXPECT_EQ(DStringUtil::Split("a b,,c", " ,"), (std::vector<std::string>{"a", "b", "", "c"}));
    EXPECT_EQ(DStringUtil::Split("a b,,c", " ,", true), (std::vector<std::string>{"a", "b", "c"}));
}

TEST(DStringUtil, NamesAreAsLongAsTheRoomTheyTake) {
    // Wide characters take 2 and narrow ones 1, including half-width katakana. Combining marks
    // take none, so both spellings of the Vietnamese name give 6. An invalid byte counts as 1.
    const std::pair<std::string_view, std::int32_t> names[] = {
        {"", 0},       {"Bob?", 4},   {"Екатерина", 9},          {"카트린", 6}, {"カトリーヌ", 10}, {"叶卡捷琳娜", 10}, {"ｶﾄﾘﾇ", 4},
        {"แคทรียา", 6}, {"Nguyễn", 6}, {"Nguye\u0302\u0303n", 6}, {"🐺", 2},     {"\xFF", 1},
    };
    for (const auto& [name, room] : names) EXPECT_EQ(DStringUtil::GetStringRoom(name), room) << name;
}

TEST(DStringUtil, AtoiStopsAtTheBorders) {
    // Values outside the range stop at its ends. Leading spaces are skipped but a tab is not, and
    // one sign is accepted. The lowest value is written as a subtraction because 2147483648 does
    // not fit an int.
    struct {
        const char* text;
        std::int32_t value;
    } cases[] = {
        {"  -42abc", -42},
        {"99999999999", 2147483647},
        {"-99999999999", -2147483647 - 1},
        {"2147483647", 2147483647},
        {"-2147483648", -2147483647 - 1},
        {"x1", 0},
        {"   ", 0},
        {"\t1", 0},
        {"+5", 5},
        {"-+5", 0},
    };
    for (auto& one : cases) EXPECT_EQ(DStringUtil::Atoi(one.text), one.value) << one.text;
}

TEST(DStringUtil, SpreadsPicturesOverFolders) {
    // Two groups of three hex digits choose the folders, each divided by 4: fff is 4095 and gives
    // 1023, 004 gives 1.
    EXPECT_EQ(DStringUtil::ConvertImagePath("fff004abc", "http://x"), "http://x/1023/1/fff004abc");
    // Names that are too short or do not begin with six hex digits give an empty address, so path
    // pieces such as ".." never get into one.
    for (std::string name : {"fff00", "ggg004", "ff-004", "../../etc"}) EXPECT_EQ(DStringUtil::ConvertImagePath(name, "http://x"), "") << name;
    EXPECT_EQ(DStringUtil::ConvertImagePath("fff004", ""), "");
}
