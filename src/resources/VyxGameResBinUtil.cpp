/*
 * Turns table files into rows, with the bytes coming either from XResource or from a built-in text
 * asset. Both ways end in Parse, which reads the head and then as many rows as it announces. Parse
 * only fills `error`; Read and ReadInternel write it to the log.
 */
#include "resources/VyxGameResBinUtil.h"

#include "core/BLogger.h"
#include "engine/Builtin.h"
#include "resources/XResource.h"

namespace VyxGame {

OptionalTableRows ResBinUtil::Read(const ProtoBase::Record& type, const std::string& filePath) {
    std::optional<std::string> data = XResource::LoadBin(filePath, true);
    if (!data) {
        BLogger::Error("XResource.LoadBin[{0}] failed", filePath);
        return std::nullopt;
    }
    std::string error;
    OptionalTableRows rows = Parse(type, filePath, *data, error);
    if (!error.empty()) BLogger::Error("{0}", error);
    return rows;
}

OptionalTableRows ResBinUtil::ReadInternel(const ProtoBase::Record& type, const std::string& filePath) {
    auto asset = engine::LoadBuiltin<engine::TextAsset>(filePath);
    if (!asset) {
        BLogger::Error("LoadResource failed: {0}", filePath);
        return std::nullopt;
    }
    if (asset->Bytes().empty()) {
        BLogger::Error("LoadResource.LoadBin[{0}] failed 1", filePath);
        return std::nullopt;
    }
    std::string error;
    OptionalTableRows rows = Parse(type, filePath, asset->Bytes(), error);
    if (!error.empty()) BLogger::Error("{0}", error);
    return rows;
}

OptionalTableRows ResBinUtil::Parse(const ProtoBase::Record& type, const std::string& filePath, std::string_view data, std::string& error) {
    // Cleared first, so that a text left from an earlier call is not taken for a failure of this
    // one.
    error.clear();
    ProtoBase::PbReadBuf reader({reinterpret_cast<const std::uint8_t*>(data.data()), data.size()});
    auto head = ParseTableHead(reader);
    if (!head) {
        error = engine::Format("ResDefUtil.ParseHead[{0}] failed", filePath);
        return std::nullopt;
    }
    // Leaves `error` empty, so a table without rows gives none but is not logged as a failure.
    if (head->resnum == 0) return std::nullopt;
    TableRows table = ReadTableRows(type, head->resnum, reader);
    if (!table.error.empty()) {
        // The count of rows read is also the zero-based index of the broken one: after 3 good rows
        // it says Index[3]. Those good rows are dropped, so a caller never gets part of a table.
        error = engine::Format("ResDefUtil.ParseItem failed, Index[{0}] ResNum[{1}] Type[{2}] path[{3}] Erro[{4}] Stack[]", table.rows.size(), head->resnum,
                               type.name, filePath, table.error);
        return std::nullopt;
    }
    return table.rows;
}

}  // namespace VyxGame
