/*
 * Decodes and encodes UTF-8, converts it to and from UTF-16, and offers searching, splitting and
 * comparing on top. What goes by characters rests on TakeCodePoint, which takes at least one byte
 * each time, so loops over a text come to an end even on broken input. Borders of letters and
 * words, character properties and case folding come from ICU; the remaining helpers work on plain
 * bytes.
 */
#include "Text.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/unorm2.h>

#include <algorithm>

#include "Log.h"

namespace engine {

constexpr char32_t kBroken = 0xFFFD;

// Above or below a letter, or around it.
static bool IsMark(char32_t character) {
    // Marks that take room of their own are a third type and are not meant, so Columns counts
    // them.
    const std::int8_t type = u_charType(static_cast<UChar32>(character));
    return type == U_NON_SPACING_MARK || type == U_ENCLOSING_MARK;
}

char32_t TakeCodePoint(std::string_view& text) {
    auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    unsigned char first = byte(0);
    std::size_t length = 0;
    // Other first bytes give length 0: 0x80 to 0xBF only continue a character, 0xC0 and 0xC1 could
    // only start an overlong form, and from 0xF5 on the value would pass 0x10FFFF.
    if (first < 0x80) length = 1;
    else if (first >= 0xC2 && first < 0xE0) length = 2;
    else if (first >= 0xE0 && first < 0xF0) length = 3;
    else if (first >= 0xF0 && first < 0xF5) length = 4;
    // The mask keeps the payload of the first byte: 0x1F for two bytes, 0x0F for three, 0x07 for
    // four. C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
    char32_t character = length == 1 ? first : length == 0 ? kBroken : first & (0x7F >> length);
    for (std::size_t i = 1; i < length; ++i) {
        if (i >= text.size() || (byte(i) & 0xC0) != 0x80) {
            length = 0;
            break;
        }
        character = character << 6 | (byte(i) & 0x3F);
    }
    // The smallest value that needs each length; anything below it is an overlong form.
    constexpr char32_t kSmallest[] = {0, 0, 0x80, 0x800, 0x10000};
    if (length == 0 || character < kSmallest[length] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) {
        // Drops one byte only, so that a good character right behind a broken start is still read:
        // E2 41 gives U+FFFD and then "A".
        text.remove_prefix(1);
        return kBroken;
    }
    text.remove_prefix(length);
    return character;
}

void AppendCodePoint(std::string& text, char32_t c) {
    // Replaced before encoding, so that what is appended is valid UTF-8.
    if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) c = kBroken;
    auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (c < 0x80) return add(c);
    if (c < 0x800) return add(0xC0 | c >> 6), add(0x80 | (c & 0x3F));
    if (c < 0x10000) return add(0xE0 | c >> 12), add(0x80 | (c >> 6 & 0x3F)), add(0x80 | (c & 0x3F));
    add(0xF0 | c >> 18), add(0x80 | (c >> 12 & 0x3F)), add(0x80 | (c >> 6 & 0x3F)), add(0x80 | (c & 0x3F));
}

std::u16string Utf16(std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        char32_t c = TakeCodePoint(text);
        if (c >= 0x10000) {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10. U+1F600 becomes D83D and DE00.
            units += static_cast<char16_t>(0xD7C0 + (c >> 10));
            c = 0xDC00 | (c & 0x3FF);
        }
        units += static_cast<char16_t>(c);
    }
    return units;
}

std::string Utf8(std::u16string_view units) {
    std::string text;
    for (std::size_t i = 0; i < units.size(); ++i) {
        char32_t c = units[i];
        // Joins a high half only with a low half right behind it and steps over both. A half alone
        // goes on to AppendCodePoint, which replaces it.
        if (c >= 0xD800 && c < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000)
            c = 0x10000 + ((c - 0xD800) << 10) + (units[++i] - 0xDC00u);
        AppendCodePoint(text, c);
    }
    return text;
}

// The size that Utf16 would give, without building the string.
std::size_t Length16(std::string_view text) {
    std::size_t units = 0;
    while (!text.empty()) units += TakeCodePoint(text) >= 0x10000 ? 2 : 1;
    return units;
}

// `units` counts down what is left. With 3 units and two letters of 2 units each, the first leaves
// 1 and the second ends the loop, even if a shorter one follows.
std::string First16(std::string_view text, std::size_t units) {
    std::size_t end = 0;
    while (end < text.size()) {
        const std::size_t next = EndOf(TextPiece::Letter, text, end), width = Length16(text.substr(end, next - end));
        if (width > units) break;
        units -= width;
        end = next;
    }
    return std::string(text.substr(0, end));
}

