// One source of bundle files: a folder or an archive. Names are those of the bundle folder, "ui_loginui.ab".
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class IVfsFileReader {
public:
    virtual ~IVfsFileReader() = default;
    // The whole content, or none and the reason.
    virtual std::optional<std::string> Read(std::string& errInfo) = 0;
};

class IVfsDriver {
public:
    virtual ~IVfsDriver() = default;
    virtual std::string_view ClassName() const = 0;

    virtual std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) = 0;
    virtual void ClearFileExistCache() = 0;
    virtual bool IsFileExist(const std::string& fileName, std::string& errInfo) = 0;
    virtual void Destroy() = 0;
    // Where the engine opens the file itself; empty when there is none.
    virtual std::string GetWWWPath(const std::string& fileName) = 0;
};
