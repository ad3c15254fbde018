/*
 * Checks the texts shown to players: table entries with arguments, server errors, numbers in
 * words, and durations and dates. The fixture serves a small TextConfig table, and TimeUtil's
 * formats take their wording from it as well. The later tests turn to the clock itself, where
 * SetServerTime fixes a moment and engine::Clock carries it on. Time is advanced by hand, so exact
 * seconds can be compared.
 */
#include <cstdlib>

#include "Support.h"
#include "Tables.h"
#include "core/BaseConfigInfo.h"
#include "core/DLogger.h"
#include "core/LogHandlers.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Clock.h"
#include "protocol/Shared.h"

namespace {

constexpr std::int64_t kNoon = 1'709'640'000;  // 2024-03-05 12:00 UTC

struct TextTest : testing::Test {
    TextTest() {
        DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
        DLogger::SetLevel(31);
        // ArgNum is the number of arguments a caller must supply, and GetText compares it with
        // what it was given. Row 3 ends in an unclosed brace on purpose, so that it cannot be used
        // as a format.
        test::ServeTable("TextConfig", {"ID", "ArgNum", "Content"},
                         {
                             {"1", "2", "{1} sold <cid=3>gold</cid> to {0}"},
                             {"2", "0", "Full <cid=1>a</cid>"},
                             {"3", "1", "No {0} left {"},
                             {"20010027", "1", "{0}万"},
                             {"20010030", "0", "零"},
                             {"20010031", "0", "一"},
                             {"20010032", "0", "二"},
                             {"20010034", "0", "四"},
                             {"20010035", "0", "五"},
                             {"20010040", "0", "十"},
                             {"20010041", "2", "{0}h {1}m"},
                             {"20010044", "4", "{0}d {1}:{2}:{3}"},
                             {"20010045", "3", "{0}d {1}:{2}"},
                             {"20010059", "4", "{0}天{1}时{2}分{3}秒"},
                             {"20010075", "0", "Online "},
                             {"20060001", "0", "just now"},
                             {"20060002", "1", "{0} min ago"},
                             {"20060003", "2", "{0} h {1} min ago"},
                             {"20060004", "1", "{0} days ago"},
                             {"20060005", "1", "{0} h ago"},
                         });
    }
    static const TextConfigMgr& Texts() { return TextConfigMgr::Instance(); }
};

TEST_F(TextTest, FillsTheArgumentsThatTheTextWants) {
    EXPECT_EQ(Texts().GetText(2), "Full a");
    // Placeholders are filled by number, not by position, so {1} at the front takes the 7. The cid
    // tags are removed on the way.
    EXPECT_EQ(Texts().GetText(1, "Ann", 7), "7 sold gold to Ann");
    EXPECT_EQ(Texts().GetText(99999999), "id:99999999");
    EXPECT_EQ(Texts().GetText(99999999, 1), "id:99999999");
    EXPECT_EQ(Texts().GetText(3, "wolf"), "No {0} left {") << "a text that is no format is shown as it is";
    // With too few arguments the mismatch is logged and the placeholders stay unfilled, though the
    // tags are still removed.
    test::ExpectLog("invalid string arg num, strId[1] config num[2] input num[1]");
    EXPECT_EQ(Texts().GetText(1, "Ann"), "{1} sold gold to {0}");
}

TEST_F(TextTest, TellsWhatTheServerRefused) {
    // The first parameter is itself "{0}", to show that filled-in text is not searched for
    // placeholders again.
    net::ProtoResult result{.Ret = 0, .ParamCnt = 1, .Params = {"{0}", "Bob"}};
    EXPECT_EQ(Texts().GetText(result), "");
    result.Ret = 5;
    EXPECT_EQ(Texts().GetText(result), "Error msg not in textConf, id:5");
    result.Ret = 1;
    result.ParamCnt = 2;
    // Ret picks the text and 0 means there is nothing to tell. Unlike the calls with direct
    // arguments, this way keeps the cid tags.
    EXPECT_EQ(Texts().GetText(result), "Bob sold <cid=3>gold</cid> to {0}");
    test::ExpectLog("invalid text [1] param count[2] server res param count[1]");
    // ParamCnt decides, not the entries present in Params: "Bob" is still there, but the count of
    // 1 does not match the 2 in the table.
    result.ParamCnt = 1;
    EXPECT_EQ(Texts().GetText(result), "{1} sold <cid=3>gold</cid> to {0}");
}

TEST_F(TextTest, WritesNumbersAsWords) {
    EXPECT_EQ(Texts().NumberToChinese(0), "零");
    EXPECT_EQ(Texts().NumberToChinese(10), "十");
    // Ten is written without a leading one, so 15 is ten-five, while 20 does get its two.
    EXPECT_EQ(Texts().NumberToChinese(15), "十五");
    EXPECT_EQ(Texts().NumberToChinese(20), "二十");
    EXPECT_EQ(Texts().NumToChineseLikeYear(2024), "二零二四");
    // 100000 is still written out in full. 123456 becomes 12 ten-thousands with the rest dropped,
    // and the INDO form drops the same rest, giving 120K and not 123K.
    EXPECT_EQ(Texts().GetThousandFormatStr(100000), "100000");
    EXPECT_EQ(Texts().GetThousandFormatStr(123456), "12万");
    BaseConfigInfo::LocalAreaType = LocalAreaType::INDO;
    EXPECT_EQ(Texts().GetThousandFormatStr(123456), "120K");
}

TEST_F(TextTest, ShowsTimes) {
    using enum FormatTimeType;
    // 3725 s is 1 h 2 min 5 s, or 62 min 5 s where hours are not shown. 90061 s is one day, one
    // hour, one minute and one second: HourMinSecType leaves the day out, while ChineseHourMinType
    // counts it into 25 hours. SecMillType shows hundredths, cut and not rounded, so 1.2345 gives
    // 23.
    struct {
        double time;
        FormatTimeType type;
        const char* text;
    } cases[] = {
        {3725, HourMinSecType, "01 : 02 : 05"},
        {90061, HourMinSecType, "01 : 01 : 01"},
        {3725, HourMinType, "01 : 02"},
        {3725, MinSecType, "62 : 05"},
        {1.2345, SecMillType, "01 : 23"},
        {90061, DayHourMinType, "1d 01:01"},
        {90061, DayHourMinSecType, "1d 01:01:01"},
        {90061, ChineseHourMinType, "25h 01m"},
        {90061, ChineseDayHourMinSecType, "1天01时01分01秒"},
    };
    for (auto& c : cases) EXPECT_EQ(TimeUtil::GetFormatTime(c.time, c.type), c.text);
    // Exactly one hour is still shown in minutes; the hours appear one second later.
    EXPECT_EQ(TimeUtil::GetFormatTimeAuto(3600), "60 : 00");
    EXPECT_EQ(TimeUtil::GetFormatTimeAuto(3601), "01 : 00 : 01");

    // The offset moves noon UTC to 20:00, which is why the hour below reads as twenty.
    TimeUtil::ServerTimeGreenwich = 8 * 3600;
    DateFormatParam date{.mask = 6, .strMonth = "-"};
    EXPECT_EQ(TimeUtil::GetDateFormat(kNoon, date), "03-05");
    // Mask 13 selects year, day and hour. The year is written digit by digit and the day as a
    // number, with no unit after it because strDay is not set.
    date = {.mask = 13, .strYear = "年", .strHour = "时", .numToChinese = true};
    EXPECT_EQ(TimeUtil::GetDateFormat(kNoon, date), "二零二四年五二十时");

    TimeUtil::SetServerTime(kNoon, 0);
    // Spans are rounded down: 119 s is 1 minute and 7500 s is 2 h 5 min, of which the shorter form
    // keeps the hours. Anything long ago stops at 7 days.
    struct {
        std::uint32_t ago;
        const char *text, *shorter;
    } spans[] = {
        {59, "just now", "just now"},        {119, "1 min ago", "1 min ago"},          {7500, "2 h 5 min ago", "2 h ago"},
        {86400, "1 days ago", "1 days ago"}, {30 * 86400, "7 days ago", "7 days ago"}, {0xFFFFFFFF, "just now", "just now"},  // a second from now
    };
    for (auto& c : spans) {
        // The subtraction is unsigned and wraps, so subtracting 0xFFFFFFFF adds one second. A time
        // in the future is shown as "just now".
        EXPECT_EQ(TimeUtil::GetSpanTimeFormat(static_cast<std::uint32_t>(kNoon) - c.ago), c.text);
        EXPECT_EQ(TimeUtil::GetRecentTimeString(static_cast<std::uint32_t>(kNoon) - c.ago), std::string("Online ") + c.shorter);
    }
}

TEST(TimeUtil, TheServersClockGoesOn) {
    engine::Clock::Advance(10);
    EXPECT_EQ(TimeUtil::GetServerSeconds(), static_cast<std::int32_t>(engine::Clock::RealtimeSinceStartup())) << "before the server has told its time";
    TimeUtil::SetServerTime(kNoon, 8 * 3600);
    engine::Clock::Advance(90.5);
    // Whole seconds are cut from 90.5 to 90, while the detailed value keeps the half. Noon plus 8
    // hours and 90 seconds gives 20:01:30.
    EXPECT_EQ(TimeUtil::GetServerSeconds(), kNoon + 90);
    EXPECT_NEAR(TimeUtil::GetServerDetailSeconds(), kNoon + 90.5, 0.01);
    EXPECT_EQ(TimeUtil::GetSvrDateTime(), (DateTime{2024, 3, 5, 20, 1, 30}));
    EXPECT_EQ(TimeUtil::GetServerTodaySeconds() + TimeUtil::GetTodayRemainSeconds(), 86400u);

    test::ServeTable("FuncParamConfig", {"FuncID", "FuncVal"}, {{"33", "60"}});
    // The wait of 60 s comes from the table row 33; after 20 s, 40 remain.
    TimeUtil::SetFeedBackTime();
    engine::Clock::Advance(20);
    EXPECT_EQ(TimeUtil::GetCanFeedBackCoolTime(), 40);
}

TEST(TimeUtil, KnowsDaysAndZones) {
    const std::uint32_t midnight = kNoon + 12 * 3600;
    // Calendar days are counted, not spans of 24 hours: ten seconds across midnight make one day,
    // in whichever order the times are given. An offset of 3600 moves the border away, and the
    // same two moments fall on one day.
    EXPECT_EQ(TimeUtil::CalcDiffDay(midnight - 20, midnight - 10), 0u);
    EXPECT_EQ(TimeUtil::CalcDiffDay(midnight + 5, midnight - 5), 1u);
    EXPECT_EQ(TimeUtil::CalcDiffDay(midnight - 5, midnight + 5, 3600), 0u);
    setenv("TZ", "Asia/Jakarta", 1);
    // The C library reads TZ again on this call. Jakarta is 7 hours ahead of UTC all year, so 12
    // becomes 19.
    tzset();
    EXPECT_EQ(TimeUtil::UTCToClientLocalDateTime(kNoon).Hour, 19);
    engine::Clock::SetWallMilliseconds(kNoon * 1000);
    // The client's seconds include the local offset and are therefore not plain UTC seconds.
    EXPECT_EQ(TimeUtil::GetClientSec(), kNoon + 7 * 3600);
}

}  // namespace
