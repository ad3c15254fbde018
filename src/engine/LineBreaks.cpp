#include "LineBreaks.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>

#include "Log.h"
#include "Text.h"

namespace engine {
namespace {

// One rule for all languages of the game: texts of several stand in one chat.
UBreakIterator* Rules() {
    static UBreakIterator* rules = [] {
        UErrorCode error = U_ZERO_ERROR;
        UBreakIterator* opened = ubrk_open(UBRK_LINE, "", nullptr, 0, &error);
        if (U_FAILURE(error)) LogError(std::string("Lines cannot be broken: ") + u_errorName(error));
        return U_FAILURE(error) ? nullptr : opened;
    }();
    return rules;
}

// Korean words end at blanks and marks only; names and numbers belong to the syllables behind them, as in "2자로".
bool IsInsideKoreanWord(char32_t before, char32_t after) {
    return (IsKorean(before) || IsKorean(after)) && u_isalnum(static_cast<UChar32>(before)) && u_isalnum(static_cast<UChar32>(after));
}

}  // namespace

std::vector<bool> FindLineBreaks(std::u32string_view text) {
    std::vector<bool> breaks(text.size());
    std::u16string units;
    std::vector<std::size_t> characters;  // of each unit
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (c >= 0x10000) {
            units += static_cast<char16_t>(0xD7C0 + (c >> 10));
            characters.push_back(i);
        }
        units += static_cast<char16_t>(c >= 0x10000 ? 0xDC00 + (c & 0x3FF) : c);
        characters.push_back(i);
    }
    UErrorCode error = U_ZERO_ERROR;
    UBreakIterator* rules = Rules();
    if (!rules) return breaks;
    ubrk_setText(rules, units.data(), static_cast<std::int32_t>(units.size()), &error);
    if (U_FAILURE(error)) return breaks;
    for (std::int32_t at = ubrk_next(rules); at != UBRK_DONE && at < static_cast<std::int32_t>(units.size()); at = ubrk_next(rules)) {
        const std::size_t i = characters[static_cast<std::size_t>(at)];
        breaks[i] = i > 0 && !IsInsideKoreanWord(text[i - 1], text[i]);
    }
    return breaks;
}

}  // namespace engine
