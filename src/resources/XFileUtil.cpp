/*
 * Wraps the engine's file calls, adding log lines and error texts. Writing makes the target folder
 * first, together with any parents it lacks.
 */
#include "XFileUtil.h"

#include "core/BLogger.h"
#include "engine/Files.h"

std::optional<std::string> XFileUtil::ReadFile(const std::string& path, std::string& errInfo) {
    std::string reason;
    std::optional<std::string> bytes = engine::ReadFile(path, &reason);
    if (!bytes) errInfo = "read file[" + path + "] failed:" + reason;
    else if (bytes->empty()) errInfo = "read file failed, empty: " + path + ", expect size: 0";
    else return bytes;
    return std::nullopt;
}

std::optional<std::string> XFileUtil::ReadFile(const std::string& path) {
    std::string errInfo;
    std::optional<std::string> bytes = ReadFile(path, errInfo);
    if (!bytes) BLogger::Info("ReadFile failed: {0}", errInfo);
    return bytes;
}

bool XFileUtil::IsFileExist(const std::string& path) { return engine::FileExists(path); }

bool XFileUtil::WriteToFile(const std::string& dir, const std::string& name, std::string_view data) {
    if (CreateDir(dir) && engine::WriteFile(dir + "/" + name, data)) return true;
    BLogger::Error("write asset[{0}] failed, error[{1}]", name, "cannot write to " + dir);
    return false;
}

// Makes missing parents first by calling itself: for "a/b/c" with only "a" there, it makes "a/b",
// then "a/b/c". A failure at any level ends the whole call with false.
bool XFileUtil::CreateDir(const std::string& dir) {
    if (engine::FolderExists(dir)) return true;
    std::string parent = engine::FolderOf(dir);
    // A folder that is its own parent would otherwise make this call itself without end.
    if (!parent.empty() && parent != dir && !CreateDir(parent)) return false;
    if (!engine::MakeFolder(dir)) {
        BLogger::Error("create dir[{0}] failed, error[{1}]", dir, "cannot be made");
        return false;
    }
    // Runs once for each folder newly made, parents first, and not for those already there.
    if (m_setImpFunc) m_setImpFunc(dir);
    return true;
}

void XFileUtil::DeleteFile(const std::string& path) {
    if (!engine::DeleteFile(path)) BLogger::Error("DeleteFile [{0}] failed, error[{1}]", path, "cannot be deleted");
}
