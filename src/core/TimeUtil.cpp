/*
 * Keeps the server's clock running between updates and turns times into text. SetServerTime stores
 * the server's time together with the local running time at that moment; the current server time
 * is that value plus the running time passed since. Changing the phone's clock therefore does not
 * move it. Words and units come from TextConfigMgr.
 */
#include "core/TimeUtil.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "core/DEngineUtil.h"
#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "engine/Clock.h"
#include "engine/Math.h"
#include "resources/ParamConfigMgr.h"

namespace {

std::string TwoDigits(std::int64_t value) { return DEngineUtil::FormatInt(static_cast<std::int32_t>(value), 2); }

}  // namespace

void TimeUtil::SetServerTime(std::uint64_t curSvrTime, std::int32_t Secswest) {
    lastUpdateSeverTime = GameTime::realtimeSinceStartup();
    // Leaves 1000 days below the 32-bit limit, so the latest time accepted is 2147483647 -
    // 86400000 = 2061083647.
    constexpr std::int32_t kDay = 86400, kLatest = INT_MAX - 1000 * kDay;  // what is added to it later must fit
    // Compared as unsigned 64-bit, so a huge value is capped before the cast could make it
    // negative.
    ServerTime = static_cast<std::int64_t>(std::min<std::uint64_t>(curSvrTime, kLatest));
    ServerTimeGreenwich = std::clamp(Secswest, -kDay, kDay);
}

std::int32_t TimeUtil::GetServerSeconds() {
    // Both readings are cut to whole seconds before subtracting, so 10.9 and 11.1 count as one
    // second passed.
    std::int64_t passed = static_cast<std::int64_t>(GameTime::realtimeSinceStartup()) - static_cast<std::int64_t>(lastUpdateSeverTime);
    return static_cast<std::int32_t>(ServerTime + passed);
}

double TimeUtil::GetServerDetailSeconds() { return static_cast<double>(ServerTime) + GameTime::realtimeSinceStartup() - lastUpdateSeverTime; }

DateTime TimeUtil::UTCToSvrLocalDateTime(double utcTime) {
    // Floor rounds down below zero as well: -0.5 becomes -1, where a plain cast would give 0.
    return DateTime::FromSeconds(engine::ToInteger<std::int32_t>(std::floor(UTCToSvrLocalSec(utcTime))));
}

std::uint32_t TimeUtil::GetServerTodaySeconds() {
    DateTime now = GetSvrDateTime();
    return static_cast<std::uint32_t>(now.Hour * 3600 + now.Minute * 60 + now.Second);
}

// Counts the day borders between two times, in either order, with days starting offsetZeroSecond
// after midnight. The remainder says how far the earlier time is into its day. With offset 0,
// 86390 and 86410 are 20 seconds apart, but 20 + 86390 reaches 86400, so the result is 1. The
// subtraction is unsigned, so the earlier time must not be below the offset.
std::uint32_t TimeUtil::CalcDiffDay(std::uint32_t time1, std::uint32_t time2, std::uint32_t offsetZeroSecond) {
    auto [first, last] = std::minmax(time1, time2);
    return (last - first + (first - offsetZeroSecond) % 86400) / 86400;
}

// Follows the device's own clock, not the time from SetServerTime.
std::int64_t TimeUtil::GetClientSec() { return DateTime::LocalFromSeconds(engine::Clock::WallMilliseconds() / 1000).Seconds(); }

std::int32_t TimeUtil::GetCanFeedBackCoolTime() {
    // Seconds still to wait, zero or less once the time is over: last sent at 1000 with a wait of
    // 60 leaves 40 at 1020.
    return LastFeedBackTime + ParamConfigMgr::Instance().GetIntParam(FuncIdDef::FeedBackCoolTime) - GetServerSeconds();
}

