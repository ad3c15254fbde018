// An archive whose entries are found by name. The package's folder of bundles counts as its root.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class XMiniZipEntry {
public:
    XMiniZipEntry(std::int32_t fileHandle, std::int32_t entryId) : m_fileHandle(fileHandle), m_entryId(entryId) {}
    // The whole content, none when it is empty or damaged.
    std::optional<std::string> Read();
    std::int32_t lastError() const { return m_lastErr; }

private:
    std::int32_t m_fileHandle, m_entryId, m_lastErr = 0;
};

class XMiniZipFile {
public:
    explicit XMiniZipFile(const std::string& zipFilePath);
    ~XMiniZipFile();
    XMiniZipFile(const XMiniZipFile&) = delete;
    XMiniZipFile& operator=(const XMiniZipFile&) = delete;

    bool IsFileExist(const std::string& fileName) const { return m_mapEntry.contains(fileName); }
    std::unique_ptr<XMiniZipEntry> FindFileEntry(const std::string& fileName) const;

    // Without a leading "assets/ab/".
    static std::string NormalizeFilePath(std::string_view path);

private:
    std::int32_t m_zipFileHandle;
    std::map<std::string, std::int32_t> m_mapEntry;
};
