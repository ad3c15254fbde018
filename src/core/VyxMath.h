// Numbers with fixed rounding.
#pragma once
#include <cmath>

#include "engine/Math.h"
#include "engine/Number.h"

// Keeps all rounding in one place, so that the same fraction gives the same whole number
// everywhere it is used.
class VyxMath {
public:
    // Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    static std::int32_t RoundToInt(float f) { return engine::ToInteger<std::int32_t>(engine::RoundHalfEven(f)); }
    static std::int32_t CeilToInt(float f) { return engine::ToInteger<std::int32_t>(std::ceil(f)); }
    static std::int32_t FloorToInt(float f) { return engine::ToInteger<std::int32_t>(std::floor(f)); }
    template <class T> static T Clamp(T value, T min, T max) { return value < min ? min : value > max ? max : value; }
    static float Clamp01(float value) { return Clamp(value, 0.0f, 1.0f); }
    // The share is clamped first, so Lerp(10, 20, 1.5) stops at 20.
    static float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
};
