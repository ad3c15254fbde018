// The bits of a float as an integer, and back.
#pragma once
#include <bit>
#include <cstdint>

struct DBitConverter {
    static std::int32_t FloatToIntBits(float x) { return std::bit_cast<std::int32_t>(x); }
    static float IntBitsToFloat(std::int32_t i) { return std::bit_cast<float>(i); }
};
