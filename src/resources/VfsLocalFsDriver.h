// A folder of the disk.
#pragma once
#include <map>

#include "IVfsDriver.h"

class VfsLocalFsDriver : public IVfsDriver {
public:
    // The path ends in "/".
    explicit VfsLocalFsDriver(std::string fsFolderPath) : m_fsFolderPath(std::move(fsFolderPath)) {}
    std::string_view ClassName() const override { return "VfsLocalFsDriver"; }

    std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) override;
    void ClearFileExistCache() override { m_existCache.clear(); }
    bool IsFileExist(const std::string& fileName, std::string& errInfo) override;
    void Destroy() override {}
    std::string GetWWWPath(const std::string& fileName) override;

private:
    std::string m_fsFolderPath;
    std::map<std::string, bool> m_existCache;  // answers stay until they are cleared, "no" too
};
