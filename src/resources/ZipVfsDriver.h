// The bundles inside the installed package.
#pragma once
#include "IVfsDriver.h"
#include "XMiniZipFile.h"

// Answers lookups and reads from one zip file object, created from the path in the constructor and
// kept as long as the driver itself. The cache calls and Destroy do nothing here, so the archive
// object goes only with the driver.
class ZipVfsDriver : public IVfsDriver {
public:
    explicit ZipVfsDriver(const std::string& zipFilePath) : m_zipFile(zipFilePath) {}
    std::string_view ClassName() const override { return "ZipVfsDriver"; }

    std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) override;
    void ClearFileExistCache() override {}
    void RemoveFileExistCache(const std::string& /*fileName*/) {}
    bool IsFileExist(const std::string& fileName, std::string& errInfo) override;
    void Destroy() override {}
    std::string GetWWWPath(const std::string& fileName) override;

private:
    XMiniZipFile m_zipFile;
};
