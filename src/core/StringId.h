// Small numbers for event names, given out from 1 on in the order of first use.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class StringId {
public:
    static std::int32_t StringToHash(std::string_view val);
    // Empty for a number never given out.
    static const std::string& HashToString(std::int32_t hash);
};
