/*
 * Gathers the CSV tables and texts and compiles them into the package, once for each language. The
 * constructor sorts the files by name into tables, two collections of texts and the words, and the
 * languages are collected on the way from the column heads. Want marks texts that are also packed
 * for early reading, so it has to be called before Pack. Pack goes through all table types that
 * ResDef lists and makes the rows anew for each language. Rows keep their line numbers, so that a
 * complaint can point into the source.
 */
#include "Tables.h"

#include <algorithm>
#include <charconv>

#include "Csv.h"
#include "engine/TextAsset.h"
#include "resources/All.h"

namespace packer {
namespace {

// The untranslated tables are written in this language. What another one lacks is shown in English.
const std::string kBase = "zh", kFallback = "en";
// Lists that are not tables of the client. They are named here so that the constructor passes over
// them without a complaint.
const std::set<std::string, std::less<>> kOtherLists{"figure", "materials", "positions", "roads", "sounds"};
// TextRows fills its cells in this order.
const std::vector<std::string> kTextColumns{"ID", "ArgNum", "Content"};

TableSource RowsOf(const Csv& table) {
    TableSource source{table.File(), table.Columns(), {}};
    for (const Csv::Row& row : table.Rows()) source.rows.push_back({row.line, row.cells});
    return source;
}

// "{0}" to "{9}": one more than the largest number.
int Placeholders(std::string_view text) {
    // "{0} of {2}" gives 3, as the numbers count from 0. "{10}" is not counted, because the brace
    // has to close after one digit.
    int count = 0;
    for (std::size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1))
        if (at + 2 < text.size() && text[at + 2] == '}' && text[at + 1] >= '0' && text[at + 1] <= '9') count = std::max(count, text[at + 1] - '0' + 1);
    return count;
}

}  // namespace

Tables::Tables(const Sources& sources, const std::vector<SoundRow>& sounds) {
    for (const SourceFile& file : sources.Files()) {
        if (file.Extension() != "csv") continue;
        if (file.name == "texts") ReadTexts(file, m_texts);
        else if (file.name == "startup-texts") ReadTexts(file, m_startupTexts);
        else if (file.name == "words") ReadWords(file);
        else if (FindTable(file.name)) m_tables[file.name].push_back(RowsOf(Csv(file)));
        else if (!kOtherLists.contains(file.name)) Complain(file.path, "there is no table of this name");
    }
    for (const SoundRow& sound : sounds) {
        std::vector<TableSource>& table = m_tables["SoundBaseConfig"];
        // A new source begins whenever the file changes, so that each row is reported with its own
        // file: rows from a, a, b make two sources. The cells below follow the order of these
        // columns.
        if (table.empty() || table.back().file != sound.file) table.push_back({sound.file, {"SoundID", "PlayerMode", "SoundName", "Volume"}, {}});
        table.back().rows.push_back({sound.line, {sound.id, sound.mode, std::string(kClipFolder) + sound.clip, sound.volume}});
    }
}

void Tables::ReadTexts(const SourceFile& file, Texts& texts) {
    Csv table(file);
    for (const Csv::Row& row : table.Rows()) {
        std::uint32_t id = 0;
        const std::string& number = row["id"];
        // The whole cell has to be a number: "12a" stops before its end, and an empty cell or one
        // too large for 32 bits leaves the id at 0.
        if (std::from_chars(number.data(), number.data() + number.size(), id).ptr != number.data() + number.size() || id == 0) {
            Complain(file.path, row.line, "the text has no number");
            continue;
        }
        Text text{file.path, row.line, row["args"], {}};
        for (const std::string& column : table.Columns()) {
            // Every other column is taken for a language, so a column with a new name adds a
            // language to all tables.
            if (column == "id" || column == "args") continue;
            m_languages.insert(column);
            // "{0} and {1}" with args 1 is reported, as it needs 2. Fewer places than arguments
            // are allowed.
            if (Placeholders(row[column]) > row.Number("args")) Complain(file.path, row.line, "the text in " + column + " has more places than arguments");
            text.content[column] = row[column];
        }
        // The first text with an id stays; a later one is only reported.
        auto [known, isNew] = texts.emplace(id, std::move(text));
        if (!isNew) Complain(file.path, row.line, "text " + number + " stands in " + known->second.file + ":" + std::to_string(known->second.line) + " too");
    }
}

