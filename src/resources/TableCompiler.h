// Makes table files of rows that people wrote, and refuses what the client could not read.
#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "protocol/Record.h"

struct TableSource {
    struct Row {
        int line;
        std::vector<std::string> cells;
    };
    std::string file;                  // as errors show it
    std::vector<std::string> columns;  // paths of fields: "Func.ArrFuncParam[2]"
    std::vector<Row> rows;
};

struct TableError {
    std::string file;
    int line;
    std::string column;  // empty when it is about the whole row
    std::string text;
};

// The record whose rows the table of this name holds; none when there is no such table.
const ProtoBase::Record* FindTable(std::string_view name);

// The bytes of the table file; worthless when there were errors. Fields without a column, and numbers without a text,
// are 0 or empty. For a number may stand its name in the schema: "CURRENCY_GOLD".
std::string CompileTable(const ProtoBase::Record& type, std::span<const TableSource> sources, std::vector<TableError>& errors);
