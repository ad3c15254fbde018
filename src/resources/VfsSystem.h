// Sources in their order: the first that has a file serves it.
#pragma once
#include <vector>

#include "IVfsDriver.h"

// Owns its drivers and asks them in the order of the AddVfsDriver calls, so a driver added earlier
// hides files of the same name in later ones.
class VfsSystem {
public:
    void AddVfsDriver(std::unique_ptr<IVfsDriver> driver) { m_vfsDriver.push_back(std::move(driver)); }

    bool IsFileExist(const std::string& fileName, std::string& errInfo) { return Find(fileName, errInfo) != nullptr; }
    std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo);
    std::string GetWWWPath(const std::string& fileName);
    void ClearFileExistCache();
    void Destroy();

private:
    // The pointer stays owned by m_vfsDriver; null when no driver has the file.
    IVfsDriver* Find(const std::string& fileName, std::string& errInfo);
    std::vector<std::unique_ptr<IVfsDriver>> m_vfsDriver;
};
