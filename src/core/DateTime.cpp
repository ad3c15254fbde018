/*
 * Converts between seconds and calendar fields by way of std::tm, which counts years from 1900 and
 * months from 0, hence the shifts in both directions.
 */
#include "core/DateTime.h"

#include <ctime>

namespace {

DateTime FromParts(const std::tm& parts) { return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour, parts.tm_min, parts.tm_sec}; }

}  // namespace

DateTime DateTime::FromSeconds(std::int64_t since1970) {
    std::time_t time = since1970;
    std::tm parts{};
    gmtime_r(&time, &parts);
    return FromParts(parts);
}

DateTime DateTime::LocalFromSeconds(std::int64_t utc) {
    std::time_t time = utc;
    std::tm parts{};
    localtime_r(&time, &parts);
    return FromParts(parts);
}

std::int64_t DateTime::Seconds() const {
    std::tm parts{};
    parts.tm_year = Year - 1900;
    parts.tm_mon = Month - 1;
    parts.tm_mday = Day;
    parts.tm_hour = Hour;
    parts.tm_min = Minute;
    parts.tm_sec = Second;
    // Reads the fields as UTC whatever the phone's zone: 1970-01-02 00:00:00 gives 86400.
    return timegm(&parts);
}
