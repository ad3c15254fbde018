// Reading and rounding numbers.
#pragma once
#include <charconv>
#include <concepts>
#include <string>
#include <string_view>

#include "Text.h"

namespace engine {

// False, with the value unchanged, when the text is no number or does not fit the type. Blanks around it and a plus
// sign are allowed.
template <class T>
    requires std::integral<T> || std::floating_point<T>
bool ReadNumber(std::string_view text, T& value) {
    text = Trim(text);
    if (text.starts_with('+') && !text.substr(1).starts_with('-')) text.remove_prefix(1);
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    value = number;
    return true;
}

// 0 for a text that is no number.
template <class T> T NumberOrZero(std::string_view text) {
    T value{};
    ReadNumber(text, value);
    return value;
}

double RoundHalfEven(double value);
// With so many decimals at most, halves away from zero, without trailing zeros: 2.50 with two gives "2.5".
std::string RoundedText(double value, int decimals);
// With exactly so many decimals: 2.5 with two gives "2.50".
std::string FixedText(double value, int decimals);

}  // namespace engine
