/*
 * Translates by looking texts up in tables that are read from CSV files at the first use and kept
 * from then on. Words::In starts from the English text and fills in the translated names, while
 * InOtherWords starts from any language and searches all columns. Languages are column numbers
 * throughout; one outside the table leaves the text as it is.
 */
#include "server/Words.h"

#include <algorithm>
#include <array>
#include <map>

#include "engine/Files.h"
#include "engine/Format.h"
#include "server/HttpServer.h"
#include "tools/packer/Csv.h"

namespace server {
namespace {

// By ResLanguageType.
constexpr std::array<std::string_view, 9> kColumns{"zh", "cht", "en", "kr", "jp", "Indo", "Thai", "Rus", "vn"};
// In the order of kColumns, as a position found here is used as a column there.
constexpr std::array<std::string_view, kColumns.size()> kCodes{"zh", "zh-Hant", "en", "ko", "ja", "id", "th", "ru", "vi"};
using Row = std::array<std::string, kColumns.size()>;

using Rows = std::map<std::string, Row>;

Rows Read(std::initializer_list<const char*> files) {
    Rows rows;
    for (const char* file : files) {
        const packer::SourceFile source{.path = file, .text = engine::ReadFile(file).value_or("")};
        const packer::Csv csv(source);
        for (const packer::Csv::Row& row : csv.Rows()) {
            Row& words = rows[row["en"]];
            for (std::size_t language = 0; language < kColumns.size(); ++language) words[language] = row[kColumns[language]];
            // The row is also filed under its text in the first column, so that a name given in
            // that language is found. An existing key keeps its row.
            if (!words.front().empty()) rows.emplace(words.front(), words);  // as the tables name houses and goods
        }
    }
    return rows;
}
const Rows& Table() {
    static const Rows table = Read({"server/texts.csv", "assets/maps/village/words.csv", "assets/economy/words.csv", "assets/match/words.csv"});
    return table;
}
// What the client offers to say.
const Rows& Phrases() {
    static const Rows table = Read({"assets/match/texts.csv"});
    return table;
}

std::string Translated(const std::string& text, std::int32_t language) {
    const auto row = Table().find(text);
    // A negative language becomes a huge number here and fails the same check as one that is too
    // large.
    const auto column = static_cast<std::size_t>(language);
    return row == Table().end() || column >= kColumns.size() || row->second[column].empty() ? text : row->second[column];
}

}  // namespace

std::string InOtherWords(const std::string& text, std::int32_t language) {
    const auto column = static_cast<std::size_t>(language);
    // A row that knows the text but has no translation is passed over, so a later row or the
    // second table can still help.
    for (const Rows* table : {&Table(), &Phrases()})
        for (const auto& [english, row] : *table)
            if (column < row.size() && !row[column].empty() && std::ranges::find(row, text) != row.end()) return row[column];
    return text;
}
std::string InOtherWords(const std::string& text, std::string_view language) {
    // "en" gives 2. An unknown code gives 9, one past the last column, and the text comes back
    // unchanged.
    return InOtherWords(text, static_cast<std::int32_t>(std::ranges::find(kCodes, language) - kCodes.begin()));
}

std::string Words::In(std::int32_t language) const {
    std::vector<std::string> names;
    for (const std::string& place : places) names.push_back(Translated(place, language));
    const std::string words = Translated(text, language);
    // Without names the text is not formatted at all. When formatting fails, the reader sees it
    // with its "{0}".
    return names.empty() ? words : engine::TryFormat(words, names).value_or(words);
}

std::string Words::In(const HttpQuestion& question) const {
    const auto asked = question.headers.find("accept-language");
    // Only the first language of the header counts: "ru-RU,en;q=0.8" gives "ru-RU", below "ru",
    // and so column 7.
    std::string code = asked == question.headers.end() ? "" : asked->second.substr(0, asked->second.find_first_of(",;"));
    if (code == "zh-TW" || code == "zh-HK") code = "zh-Hant";
    if (code != "zh-Hant") code = code.substr(0, code.find('-'));  // "ru-RU"
    return In(static_cast<std::int32_t>(std::ranges::find(kCodes, code) - kCodes.begin()));
}

}  // namespace server
