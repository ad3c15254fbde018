// Where a line of text may end: at blanks, between Chinese characters, and between the words of Thai, which knows no
// blanks; never before a closing sign or behind an opening one. Korean keeps its words whole.
#pragma once
#include <string_view>
#include <vector>

namespace engine {

// For each character: may a line begin with it? The first one never counts.
std::vector<bool> FindLineBreaks(std::u32string_view text);

}  // namespace engine
