// Texts in byte arrays that a zero byte ends. Nothing uses it yet.
#pragma once
#include <algorithm>
#include <cstdint>
#include <span>
#include <string>

struct StringUtility {
    static std::size_t strlen(std::span<const std::uint8_t> bytes) { return std::find(bytes.begin(), bytes.end(), 0) - bytes.begin(); }
    static std::string UTF8BytesToString(std::span<const std::uint8_t> bytes) { return std::string(bytes.begin(), bytes.begin() + strlen(bytes)); }
};
