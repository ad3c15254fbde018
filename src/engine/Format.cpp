/*
 * Turns numbers into text and fills numbered placeholders in one pass from left to right. Inserted
 * arguments are not scanned again, so braces inside them come out as they are.
 */
#include "Format.h"

#include <charconv>

namespace engine {
namespace {

constexpr std::size_t kLongest = 4 << 20;  // an outside text may repeat a long argument

// The general format drops trailing zeros, and `digits` counts significant digits: at 7, the float
// 0.1 gives "0.1" and not the digits beyond its precision.
std::string General(double value, int digits) {
    char buffer[40];
    char* end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::general, digits).ptr;
    return {buffer, end};
}

}  // namespace

std::string ToText(double value) { return General(value, 15); }
std::string ToText(float value) { return General(value, 7); }

std::optional<std::string> TryFormat(std::string_view text, std::span<const std::string> arguments) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        char c = text[at];
        if (c != '{' && c != '}') {
            result += c;
        } else if (at + 1 < text.size() && text[at + 1] == c) {
            result += c;  // a doubled brace stands for one
            ++at;
        } else {
            std::size_t index = 0;
            const char* end = text.data() + text.size();
            auto [rest, error] = std::from_chars(text.data() + at + 1, end, index);
            if (c == '}' || error != std::errc() || rest == end || *rest != '}' || index >= arguments.size()) return std::nullopt;
            // Checked before the copy, so a refused argument costs no memory.
            if (result.size() + arguments[index].size() > kLongest) return std::nullopt;
            result += arguments[index];
            // Lands on the closing brace; the loop's own step then moves past it.
            at = static_cast<std::size_t>(rest - text.data());
        }
    }
    return result;
}

}  // namespace engine
