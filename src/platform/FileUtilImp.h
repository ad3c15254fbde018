/*
 * Passes the game's file operations straight to the engine's file functions and keeps no state;
 * the two delete methods return nothing, so a caller who needs to know the result has to ask
 * Exists.
 */
#pragma once
#include "core/IFileUtil.h"
#include "engine/Files.h"

class FileUtilImp : public IFileUtil {
public:
    bool WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view data) override {
        return engine::WriteFile(dirOut + "/" + fileName, data);
    }
    bool CreateDir(const std::string& dir) override { return engine::MakeFolder(dir); }
    void DeleteFile(const std::string& path) override { engine::DeleteFile(path); }
    void DeleteDir(const std::string& dir) override { engine::DeleteFolder(dir); }
    bool Exists(const std::string& filePath) override { return engine::FileExists(filePath); }
};
