/*
 * Owns the file system that the bundle layer reads through and passes file requests on to it. Init
 * makes it from the registered factory and keeps an existing one; until then, reads and existence
 * checks fail.
 */
#include "AssetBundleFileMgr.h"

#include "AssetBundleUtil.h"
#include "engine/Files.h"
#include "startup/AssetBundlePrepare.h"

bool AssetBundleFileMgr::Init() {
    if (!m_abVfs) m_abVfs = CreateVfs();
    return m_abVfs != nullptr;
}

bool AssetBundleFileMgr::IsAbExist(const std::string& abMd5Path, std::string& errInfo) const {
    if (m_abVfs) return m_abVfs->IsFileExist(abMd5Path + ".ab", errInfo);
    errInfo = "vfs init failed";
    return false;
}

bool AssetBundleFileMgr::IsFileExist(const std::string& fileName) const {
    std::string errInfo;
    return m_abVfs && m_abVfs->IsFileExist(fileName, errInfo);
}

std::optional<std::string> AssetBundleFileMgr::ReadNormalFile(const std::string& fileName, std::string& errInfo) const {
    if (!m_abVfs) {
        errInfo = "vfs init failed";
        return std::nullopt;
    }
    std::unique_ptr<IVfsFileReader> reader = m_abVfs->OpenReader(fileName, errInfo);
    return reader ? reader->Read(errInfo) : std::nullopt;
}

std::optional<std::string> AssetBundleFileMgr::ReadTextFile(const std::string& fileName, std::string& errInfo) const {
    std::optional<std::string> bytes = ReadNormalFile(fileName, errInfo);
    // Without a zero byte `find` returns npos, and the minimum keeps the full size.
    if (bytes) bytes->resize(std::min(bytes->find('\0'), bytes->size()));
    return bytes;
}

bool AssetBundleFileMgr::DropDownload(const std::string& fileName) {
    const std::string path = AssetBundleUtil::GetExternAssetBundleDir() + fileName;
    // Only a file that is currently served from the download folder may be dropped.
    if (path == fileName || !m_abVfs || m_abVfs->GetWWWPath(fileName) != path) return false;
    BLogger::Warning("spoiled download: {0}", fileName);
    engine::DeleteFile(path);
    AssetBundlePrepare::Instance()->Forget();
    // Must follow the deletion, or lookups could still answer from before it.
    ClearFileExistCache();
    // Callers try again on true, so a file that could not be deleted has to give false, or they
    // would repeat without end.
    return !engine::FileExists(path);
}
