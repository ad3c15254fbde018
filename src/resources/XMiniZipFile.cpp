/*
 * Opens an archive, indexes its entries by normalized name and reads an entry whole into memory.
 * FindFileEntry hands out entries that share the archive's handle, so they must be read before the
 * XMiniZipFile is destroyed and closes it.
 */
#include "XMiniZipFile.h"

#include <vector>

#include "ZipUtil.h"
#include "core/BLogger.h"

std::optional<std::string> XMiniZipEntry::Read() {
    constexpr std::int32_t kPiece = 1 << 20;
    constexpr std::int64_t kLargest = 256 << 20;
    std::int64_t size = ZipUtil::GetMiniZlibEntrySize(m_fileHandle, m_entryId);
    // The size is tested first, so an entry above 256 MiB is never opened and needs no closing.
    if (size > kLargest || ZipUtil::SetMiniZlibCurrEntry(m_fileHandle, m_entryId) != 0) {
        m_lastErr = -1000;
        return std::nullopt;
    }
    std::string content;
    std::vector<char> buffer(kPiece);
    std::int32_t read = 0;
    // A short piece ends the loop: 2.5 MiB come as two full pieces and a half one. Exactly 1 MiB
    // takes a second read that gives 0. The size test stops an entry that delivers more than it
    // declared.
    do {
        read = ZipUtil::ReadMiniZlibCurrEntry(m_fileHandle, buffer.data(), kPiece);
        if (read <= 0) m_lastErr = read < 0 ? read : -10000;
        else content.append(buffer.data(), static_cast<std::size_t>(read));
    } while (read == kPiece && static_cast<std::int64_t>(content.size()) <= size);
    ZipUtil::CloseMiniZlibCurrEntry(m_fileHandle);
    // Half an entry would be taken for a whole file.
    if (read < 0 || content.empty() || static_cast<std::int64_t>(content.size()) != size) return std::nullopt;
    return content;
}

XMiniZipFile::XMiniZipFile(const std::string& zipFilePath) : m_zipFileHandle(ZipUtil::OpenMiniZlib(zipFilePath)) {
    if (m_zipFileHandle <= 0) BLogger::Error("no archive, or a damaged one: {0}", zipFilePath);
    for (std::int32_t i = 0, count = ZipUtil::GetMiniZlibEntryNum(m_zipFileHandle); i < count; ++i) {
        std::string name = NormalizeFilePath(ZipUtil::GetMiniZlibEntryName(m_zipFileHandle, i));
        // Of two entries with the same normalized name the first is kept.
        if (!name.empty()) m_mapEntry.emplace(std::move(name), i);
    }
}

XMiniZipFile::~XMiniZipFile() { ZipUtil::CloseMiniZlib(m_zipFileHandle); }

std::unique_ptr<XMiniZipEntry> XMiniZipFile::FindFileEntry(const std::string& fileName) const {
    auto found = m_mapEntry.find(fileName);
    return found == m_mapEntry.end() ? nullptr : std::make_unique<XMiniZipEntry>(m_zipFileHandle, found->second);
}

std::string XMiniZipFile::NormalizeFilePath(std::string_view path) {
    // "assets/ab/ui/a" becomes "ui/a"; the bare folder becomes empty and is not indexed.
    constexpr std::string_view folder = "assets/ab/";
    return std::string(path.starts_with(folder) ? path.substr(folder.size()) : path);
}
