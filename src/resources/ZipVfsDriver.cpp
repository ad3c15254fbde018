/*
 * Serves bundle files out of a zip archive through the driver interface. OpenReader looks the
 * entry up and wraps it in a reader that owns it; the bytes are taken out only when Read is
 * called. A missing entry gives a null reader and leaves errInfo untouched, while a failed read
 * fills it.
 */
#include "ZipVfsDriver.h"

#include "engine/Paths.h"

namespace {

class ZipVfsReader : public IVfsFileReader {
public:
    explicit ZipVfsReader(std::unique_ptr<XMiniZipEntry> zipEntry) : m_zipEntry(std::move(zipEntry)) {}
    std::optional<std::string> Read(std::string& errInfo) override {
        std::optional<std::string> bytes = m_zipEntry->Read();
        if (!bytes) errInfo = "damaged or empty in the package, error " + std::to_string(m_zipEntry->lastError());
        return bytes;
    }

private:
    std::unique_ptr<XMiniZipEntry> m_zipEntry;
};

}  // namespace

std::unique_ptr<IVfsFileReader> ZipVfsDriver::OpenReader(const std::string& fileName, std::string& /*errInfo*/) {
    std::unique_ptr<XMiniZipEntry> entry = m_zipFile.FindFileEntry(fileName);
    return entry ? std::make_unique<ZipVfsReader>(std::move(entry)) : nullptr;
}

bool ZipVfsDriver::IsFileExist(const std::string& fileName, std::string& /*errInfo*/) { return m_zipFile.IsFileExist(fileName); }

// Only here is the folder put before the name; OpenReader and IsFileExist hand fileName on as
// given.
std::string ZipVfsDriver::GetWWWPath(const std::string& fileName) { return "jar:file://" + engine::Paths::Package() + "!/assets/ab/" + fileName; }
