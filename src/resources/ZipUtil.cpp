/*
 * Keeps the open archives in one map under integer handles, so callers hold a number and no
 * pointer. Each call looks its handle up anew, and an unknown or closed one gets a neutral answer:
 * 0, an empty string or -1. Entries are read in order: open the archive, select an entry, read it
 * piece by piece, close the entry, then the archive.
 */
#include "ZipUtil.h"

#include <map>

#include "engine/Zip.h"

namespace {

std::map<std::int32_t, std::unique_ptr<engine::ZipReader>>& Open() {
    static std::map<std::int32_t, std::unique_ptr<engine::ZipReader>> open;
    return open;
}

engine::ZipReader* Find(std::int32_t handle) {
    auto found = Open().find(handle);
    return found == Open().end() ? nullptr : found->second.get();
}

}  // namespace

std::int32_t ZipUtil::OpenMiniZlib(const std::string& path) {
    // Handles count up from 1 and are not given out again after a close, so a stale one finds
    // nothing instead of another archive. A failed open uses up no number.
    static std::int32_t last = 0;
    std::unique_ptr<engine::ZipReader> archive = engine::ZipReader::Open(path);
    if (!archive) return 0;
    Open()[++last] = std::move(archive);
    return last;
}

void ZipUtil::CloseMiniZlib(std::int32_t handle) { Open().erase(handle); }

std::int32_t ZipUtil::GetMiniZlibEntryNum(std::int32_t handle) {
    engine::ZipReader* archive = Find(handle);
    return archive ? archive->Count() : 0;
}

std::string ZipUtil::GetMiniZlibEntryName(std::int32_t handle, std::int32_t index) {
    engine::ZipReader* archive = Find(handle);
    std::string name = archive ? archive->Name(index) : "";
    // A name that is too long is dropped whole, not cut, so the caller cannot tell it from a
    // missing archive.
    return name.size() < 256 ? name : "";
}

std::int64_t ZipUtil::GetMiniZlibEntrySize(std::int32_t handle, std::int32_t index) {
    engine::ZipReader* archive = Find(handle);
    return archive ? archive->Size(index) : 0;
}

std::int32_t ZipUtil::SetMiniZlibCurrEntry(std::int32_t handle, std::int32_t index) {
    engine::ZipReader* archive = Find(handle);
    return archive && archive->Select(index) ? 0 : -1;
}

std::int32_t ZipUtil::ReadMiniZlibCurrEntry(std::int32_t handle, char* buffer, std::int32_t length) {
    engine::ZipReader* archive = Find(handle);
    return archive ? static_cast<std::int32_t>(archive->ReadPiece(buffer, length)) : -1;
}

void ZipUtil::CloseMiniZlibCurrEntry(std::int32_t handle) {
    if (engine::ZipReader* archive = Find(handle)) archive->CloseEntry();
}
