/*
 * Writing goes through the installed m_imp and reports failure without one, while reading, listing
 * and size queries call the engine directly and need no installed service. Reads run through the
 * overload with errInfo: the other one logs its text, and the upload form builds on that logging
 * one.
 */
#include "DFileUtil.h"

#include "BLogger.h"
#include "engine/Files.h"

bool DFileUtil::WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view data) {
    return m_imp && m_imp->WriteToFile(dirOut, fileName, data);
}
bool DFileUtil::WriteToFile(const std::string& path, std::string_view content) { return WriteToFile(engine::FolderOf(path), engine::FileName(path), content); }

bool DFileUtil::IsDirectoryExist(const std::string& path) { return engine::FolderExists(path); }
std::optional<std::vector<std::string>> DFileUtil::GetDirectoryFiles(const std::string& dir) { return engine::ListFiles(dir); }
std::int64_t DFileUtil::GetFileSize(const std::string& filePath) { return engine::FileSize(filePath); }

std::optional<std::string> DFileUtil::ReadFile(const std::string& path, std::string& errInfo) {
    std::string error;
    std::optional<std::string> bytes = engine::ReadFile(path, &error);
    // An empty file counts as a failure, so a returned value holds at least one byte.
    if (bytes && !bytes->empty()) return bytes;
    // errInfo is written only here; after a successful read it keeps the caller's old text.
    errInfo = bytes ? "read file failed, empty: " + path + ", expect size: 0" : "read file[" + path + "] failed:" + error;
    return std::nullopt;
}

std::optional<std::string> DFileUtil::ReadFile(const std::string& path) {
    std::string error;
    std::optional<std::string> bytes = ReadFile(path, error);
    if (!bytes) BLogger::Error("ReadFile failed: {0}", error);
    return bytes;
}

engine::HttpForm DFileUtil::FillFormFileData(const std::string& filePath, const std::string& fileName, const std::string& strMine) {
    engine::HttpForm form;
    if (std::optional<std::string> bytes = ReadFile(filePath)) form.files.push_back({"upload_img", fileName, strMine, *std::move(bytes)});
    return form;
}
