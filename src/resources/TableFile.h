// The format of table files: a head, then the rows as the wire writes them, back to back.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "protocol/PbReadBuf.h"
#include "protocol/Record.h"
#include "resources/TableHead.h"

constexpr std::uint32_t kTableTag = 11759;

// None: too short, or of another kind.
std::optional<ResDef::ResFileHead> ParseTableHead(ProtoBase::PbReadBuf& reader);

struct TableRows {
    std::vector<std::shared_ptr<void>> rows;
    // What stopped the reading: the row behind the last in `rows` is broken or cut.
    std::string error;
};
TableRows ReadTableRows(const ProtoBase::Record& type, std::uint32_t count, ProtoBase::PbReadBuf& reader);
