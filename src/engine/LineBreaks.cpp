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

// Loanwords of the game that ICU's Thai dictionary lacks: it cuts them, and the word before them.
constexpr std::u32string_view kThaiWords[] = {U"น็อก", U"แชท", U"แรงก์", U"ไอเทม", U"ซีซัน", U"อีโมจิ", U"รีสตาร์ต", U"รีเพลย์", U"คูลดาวน์"};

// With Chinese characters in their place: lines may break beside those, too.
std::u32string CoverThaiWords(std::u32string_view text) {
    std::u32string covered(text);
    for (const std::u32string_view word : kThaiWords)
        for (std::size_t at = covered.find(word); at != covered.npos; at = covered.find(word, at)) covered.replace(at, word.size(), word.size(), U'字');
    return covered;
}

}  // namespace

std::vector<bool> FindLineBreaks(std::u32string_view text) {
    std::vector<bool> breaks(text.size());
    const std::u32string covered = CoverThaiWords(text);
    const auto isCovered = [&](std::size_t i) { return covered[i] != text[i]; };
    std::u16string units;
    std::vector<std::size_t> characters;  // of each unit
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = covered[i];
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
        breaks[i] = i > 0 && !(isCovered(i - 1) && isCovered(i)) && !IsInsideKoreanWord(text[i - 1], text[i]);
    }
    return breaks;
}

}  // namespace engine
