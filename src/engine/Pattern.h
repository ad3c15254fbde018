// Patterns for texts of other players: linear time, no recursion. Digits are ASCII digits, the dot stops at a line
// feed unless the pattern begins with "(?s)".
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace re2 {
class RE2;
}

namespace engine {

class Pattern {
public:
    // A pattern that cannot be read is logged and matches nothing.
    explicit Pattern(std::string_view pattern);

    // Parts of the searched text; 0 is the whole match. A group without part in the match is empty.
    using Groups = std::vector<std::string_view>;

    // The first match at or behind `from`.
    std::optional<Groups> Find(std::string_view text, std::size_t from = 0) const;
    bool Matches(std::string_view text) const { return Find(text).has_value(); }

    // Replaces all matches; "$1" stands for the first group.
    std::string Replace(std::string_view text, std::string_view replacement) const;
    std::string Replace(std::string_view text, const std::function<std::string(const Groups&)>& replacement) const;

private:
    std::shared_ptr<const re2::RE2> m_pattern;
};

}  // namespace engine
