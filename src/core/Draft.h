// What stands in a chat's line. A text that could not be said comes back to it, before what was typed since.
#pragma once
#include <string>

namespace Draft {

inline void PutBack(std::string& draft, const std::string& text) { draft = draft.empty() ? text : text + " " + draft; }

// It was heard after all, before the connection was lost. False: it does not stand there.
inline bool TakeAway(std::string& draft, const std::string& text) {
    if (!(draft + " ").starts_with(text + " ")) return false;
    draft.erase(0, text.size() + 1);
    return true;
}

}  // namespace Draft
