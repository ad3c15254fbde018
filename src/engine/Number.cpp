/*
 * Rounds numbers and writes them as text with limited or fixed decimals.
 */
#include "Number.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Format.h"

namespace engine {

// 2.5 gives 2 and 3.5 gives 4; for -2.5 `below` is the odd -3, so -2.
double RoundHalfEven(double value) {
    double below = std::floor(value), rest = value - below;
    if (rest != 0.5) return std::round(value);
    return std::fmod(below, 2) == 0 ? below : below + 1;
}

std::string RoundedText(double value, int decimals) {
    double factor = std::pow(10.0, std::clamp(decimals, 0, 15));
    double scaled = value * factor;
    // When scaled to 1e15 or more, the value is written unrounded.
    return ToText(std::abs(scaled) < 1e15 ? std::round(scaled) / factor + 0.0 : value);  // + 0.0: no "-0"
}

std::string FixedText(double value, int decimals) {
    std::array<char, 400> text;  // the largest number has 309 digits
    const auto [end, error] = std::to_chars(text.data(), text.data() + text.size(), value, std::chars_format::fixed, std::clamp(decimals, 0, 15));
    return {text.data(), end};
}

}  // namespace engine
