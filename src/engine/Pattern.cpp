/*
 * Wraps an RE2 expression that is compiled once and shared by copies of the Pattern. Both forms of
 * Replace walk the text with Find; the one that takes a text expands the group signs in a callback
 * and leaves the walking to the other. Groups are views, so the searched text must outlive them.
 */
#include "Pattern.h"

#include <re2/re2.h>

#include "Log.h"

namespace engine {

Pattern::Pattern(std::string_view pattern) {
    RE2::Options options;
    options.set_log_errors(false);
    m_pattern = std::make_shared<const RE2>(re2::StringPiece(pattern.data(), pattern.size()), options);
    if (!m_pattern->ok()) LogError("pattern \"" + std::string(pattern) + "\": " + m_pattern->error());
}

std::optional<Pattern::Groups> Pattern::Find(std::string_view text, std::size_t from) const {
    // `from` may equal the length, since an empty match at the very end still counts.
    if (!m_pattern->ok() || from > text.size()) return std::nullopt;
    std::vector<re2::StringPiece> pieces(static_cast<std::size_t>(m_pattern->NumberOfCapturingGroups()) + 1);
    if (!m_pattern->Match({text.data(), text.size()}, from, text.size(), RE2::UNANCHORED, pieces.data(), static_cast<int>(pieces.size()))) return std::nullopt;
    Groups groups;
    for (const re2::StringPiece& piece : pieces) groups.emplace_back(piece.data(), piece.size());
    return groups;
}

std::string Pattern::Replace(std::string_view text, const std::function<std::string(const Groups&)>& replacement) const {
    std::string result;
    std::size_t at = 0;
    while (auto groups = Find(text, at)) {
        std::string_view match = (*groups)[0];
        auto begin = static_cast<std::size_t>(match.data() - text.data());
        result.append(text.substr(at, begin - at)).append(replacement(*groups));
        at = begin + match.size();
        // Replacing "x*" by "-" in "ab" gives "-a-b-": after each empty match one character is
        // copied and passed over.
        if (match.empty()) {  // step on, or it would match here for ever
            if (at == text.size()) return result;
            result += text[at++];
        }
    }
    return result.append(text.substr(at));
}

std::string Pattern::Replace(std::string_view text, std::string_view replacement) const {
    return Replace(text, [&](const Groups& groups) {
        std::string result;
        for (std::size_t i = 0; i < replacement.size(); ++i) {
            // "$0" is the whole match. With one group "$2" stays as written, and "$12" is group 1
            // followed by "2". A character below '0' wraps to a huge number and so names no group.
            std::size_t group = i + 1 < replacement.size() ? static_cast<std::size_t>(replacement[i + 1] - '0') : groups.size();
            if (replacement[i] == '$' && group < groups.size()) result += groups[group], ++i;
            else result += replacement[i];
        }
        return result;
    });
}

}  // namespace engine
