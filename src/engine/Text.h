// Helpers for UTF-8 texts, and the one place that counts them in 16-bit units, as peers and stored keys do.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Takes the first character off a text that is not empty. Broken bytes read as U+FFFD, one by one.
char32_t TakeCodePoint(std::string_view& text);
inline bool IsKorean(char32_t c) { return (c >= 0xAC00 && c < 0xD7A4) || (c >= 0x1100 && c < 0x1200) || (c >= 0x3130 && c < 0x3190); }
void AppendCodePoint(std::string& text, char32_t character);

std::u16string Utf16(std::string_view text);
std::string Utf8(std::u16string_view text);  // halves of a pair that stand alone become U+FFFD
std::size_t Length16(std::string_view text);
// The first units; a letter that would lose a part is left out.
std::string First16(std::string_view text, std::size_t units);

// The end of the letter or word at a byte, and the beginning of the one before a byte. A letter is what people take for
// one, whatever signs it is made of; blanks between words count as a word.
enum class TextPiece { Letter, Word };
std::size_t EndOf(TextPiece piece, std::string_view text, std::size_t from);
std::size_t BeginOf(TextPiece piece, std::string_view text, std::size_t before);

// h = h * 31 + unit. Equal on every run: file names, preference keys and animator parameters are made of it.
std::int32_t TextHash(std::string_view text);

std::string ReplaceAll(std::string_view text, std::string_view search, std::string_view replacement);
std::vector<std::string> Split(std::string_view text, std::string_view separator);  // keeps empty pieces
std::string_view Trim(std::string_view text);                                       // blanks, tabs and line ends
std::string LowerCase(std::string_view text);                                       // A to Z only, whatever the locale
// Equal for what people take for the same name, in every alphabet: "Катя" and "КАТЯ". Signs that nobody sees are left out.
std::string FoldCase(std::string_view text);

// The room that a text takes in a line: Chinese, Japanese and Korean letters count two, marks above and below a letter
// nothing, all others one.
std::size_t Columns(std::string_view text);

// The lines up to the first empty one, ended by "\n", "\r\n" or "\r"; a byte-order mark is skipped.
std::vector<std::string> Lines(std::string_view text);

// Order of names for people: letters before case, digits before letters. Below 0: a comes first.
int CompareNames(std::string_view a, std::string_view b);

}  // namespace engine
