// Local files of the game: cached pictures, screenshots, the chosen language.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "BaseClsTemplate.h"
#include "IFileUtil.h"
#include "engine/Http.h"

class DFileUtil : public BaseClsTemplate<IFileUtil> {
public:
    static bool WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view data);
    static bool WriteToFile(const std::string& path, std::string_view content);
    static bool CreateDir(const std::string& dir) { return m_imp && m_imp->CreateDir(dir); }
    static bool Exists(const std::string& filePath) { return m_imp && m_imp->Exists(filePath); }
    static void DeleteFile(const std::string& path) {
        if (m_imp) m_imp->DeleteFile(path);
    }
    static void DeleteDir(const std::string& dir) {
        if (m_imp) m_imp->DeleteDir(dir);
    }

    static bool IsDirectoryExist(const std::string& path);
    static std::optional<std::vector<std::string>> GetDirectoryFiles(const std::string& dir);
    static std::int64_t GetFileSize(const std::string& filePath);

    // None for a missing and for an empty file. Without `errInfo` the reason is logged.
    static std::optional<std::string> ReadFile(const std::string& path, std::string& errInfo);
    static std::optional<std::string> ReadFile(const std::string& path);

    // A form with the file as "upload_img", or without it when it cannot be read.
    static engine::HttpForm FillFormFileData(const std::string& filePath, const std::string& fileName, const std::string& strMine);
};
