/*
 * Declares file and directory operations for an implementation to supply; writing and creating
 * report success as a bool, while the deletions return nothing.
 */
#pragma once
#include <string>
#include <string_view>

class IFileUtil {
public:
    virtual ~IFileUtil() = default;
    virtual bool WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view data) = 0;
    virtual bool CreateDir(const std::string& dir) = 0;
    virtual void DeleteFile(const std::string& path) = 0;
    virtual void DeleteDir(const std::string& dir) = 0;
    virtual bool Exists(const std::string& filePath) = 0;
};
