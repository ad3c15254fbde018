// The server's clock, by which all rules of the game go, and the ways in which times are shown.
#pragma once
#include <cstdint>
#include <string>

#include "core/DateTime.h"

enum class FormatTimeType {
    HourMinSecType,
    HourMinType,
    MinSecType,
    SecMillType,
    DayHourMinType,
    DayHourMinSecType,
    ChineseHourMinType,
    ChineseDayHourMinSecType,
};

struct DateFormatParam {
    enum Part : std::uint32_t { Year = 1, Month = 2, Day = 4, Hour = 8, Minute = 16, Second = 32 };
    std::uint32_t mask = 0;                                          // which parts to show
    std::string strYear, strMonth, strDay, strHour, strMin, strSec;  // what stands behind each
    bool numToChinese = false;                                       // numbers as words
};

class TimeUtil {
public:
    static inline std::int64_t ServerTime = 0;           // seconds since 1970, UTC, as last received
    static inline std::int32_t ServerTimeGreenwich = 0;  // seconds from UTC to the server's local time
    static inline float lastUpdateSeverTime = 0;         // when it was received, in real seconds since the start
    static inline std::int32_t LastFeedBackTime = 0;

    static void SetServerTime(std::uint64_t curSvrTime, std::int32_t Secswest);
    static std::int32_t GetServerSeconds();
    static double GetServerDetailSeconds();
    static std::int32_t GetSvrLocalSec() { return GetServerSeconds() + ServerTimeGreenwich; }
    static DateTime GetSvrDateTime() { return DateTime::FromSeconds(GetSvrLocalSec()); }
    static double UTCToSvrLocalSec(double utcTime) { return utcTime + ServerTimeGreenwich; }
    static DateTime UTCToSvrLocalDateTime(double utcTime);
    static DateTime UTCToClientLocalDateTime(std::uint32_t utcTime) { return DateTime::LocalFromSeconds(utcTime); }
    static DateTime UtcToLocalDateTime(std::uint32_t utcTime) { return DateTime::LocalFromSeconds(utcTime); }
    static std::uint32_t GetServerTodaySeconds();
    static std::uint32_t GetTodayRemainSeconds() { return 86400 - GetServerTodaySeconds(); }
    // How many days begin between the two times, each day `offsetZeroSecond` seconds after midnight.
    static std::uint32_t CalcDiffDay(std::uint32_t time1, std::uint32_t time2, std::uint32_t offsetZeroSecond = 0);
    // By the server's local calendar.
    static bool IsToday(std::int32_t time) {
        return CalcDiffDay(static_cast<std::uint32_t>(time), static_cast<std::uint32_t>(GetServerSeconds()),
                           static_cast<std::uint32_t>(-ServerTimeGreenwich)) == 0;
    }
    static std::int64_t GetClientSec();  // since 1970 by the phone's local clock

    static void SetFeedBackTime() { LastFeedBackTime = GetServerSeconds(); }
    // Seconds until the player may send feedback again; 0 and below: now.
    static std::int32_t GetCanFeedBackCoolTime();

    static std::string GetFormatTime(double time, FormatTimeType formatType, const std::string& fenge = " : ");
    static std::string GetFormatTimeAuto(float time);
    static std::string GetDateFormat(std::uint32_t time, const DateFormatParam& param, bool toSvrLocalTime = true);
    // How long ago that was.
    static std::string GetSpanTimeFormat(std::uint32_t time, bool showHourMin = true);
    static std::string GetRecentTimeString(std::uint32_t sendTime);
};
