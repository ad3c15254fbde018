// Files of the resource layer: failures are results and log lines.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

class XFileUtil {
public:
    // Told of every folder that `CreateDir` makes.
    static inline std::function<void(const std::string& folder)> m_setImpFunc;

    // None also for an empty file.
    static std::optional<std::string> ReadFile(const std::string& path, std::string& errInfo);
    static std::optional<std::string> ReadFile(const std::string& path);
    static bool IsFileExist(const std::string& path);
    static bool WriteToFile(const std::string& dir, const std::string& name, std::string_view data);
    static bool CreateDir(const std::string& dir);  // with its parents
    static void DeleteFile(const std::string& path);
};
