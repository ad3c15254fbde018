/*
 * Serves files from one folder and remembers for each name whether it exists. OpenReader checks
 * the file but reads nothing; the reader it returns keeps the path and loads the content on Read.
 */
#include "VfsLocalFsDriver.h"

#include "XFileUtil.h"
#include "engine/Files.h"
#include "engine/Unpack.h"

namespace {

class VfsLocalFsFileReader : public IVfsFileReader {
public:
    explicit VfsLocalFsFileReader(std::string path) : m_path(std::move(path)) {}
    std::optional<std::string> Read(std::string& errInfo) override { return XFileUtil::ReadFile(m_path, errInfo); }

private:
    std::string m_path;
};

}  // namespace

bool VfsLocalFsDriver::IsFileExist(const std::string& fileName, std::string& errInfo) {
    // A remembered "no" returns without setting errInfo; the reason is given only the first time.
    if (auto known = m_existCache.find(fileName); known != m_existCache.end()) return known->second;
    // Names come from downloaded lists.
    bool inside = engine::IsSafeEntryName(fileName);
    if (!inside) errInfo = "file exists error: outside the folder: " + fileName;
    // A refused name is never looked up on the disk, and its "no" is remembered too.
    return m_existCache[fileName] = inside && engine::FileExists(m_fsFolderPath + fileName);
}

std::unique_ptr<IVfsFileReader> VfsLocalFsDriver::OpenReader(const std::string& fileName, std::string& errInfo) {
    std::string path = m_fsFolderPath + fileName, reason;
    // The disk is asked again, since a remembered "yes" may be older than the file's removal.
    if (!IsFileExist(fileName, reason) || !engine::FileExists(path)) errInfo = "read file[" + path + "] failed:" + reason;
    else if (engine::FileSize(path) <= 0) errInfo = "read file failed, empty: " + path + ", expect size: 0";
    else return std::make_unique<VfsLocalFsFileReader>(std::move(path));
    return nullptr;
}

std::string VfsLocalFsDriver::GetWWWPath(const std::string& fileName) {
    std::string errInfo;
    return IsFileExist(fileName, errInfo) ? m_fsFolderPath + fileName : "";
}
