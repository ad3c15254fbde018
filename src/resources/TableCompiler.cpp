/*
 * Compiles rows of text into the bytes of a binary table file. Column paths are first resolved to
 * cells, that is, to a field and its offset; each row then fills a fresh record through these
 * cells, is packed and appended, and has its key compared with those of earlier rows. Mistakes are
 * collected in a list instead of stopping the work, so one run can show many of them. The head is
 * made last, since it needs the length, count and checksum of all rows.
 */
#include "resources/TableCompiler.h"

#include <algorithm>
#include <charconv>
#include <limits>
#include <map>
#include <optional>

#include "core/Crc32.h"
#include "protocol/PbWriteBuf.h"
#include "resources/All.h"
#include "resources/TableFile.h"

using ProtoBase::Field, ProtoBase::Kind, ProtoBase::Record;

namespace {

struct Cell {
    const Field* field;
    std::uint32_t offset;  // in the row
};

// "Param[3].Value[1]" in a record that begins at `offset`.
std::optional<Cell> FindColumn(const Record& type, std::string_view path, std::uint32_t offset = 0) {
    std::size_t end = std::min(path.find_first_of(".["), path.size());
    auto field = std::ranges::find(type.fields, path.substr(0, end), &Field::name);
    if (field == type.fields.end()) return std::nullopt;
    offset += field->offset;
    path.remove_prefix(end);
    // An array needs an index and a plain field must not have one, so "Param" alone is refused
    // when Param is an array.
    if (path.starts_with('[') != (field->capacity > 0)) return std::nullopt;
    if (field->capacity) {
        std::uint32_t index = 0;
        auto [last, error] = std::from_chars(path.data() + 1, path.data() + path.size(), index);
        // The end is tested before `*last` is read, because "Param[3" leaves `last` behind the
        // final character.
        if (error != std::errc() || last == path.data() + path.size() || *last != ']' || index >= field->capacity) return std::nullopt;
        offset += index * field->size;
        path.remove_prefix(static_cast<std::size_t>(last + 1 - path.data()));
    }
    // A column must name a single value, so a path that stops at a record is refused.
    if (field->kind == Kind::Record) return path.starts_with('.') ? FindColumn(*field->record, path.substr(1), offset) : std::nullopt;
    return path.empty() ? std::optional(Cell{&*field, offset}) : std::nullopt;
}

template <class T> std::string SetNumber(std::string_view text, void* value) {
    T number = 0;
    // Must live as long as `text`, which may become a view of it.
    std::string constant;
    // A constant is turned into digits and then parsed like any other text, so its range is
    // checked too: one worth 300 does not fit a U8.
    if (auto known = ResDef::FindConstant(text)) text = constant = std::to_string(*known);
    if (!text.empty()) {
        auto [last, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error == std::errc::result_out_of_range) return "is too large: " + std::string(text);
        // The whole text has to be used up: "12a" stops at the "a" and is refused, as is "1.5" for
        // an integer.
        if (error != std::errc() || last != text.data() + text.size()) return "is no such number: " + std::string(text);
    }
    *static_cast<T*>(value) = number;
    return "";
}

// What is wrong with the text, or nothing.
std::string Set(const Field& field, std::string_view text, void* value) {
    switch (field.kind) {
        case Kind::U8: return SetNumber<std::uint8_t>(text, value);
        case Kind::U16: return SetNumber<std::uint16_t>(text, value);
        case Kind::I16: return SetNumber<std::int16_t>(text, value);
        case Kind::U32: return SetNumber<std::uint32_t>(text, value);
        case Kind::I32: return SetNumber<std::int32_t>(text, value);
        case Kind::U64: return SetNumber<std::uint64_t>(text, value);
        case Kind::I64: return SetNumber<std::int64_t>(text, value);
        case Kind::F32: return SetNumber<float>(text, value);
        case Kind::Text:
            // One byte of maxText stays free: with a maxText of 32, 31 bytes fit and 32 are
            // refused.
            if (text.size() >= field.maxText) return "holds " + std::to_string(text.size()) + " bytes, at most " + std::to_string(field.maxText - 1) + " fit";
            *static_cast<std::string*>(value) = text;
            return "";
        case Kind::Record: break;
    }
    // An empty string would mean success, so a kind without a setter must end in a text.
    return "cannot be written";
}

// Collects the packed rows of several sources; File has to come after the last Add. The record
// type and the error list are held by reference and must outlive the object.
class Compiler {
public:
    Compiler(const Record& type, std::vector<TableError>& errors) : m_type(type), m_errors(errors) {}

