// A date and time of the calendar.
#pragma once
#include <cstdint>

struct DateTime {
    std::int32_t Year = 1970, Month = 1, Day = 1, Hour = 0, Minute = 0, Second = 0;

    static DateTime FromSeconds(std::int64_t since1970);
    // In the phone's time zone.
    static DateTime LocalFromSeconds(std::int64_t utc);
    std::int64_t Seconds() const;  // since 1970, whatever zone it is of
    bool operator==(const DateTime&) const = default;
};
