// Tables as sources: comma-separated, the first row names the columns, texts with commas or line ends stand in quotes.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Sources.h"

namespace packer {

class Csv {
public:
    // Complains about rows with another number of cells, and leaves them out.
    explicit Csv(const SourceFile& file);

    struct Row {
        int line;
        std::vector<std::string> cells;
        const Csv* table;
        const std::string& operator[](std::string_view column) const;  // empty when there is no such column
        float Number(std::string_view column) const;                   // complains about what is none; 0 when empty
    };
    const std::vector<std::string>& Columns() const { return m_columns; }
    const std::vector<Row>& Rows() const& { return m_rows; }
    const std::string& File() const { return m_file; }

    Csv(const Csv&) = delete;  // rows point to their table
    Csv& operator=(const Csv&) = delete;

private:
    std::string m_file;
    std::vector<std::string> m_columns;
    std::vector<Row> m_rows;
};

}  // namespace packer