    void Add(const TableSource& source) {
        std::vector<std::optional<Cell>> cells;
        for (const std::string& column : source.columns) {
            // An unknown column still gets an empty place, which keeps `cells` in step with the
            // columns and with the cells of each row.
            cells.push_back(FindColumn(m_type, column));
            if (!cells.back()) m_errors.push_back({source.file, 1, column, std::string("is no field of ") + m_type.name});
            else if (std::ranges::count(source.columns, column) > 1) m_errors.push_back({source.file, 1, column, "stands twice"});
        }
        for (const TableSource::Row& row : source.rows) Add(source, row, cells);
    }

    std::string File() {
        Crc32 crc;
        std::span rows(reinterpret_cast<const std::uint8_t*>(m_rows.data()), m_rows.size());
        // Length and checksum cover the rows only, not the head.
        ResDef::ResFileHead head{
            .tag = kTableTag, .len = static_cast<std::uint32_t>(m_rows.size()), .version = 1, .resnum = m_count, .crc32 = crc.ComputeChecksum(rows)};
        return Packed(ResDef::ResFileHead::kRecord, &head) + m_rows;
    }

private:
    void Add(const TableSource& source, const TableSource::Row& row, const std::vector<std::optional<Cell>>& cells) {
        if (row.cells.size() != cells.size()) {
            m_errors.push_back(
                {source.file, row.line, "", "has " + std::to_string(row.cells.size()) + " cells for " + std::to_string(cells.size()) + " columns"});
            // With a wrong number of cells no text can be matched to its column, so the row is
            // neither packed nor counted.
            return;
        }
        std::shared_ptr<void> record = m_type.make();
        for (std::size_t i = 0; i < cells.size(); ++i) {
            if (!cells[i]) continue;
            std::string wrong = Set(*cells[i]->field, row.cells[i], static_cast<char*>(record.get()) + cells[i]->offset);
            if (!wrong.empty()) m_errors.push_back({source.file, row.line, source.columns[i], wrong});
        }
        // Also done after a bad cell, so that the key is still checked and later rows are still
        // read.
        m_rows += Packed(m_type, record.get());
        ++m_count;
        CheckKey(source.file, row.line, record.get());
    }

    // Rows clash when the packed bytes of all their key fields are equal. The keys are shared by
    // all sources, so a clash between two files is found as well.
    void CheckKey(const std::string& file, int line, const void* record) {
        std::string key, names;
        for (std::int16_t index : m_type.key) {
            if (index < 0) continue;
            // A copy, so the changes below leave the table's own description as it is; its offset
            // still fits the record.
            Field field = m_type.fields[index];  // alone, not as the beginning of a run
            if (field.kind != Kind::Text) field.width = static_cast<std::uint8_t>(field.size);
            field.numbers = 1;
            field.merged = 0;
            key += Packed({.name = field.name, .fields = {&field, 1}, .make = nullptr}, record);
            names += (names.empty() ? "" : "+") + std::string(field.name);
        }
        if (key.empty()) return;
        // An existing entry is left alone, so a third equal row is also reported against the
        // first.
        auto [known, isNew] = m_keys.emplace(key, file + ":" + std::to_string(line));
        if (!isNew) m_errors.push_back({file, line, names, "is the same as in " + known->second});
    }

    // The buffer is reused by every call; the bytes are copied out before the next one clears it.
    std::string Packed(const Record& type, const void* record) {
        m_buffer.clearUsedData();
        Pack(type, record, m_buffer);
        return {reinterpret_cast<const char*>(m_buffer.getBeginPtr()), static_cast<std::size_t>(m_buffer.getUsedSize())};
    }

    const Record& m_type;
    std::vector<TableError>& m_errors;
    ProtoBase::PbWriteBuf m_buffer{1 << 16};  // more than any row
    std::string m_rows;
    std::uint32_t m_count = 0;
    std::map<std::string, std::string> m_keys;  // with the place where each stands
};

}  // namespace

const Record* FindTable(std::string_view name) {
    for (const Record* record : ResDef::AllRecords())
        if (record->isTable && record->name == name) return record;
    return nullptr;
}

// New errors are appended and bytes are returned in any case, so the caller has to look at
// `errors`.
std::string CompileTable(const Record& type, std::span<const TableSource> sources, std::vector<TableError>& errors) {
    Compiler compiler(type, errors);
    for (const TableSource& source : sources) compiler.Add(source);
    return compiler.File();
}
