/*
 * Reads a table in two steps on one reader: ParseTableHead must go first, as ReadTableRows carries
 * on where the head ended.
 */
#include "resources/TableFile.h"

constexpr int kHeadSize = 20;

std::optional<ResDef::ResFileHead> ParseTableHead(ProtoBase::PbReadBuf& reader) {
    ResDef::ResFileHead head;
    if (reader.getLeftSize() < kHeadSize || unpack(head, reader) || head.tag != kTableTag) return std::nullopt;
    return head;
}

TableRows ReadTableRows(const ProtoBase::Record& type, std::uint32_t count, ProtoBase::PbReadBuf& reader) {
    TableRows table;
    while (table.rows.size() < count) {
        std::shared_ptr<void> row = type.make();
        if (ProtoBase::ErrorType error = Unpack(type, row.get(), reader)) {
            table.error = ProtoBase::PbError::getErrorString(error);
            break;
        }
        // Asked separately because Unpack can report no error for a row that was cut; without this
        // a half-filled row would be kept.
        if (reader.isCut()) {
            table.error = "PB_ERR_READ_BUFF_INSUFFIX";
            break;
        }
        table.rows.push_back(std::move(row));
    }
    return table;
}