// The next border of letters or words behind or before a place.
static std::size_t Border(TextPiece piece, std::string_view text, std::size_t from, bool isBehind) {
    // The answer when ICU has no border to give or fails: the end or the beginning of the text.
    const std::size_t last = isBehind ? text.size() : 0;
    UErrorCode error = U_ZERO_ERROR;
    // Opened at the first call and kept for the run, since opening is costly. Their order must
    // match TextPiece, whose value is the index.
    static UBreakIterator* const rules[] = {ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &error), ubrk_open(UBRK_WORD, "", nullptr, 0, &error)};
    UBreakIterator* borders = rules[static_cast<int>(piece)];
    if (!borders) return last;
    UText open = UTEXT_INITIALIZER;
    // Read as UTF-8 in place, so the borders are byte offsets and need no conversion.
    utext_openUTF8(&open, text.data(), static_cast<std::int64_t>(text.size()), &error);
    ubrk_setUText(borders, &open, &error);
    const auto at = static_cast<std::int32_t>(from);
    // Both look strictly beyond the place: a border at `from` itself is not returned.
    const std::int32_t border = U_FAILURE(error) ? UBRK_DONE : isBehind ? ubrk_following(borders, at) : ubrk_preceding(borders, at);
    utext_close(&open);
    return border == UBRK_DONE ? last : static_cast<std::size_t>(border);
}
std::size_t EndOf(TextPiece piece, std::string_view text, std::size_t from) { return Border(piece, text, from, true); }
std::size_t BeginOf(TextPiece piece, std::string_view text, std::size_t before) { return Border(piece, text, before, false); }

std::int32_t TextHash(std::string_view text) {
    std::uint32_t hash = 0;
    // Unsigned, so that overflow wraps around. "ab" gives 97 * 31 + 98 = 3105; a character above
    // U+FFFF goes in as two units.
    for (char16_t unit : Utf16(text)) hash = hash * 31 + unit;
    return static_cast<std::int32_t>(hash);
}

std::string ReplaceAll(std::string_view text, std::string_view search, std::string_view replacement) {
    // An empty search would be found at 0 again and again.
    if (search.empty()) return std::string(text);
    std::string result;
    // What was put in is not searched again: "aa" to "b" turns "aaa" into "ba".
    for (std::size_t found; (found = text.find(search)) != text.npos; text.remove_prefix(found + search.size()))
        result.append(text.substr(0, found)).append(replacement);
    return result.append(text);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    for (std::size_t found; (found = text.find(separator)) != text.npos; text.remove_prefix(found + separator.size()))
        pieces.emplace_back(text.substr(0, found));
    // The rest is a piece even when empty, so there is one piece more than separators.
    pieces.emplace_back(text);
    return pieces;
}

std::string_view Trim(std::string_view text) {
    constexpr std::string_view kBlank = " \t\r\n\f\v";
    text.remove_prefix(std::min(text.find_first_not_of(kBlank), text.size()));
    // In a blank text nothing is found, and npos + 1 is 0, which gives an empty view. The result
    // points into the caller's text.
    return text.substr(0, text.find_last_not_of(kBlank) + 1);
}

std::string LowerCase(std::string_view text) {
    std::string lower(text);
    // Bytes of longer characters are outside A to Z and stay as they are.
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return lower;
}

std::size_t Columns(std::string_view text) {
    std::size_t columns = 0;
    while (!text.empty()) {
        const char32_t c = TakeCodePoint(text);
        if (IsMark(c)) continue;
        const std::int32_t width = u_getIntPropertyValue(static_cast<UChar32>(c), UCHAR_EAST_ASIAN_WIDTH);
        // Characters whose width ICU calls ambiguous count one.
        columns += width == U_EA_WIDE || width == U_EA_FULLWIDTH ? 2 : 1;
    }
    return columns;
}

std::string FoldCase(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    const UNormalizer2* rules = unorm2_getNFKCCasefoldInstance(&error);
    const std::u16string units = Utf16(text);
    // The one extra unit leaves room for a closing zero.
    std::u16string folded(units.size() * 18 + 1, 0);  // one character becomes 18 at most
    const std::int32_t size =
        unorm2_normalize(rules, units.data(), static_cast<std::int32_t>(units.size()), folded.data(), static_cast<std::int32_t>(folded.size()), &error);
    // A failure in getting the rules shows here too, as ICU calls do nothing once `error` is set.
    // The text then comes back unfolded.
    if (U_FAILURE(error)) return LogError(std::string("A text cannot be compared: ") + u_errorName(error)), std::string(text);
    folded.resize(static_cast<std::size_t>(size));
    return Utf8(folded);
}

std::vector<std::string> Lines(std::string_view text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    std::vector<std::string> lines;
    while (!text.empty()) {
        std::size_t end = std::min(text.find_first_of("\r\n"), text.size());
        if (end == 0) break;
        lines.emplace_back(text.substr(0, end));
        // "\r\n" must go as one, or its "\n" would look like an empty line and end the reading.
        text.remove_prefix(std::min(end + (text.substr(end).starts_with("\r\n") ? 2 : 1), text.size()));
    }
    return lines;
}

int CompareNames(std::string_view a, std::string_view b) {
    if (int letters = LowerCase(a).compare(LowerCase(b))) return letters;
    // Swapped on purpose: small letters have the higher bytes, so "anna" comes before "Anna". Only
    // equal names give 0.
    return b.compare(a);  // small letters before large ones
}

}  // namespace engine
