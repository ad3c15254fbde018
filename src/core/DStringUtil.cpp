/*
 * Measures texts in UTF-16 units or bytes, checks and masks them by patterns, and parses numbers,
 * lists and picture names by hand. The functions keep no state besides the compiled patterns,
 * which are built on first use.
 */
#include "DStringUtil.h"

#include <charconv>
#include <limits>

#include "engine/Format.h"
#include "engine/Pattern.h"

using engine::Pattern;

bool DStringUtil::RemoveSurrogate(std::string& str) {
    std::string kept;
    for (std::string_view rest = str; !rest.empty();) {
        std::string_view from = rest;
        // The bytes that TakeCodePoint has just consumed are the difference between from and rest.
        if (engine::TakeCodePoint(rest) < 0x10000) kept += from.substr(0, from.size() - rest.size());
    }
    bool removed = kept.size() != str.size();
    str = std::move(kept);
    return removed;
}

std::int32_t DStringUtil::GetStringSearchCount(std::string_view withInString, std::string_view search) {
    // Gives covered UTF-16 units, not hits: taking "bc" out of "abcabc" leaves 2 of 6 units, hence
    // 4.
    return static_cast<std::int32_t>(engine::Length16(withInString) - engine::Length16(engine::ReplaceAll(withInString, search, "")));
}

std::int32_t DStringUtil::GetStringLength(std::string_view str) {
    std::int32_t length = 0;
    // A character beyond the basic plane is two units and so counts 4.
    for (char16_t unit : engine::Utf16(str)) length += unit < 0x80 && unit != '?' ? 1 : 2;
    return length;
}

std::string DStringUtil::RemoveBom(std::string_view p) {
    if (p.starts_with("\xEF\xBB\xBF")) p.remove_prefix(3);
    return engine::ReplaceAll(p, std::string_view("\0", 1), "");
}

std::string DStringUtil::HideMidFourPhoneNum(std::string_view phoneNum) {
    static const Pattern pattern(R"((\d{3})\d{4}(\d{4}))");
    return pattern.Replace(phoneNum, "$1****$2");
}

bool DStringUtil::IsPositiveInteger(std::string_view val) {
    // At least one digit and nothing else, so "0" and "007" pass and "+7" does not.
    static const Pattern pattern(R"(^[0-9]\d*$)");
    return pattern.Matches(val);
}
bool DStringUtil::IsInteger(std::string_view val) {
    static const Pattern pattern(R"(^[+-]?\d*$)");
    return pattern.Matches(val);
}

std::int32_t DStringUtil::Atoi(std::string_view str) {
    str.remove_prefix(std::min(str.find_first_not_of(' '), str.size()));
    bool negative = str.starts_with('-');
    if (negative || str.starts_with('+')) str.remove_prefix(1);
    std::int64_t value = 0;
    for (std::size_t i = 0; i < str.size() && str[i] >= '0' && str[i] <= '9'; ++i) {
        value = value * 10 + (str[i] - '0');
        // Checked after each digit, so the 64-bit value cannot overflow; "-2147483648" also leaves
        // here, with the right result.
        if (value > std::numeric_limits<std::int32_t>::max())
            return negative ? std::numeric_limits<std::int32_t>::min() : std::numeric_limits<std::int32_t>::max();
    }
    return static_cast<std::int32_t>(negative ? -value : value);
}

std::vector<std::string> DStringUtil::Split(std::string_view str, std::string_view separator, bool removeEmpty) {
    std::vector<std::string> pieces;
    // The <= lets a trailing separator yield a last empty piece: "a,b," gives "a", "b" and "",
    // unless empty ones are dropped.
    for (std::size_t from = 0; from <= str.size();) {
        std::size_t end = std::min(str.find_first_of(separator, from), str.size());
        if (end > from || !removeEmpty) pieces.emplace_back(str.substr(from, end - from));
        from = end + 1;
    }
    return pieces;
}

std::string DStringUtil::ConvertImagePath(std::string_view md5FileName, std::string_view baseUrl) {
    auto folder = [&](std::size_t from) {
        const char* end = md5FileName.data() + from + 3;
        std::uint32_t value = 0;
        auto [rest, error] = std::from_chars(end - 3, end, value, 16);
        // Three hex digits reach 4095, so folders run from 0 to 1023: "3fc" is 1020 and gives 255.
        return error == std::errc() && rest == end ? static_cast<std::int32_t>(value / 4) : -1;
    };
    // The length is tested first because folder reads three characters through raw pointers.
    if (baseUrl.empty() || md5FileName.size() < 6 || folder(0) < 0 || folder(3) < 0) return "";
    return engine::Format("{0}/{1}/{2}/{3}", baseUrl, folder(0), folder(3), md5FileName);
}
