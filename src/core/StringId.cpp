/*
 * Gives each distinct text a number and finds the text again by using that number as an index. The
 * map's keys are views into the deque's strings, so a text is stored first and must never be
 * changed or removed.
 */
#include "StringId.h"

#include <deque>
#include <unordered_map>

namespace {

struct Names {
    // The entry at 0 is there from the start, so the first name gets 1, and HashToString falls
    // back to it for numbers out of range.
    std::deque<std::string> texts{""};  // by number; a deque never moves them
    std::unordered_map<std::string_view, std::int32_t> numbers;
};
Names& Known() {
    // Never deleted, so references from HashToString stay valid until the program ends.
    static auto* names = new Names;
    return *names;
}

}  // namespace

std::int32_t StringId::StringToHash(std::string_view val) {
    Names& names = Known();
    if (auto known = names.numbers.find(val); known != names.numbers.end()) return known->second;
    auto number = static_cast<std::int32_t>(names.texts.size());
    names.numbers.emplace(names.texts.emplace_back(val), number);
    return number;
}

const std::string& StringId::HashToString(std::int32_t hash) {
    const auto& texts = Known().texts;
    return texts[hash > 0 && static_cast<std::size_t>(hash) < texts.size() ? static_cast<std::size_t>(hash) : 0];
}
