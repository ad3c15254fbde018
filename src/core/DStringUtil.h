// Measures and conversions of texts that players write.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Text.h"

class DStringUtil {
public:
    // Removes emoji and whatever else lies outside the basic plane. True when there was any.
    static bool RemoveSurrogate(std::string& str);
    // How many characters all occurrences of `search` cover.
    static std::int32_t GetStringSearchCount(std::string_view withInString, std::string_view search);
    static std::int32_t GetUtf8Len(std::string_view text) { return static_cast<std::int32_t>(text.size()); }
    // Width in a list: other than ASCII counts twice, and so does the question mark.
    static std::int32_t GetStringLength(std::string_view str);
    // How long a name or a motto is, for client and server: Chinese, Japanese and Korean letters count two, marks above
    // and below a letter nothing.
    static std::int32_t GetStringRoom(std::string_view str) { return static_cast<std::int32_t>(engine::Columns(str)); }
    static std::string RemoveBom(std::string_view p);
    static std::string HideMidFourPhoneNum(std::string_view phoneNum);

    static bool IsPositiveInteger(std::string_view val);
    static bool IsInteger(std::string_view val);  // also the empty text and a lone sign
    static bool IsInteger(char val) { return IsInteger(std::string_view(&val, 1)); }
    // Reads as far as there are digits, and stops at the borders of the type.
    static std::int32_t Atoi(std::string_view str);

    // Cut at each of the characters.
    static std::vector<std::string> Split(std::string_view str, std::string_view separator, bool removeEmpty = false);
    // Where a picture of this name is cached below the address; empty when the name is no sum.
    static std::string ConvertImagePath(std::string_view md5FileName, std::string_view baseUrl);
};
