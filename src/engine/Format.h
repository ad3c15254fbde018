// Fills "{0}", "{1}" … in any order. Widths and formats are unknown: texts of players and servers pass through here.
#pragma once
#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

// What stands for a value in logs and texts. Other classes join in with a `ToText` of their own namespace.
inline std::string ToText(std::string_view value) { return std::string(value); }
inline std::string ToText(const char* value) { return value ? value : ""; }
std::string ToText(double value);  // 12.5, not 12.500000
std::string ToText(float value);
template <std::integral T> std::string ToText(T value) {
    if constexpr (std::is_same_v<T, bool>) return value ? "True" : "False";
    else if constexpr (std::is_same_v<T, char>) return std::string(1, value);
    else return std::to_string(value);
}
// The name when `EnumNames` knows it, else the number.
template <class T>
    requires std::is_enum_v<T>
std::string ToText(T value) {
    if constexpr (requires { EnumNames(value); }) {
        auto names = EnumNames(value);
        if (auto index = static_cast<std::size_t>(value); index < std::size(names)) return std::string(names[index]);
    }
    return std::to_string(static_cast<std::int64_t>(value));
}

// None when the text does not fit its arguments: a lone brace, or a placeholder without argument.
std::optional<std::string> TryFormat(std::string_view text, std::span<const std::string> arguments);

// A text that does not fit is used as it stands, and so is one without arguments: stack traces hold braces.
template <class... Args> std::string Format(std::string_view text, const Args&... arguments) {
    if constexpr (sizeof...(Args) == 0) return std::string(text);
    else {
        const std::array<std::string, sizeof...(Args)> texts{ToText(arguments)...};
        return TryFormat(text, texts).value_or(std::string(text));
    }
}

}  // namespace engine
