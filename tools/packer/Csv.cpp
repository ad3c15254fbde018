/*
 * Splits a table's text into cells in one walk over its characters, with a lambda that closes each
 * row. The first row that is not blank becomes the column names; later ones are kept with their
 * line and a pointer to the table, through which cells are looked up by column name.
 */
#include "Csv.h"

#include <algorithm>

#include "Problems.h"
#include "engine/ComponentType.h"

namespace packer {

Csv::Csv(const SourceFile& file) : m_file(file.path) {
    std::string_view text = file.text;
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    int line = 1, start = 1;
    std::vector<std::string> cells(1);
    auto finish = [&] {
        if (cells.size() == 1 && cells[0].empty()) {
            // an empty line
        } else if (m_columns.empty()) {
            m_columns = cells;
        } else if (cells.size() != m_columns.size()) {
            Complain(m_file, start, std::to_string(cells.size()) + " cells, the table has " + std::to_string(m_columns.size()) + " columns");
        } else {
            m_rows.push_back({start, std::move(cells), this});
        }
        // The cells may have been moved away, so the next row starts afresh with one empty cell.
        cells.assign(1, "");
        start = line;
    };
    bool quoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        line += c == '\n';
        if (quoted) {
            // Commas and line ends in quotes belong to the cell, and a doubled quote gives one.
            if (c != '"') cells.back() += c;
            else if (i + 1 < text.size() && text[i + 1] == '"') cells.back() += text[++i];
            else quoted = false;
        } else if (c == '"') {
            quoted = true;
        } else if (c == ',') {
            cells.emplace_back();
        } else if (c == '\n') {
            finish();
        } else if (c != '\r') {
            cells.back() += c;
        }
    }
    if (quoted) Complain(m_file, start, "the quotes are not closed");
    // The last row may lack a line end; after one, this finds a single empty cell and adds
    // nothing.
    finish();
}

const std::string& Csv::Row::operator[](std::string_view column) const {
    static const std::string none;
    auto found = std::ranges::find(table->m_columns, column);
    // The index fits, since rows with another number of cells were left out.
    return found == table->m_columns.end() ? none : cells[static_cast<std::size_t>(found - table->m_columns.begin())];
}

float Csv::Row::Number(std::string_view column) const {
    const std::string& text = (*this)[column];
    float number = 0;
    if (!text.empty() && !engine::ReadValue(text, number)) Complain(table->m_file, line, std::string(column) + " is no number: " + text);
    return number;
}

}  // namespace packer