void Tables::ReadWords(const SourceFile& file) {
    Csv table(file);
    for (const std::string& language : table.Columns()) {
        if (language == kFallback) continue;
        m_languages.insert(language);
        // The English cell is the key: "Sword" with "Schwert" under "de" is kept as
        // m_words["de"]["Sword"]. Empty cells are left out, so Translate keeps the English word
        // there. A later row for the same word wins.
        for (const Csv::Row& row : table.Rows())
            if (!row[language].empty()) m_words[language][row[kFallback]] = row[language];
    }
}

// Looks only among the ordinary texts, not those of the start-up. Only ids that exist are marked,
// and Pack relies on that.
void Tables::Want(std::uint32_t text, std::string_view file, int line) {
    if (m_texts.contains(text)) m_wanted.insert(text);
    else Complain(file, line, "there is no text " + std::to_string(text));
}

TableSource Tables::TextRows(const Texts& texts, const std::string& language) const {
    TableSource rows{"", kTextColumns, {}};
    for (const auto& [id, text] : texts) {
        auto content = text.content.find(language);
        // An empty translation counts as a missing one. When English lacks the text too, the cell
        // stays empty.
        if (content == text.content.end() || content->second.empty()) content = text.content.find(kFallback);
        rows.file = text.file;
        rows.rows.push_back({text.line, {std::to_string(id), text.arguments, content == text.content.end() ? "" : content->second}});
    }
    return rows;
}

// Works on a copy, so m_tables stays as it was read for the next language. A cell has to equal the
// English word as a whole: "Sword" is replaced, "Sword of Fire" is not.
std::vector<TableSource> Tables::Translate(std::vector<TableSource> table, const std::string& language) const {
    auto words = m_words.find(language);
    if (words == m_words.end()) return table;
    for (TableSource& source : table)
        for (TableSource::Row& row : source.rows)
            for (std::string& cell : row.cells)
                if (auto word = words->second.find(cell); word != words->second.end()) cell = word->second;
    return table;
}

void Tables::ForNames(const Asked& asked) const {
    for (const auto& [name, sources] : m_tables)
        for (const TableSource& source : sources)
            for (std::size_t column = 0; column < source.columns.size(); ++column) {
                // "Icon.Name" gives "Name"; without a dot rfind gives npos, and npos + 1 is 0, so
                // the whole name stays. Every cell that is not empty is passed on, so the callee
                // has to choose by the field.
                std::string_view field = std::string_view(source.columns[column]).substr(source.columns[column].rfind('.') + 1);
                for (const TableSource::Row& row : source.rows)
                    if (!row.cells[column].empty()) asked(field, row.cells[column], source.file, row.line);
            }
}

void Tables::Pack(Package& package, const ProtoBase::Record& type, bool builtin, const Rows& rows) const {
    auto compile = [&](const std::string& language) {
        std::vector<TableError> errors;
        std::string bytes = CompileTable(type, rows(language), errors);
        for (const TableError& error : errors) Complain(error.file, error.line, (error.column.empty() ? "the row" : error.column) + " " + error.text);
        return bytes;
    };
    auto add = [&](const std::string& folder, std::string bytes) {
        engine::TextAsset asset("", std::move(bytes));
        std::string path = "Config/" + folder + "/" + type.name;
        if (builtin) package.AddBuiltin(path, asset, type.name);
        else package.Add(path, asset, type.name);
    };
    // A copy for each language, also where nothing is translated: the client finds what it asks for first.
    const int before = Complaints();
    add("ResBin", compile(kBase));
    // Once a language has brought a complaint, the others are skipped, or the same mistake would
    // be reported for each of them.
    for (const std::string& language : m_languages)
        if (language != kBase && Complaints() == before) add("ResBin_" + language, compile(language));
}

void Tables::Pack(Package& package) const {
    Texts early;
    // The lookup cannot fail, because Want marks only ids that m_texts holds.
    for (std::uint32_t id : m_wanted) early.insert(*m_texts.find(id));
    const std::map<std::string_view, const Texts*> texts{{"TextConfig", &m_texts}, {"BuiltinTextConfig", &early}, {"StartupTextConfig", &m_startupTexts}};
    for (const ProtoBase::Record* type : ResDef::AllRecords()) {
        if (!type->isTable) continue;
        if (auto found = texts.find(type->name); found != texts.end()) {
            // Only the texts of the start-up are built in; the early ones go into the package like
            // any table.
            Pack(package, *type, found->second == &m_startupTexts,
                 [&](const std::string& language) { return std::vector{TextRows(*found->second, language)}; });
        } else {
            Pack(package, *type, false, [&](const std::string& language) {
                // A table without a source file is still compiled, from no rows.
                auto table = m_tables.find(type->name);
                return table == m_tables.end() ? std::vector<TableSource>() : Translate(table->second, language);
            });
        }
    }
}

}  // namespace packer