std::string TimeUtil::GetFormatTime(double time, FormatTimeType formatType, const std::string& fenge) {
    // Rounded to milliseconds before splitting, so 59.9996 becomes a full minute.
    std::int64_t left = engine::ToInteger<std::int64_t>(std::round(time * 1000));
    // Each step divides left further, so the order of these declarations matters. 93784.5 seconds
    // give 500 milliseconds, 4 seconds, 3 minutes, 2 hours and 1 day.
    std::int64_t milliseconds = left % 1000, seconds = (left /= 1000) % 60, minutes = (left /= 60) % 60, hours = (left /= 60) % 24, days = left / 24;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    switch (formatType) {
        case FormatTimeType::HourMinSecType: return TwoDigits(hours) + fenge + TwoDigits(minutes) + fenge + TwoDigits(seconds);
        case FormatTimeType::HourMinType: return TwoDigits(hours) + fenge + TwoDigits(minutes);
        // Hours are folded into the minutes, so 3600 seconds show as 60 and 00; GetFormatTimeAuto
        // uses this type up to that value.
        case FormatTimeType::MinSecType: return TwoDigits(minutes + 60 * hours) + fenge + TwoDigits(seconds);
        case FormatTimeType::SecMillType: return TwoDigits(seconds) + fenge + TwoDigits(milliseconds / 10);
        case FormatTimeType::DayHourMinType: return texts.GetText(ID_LABEL_DAY_HOUR_MIN_TEXT, days, TwoDigits(hours), TwoDigits(minutes));
        case FormatTimeType::DayHourMinSecType:
            return texts.GetText(ID_LABEL_DAY_HOUR_MIN_SEC_TEXT, days, TwoDigits(hours), TwoDigits(minutes), TwoDigits(seconds));
        // There is no place for days here, so they count as hours: 1 day and 2 hours show as 26.
        case FormatTimeType::ChineseHourMinType: return texts.GetText(ID_LABEL_COMMON_HOUR_MIN_TEXT, TwoDigits(hours + 24 * days), TwoDigits(minutes));
        case FormatTimeType::ChineseDayHourMinSecType:
            return texts.GetText(ID_LABEL_CHINESE_DAY_HOUR_MIN_SEC_TEXT, days, TwoDigits(hours), TwoDigits(minutes), TwoDigits(seconds));
    }
    return "";
}

std::string TimeUtil::GetFormatTimeAuto(float time) {
    return GetFormatTime(time, time <= 3600 ? FormatTimeType::MinSecType : time <= 86400 ? FormatTimeType::HourMinSecType : FormatTimeType::DayHourMinSecType);
}

std::string TimeUtil::GetDateFormat(std::uint32_t time, const DateFormatParam& param, bool toSvrLocalTime) {
    // Added in 64 bits, so a negative offset cannot wrap an early time around.
    const DateTime date = DateTime::FromSeconds(std::int64_t{time} + (toSvrLocalTime ? ServerTimeGreenwich : 0));
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    const struct {
        DateFormatParam::Part part;
        std::int32_t number;
        const std::string& unit;
    } parts[] = {
        {DateFormatParam::Year, date.Year, param.strYear},    {DateFormatParam::Month, date.Month, param.strMonth},
        {DateFormatParam::Day, date.Day, param.strDay},       {DateFormatParam::Hour, date.Hour, param.strHour},
        {DateFormatParam::Minute, date.Minute, param.strMin}, {DateFormatParam::Second, date.Second, param.strSec},
    };
    std::string text;
    // The table fixes the order from year to second; the mask only chooses which parts appear,
    // each followed by its unit.
    for (const auto& [part, number, unit] : parts) {
        if (!(param.mask & part)) continue;
        if (!param.numToChinese) text += TwoDigits(number);
        else text += part == DateFormatParam::Year ? texts.NumToChineseLikeYear(number) : texts.NumberToChinese(number);
        text += unit;
    }
    return text;
}

std::string TimeUtil::GetSpanTimeFormat(std::uint32_t time, bool showHourMin) {
    // Of what has just happened the server's clock may be a second ahead.
    const std::int64_t passed = std::max<std::int64_t>(std::int64_t{GetServerSeconds()} - time, 0);
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    if (passed < 60) return texts.GetText(ID_LABEL_TIME_SPAN_SECOND);
    if (passed < 3600) return texts.GetText(ID_LABEL_TIME_SPAN_MINUTE, passed / 60);
    // Stops at 7 days, so something 30 days old also reads as 7.
    if (passed >= 86400) return texts.GetText(ID_LABEL_TIME_SPAN_DAY, std::min<std::int64_t>(passed / 86400, 7));
    // 5400 seconds give 1 hour and 30 minutes, or just 1 hour without the minutes.
    return showHourMin ? texts.GetText(ID_LABEL_TIME_SPAN_HOUR, passed / 3600, passed / 60 % 60)
                       : texts.GetText(ID_LABEL_TIME_SPAN_HOUR_WITHOUT_MIN, passed / 3600);
}

std::string TimeUtil::GetRecentTimeString(std::uint32_t sendTime) {
    return TextConfigMgr::Instance().GetText(ID_LABEL_TEAM_RECENT_ONLINE) + GetSpanTimeFormat(sendTime, false);
}
