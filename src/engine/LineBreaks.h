// Where a line of text may end: at blanks, between Chinese characters, and between the words of Thai, which knows no
// blanks; never before a closing sign or behind an opening one. Korean keeps its words whole.
#pragma once
#include <cstddef>
#include <string_view>
#include <vector>

namespace engine {

// For each character: may a line begin with it? The first one never counts.
std::vector<bool> FindLineBreaks(std::u32string_view text);

struct WrappedLine {
    std::size_t first, end;  // of the letters; its line feed counts
    float width;             // without the blanks at which it was wrapped
};

// Cuts letters into lines of at most this width. A letter has a `character`, an `advance` (0: it is not seen) and
// `mayBegin`, whether a line may begin with it; `widen(width, i)` is how wide a line becomes by the letter i.
template <class Letter, class Widen> std::vector<WrappedLine> WrapLines(const std::vector<Letter>& letters, float room, Widen widen) {
    std::vector<WrappedLine> lines;
    std::size_t first = 0, place = 0;  // where the line began, and where it may end
    float width = 0, widthAtPlace = 0, inked = 0;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const Letter& letter = letters[i];
        if (letter.character == '\n') {
            lines.push_back({first, i + 1, width});
            first = place = i + 1;
            width = inked = widthAtPlace = 0;
            continue;
        }
        if (letter.mayBegin) {
            place = i;
            widthAtPlace = inked;
        }
        const bool isSeen = letter.character != ' ' && letter.advance > 0;
        while (isSeen && width > 0 && widen(width, i) > room) {
            if (place == first) {  // a word wider than the line is cut where the line is full
                place = i;
                widthAtPlace = inked;
            }
            lines.push_back({first, place, widthAtPlace});
            first = place;
            width = 0;
            for (std::size_t k = place; k < i; ++k) width = widen(width, k);
            inked = width;
        }
        width = widen(width, i);
        if (isSeen) inked = width;
    }
    lines.push_back({first, letters.size(), width});
    return lines;
}

}  // namespace engine
