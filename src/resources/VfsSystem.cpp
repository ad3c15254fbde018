/*
 * Passes each file request to the first driver that says it has the file, and cache clearing and
 * shutdown to all drivers.
 */
#include "VfsSystem.h"

IVfsDriver* VfsSystem::Find(const std::string& fileName, std::string& errInfo) {
    // A driver that lacks the file may leave a reason in errInfo even if a later one has it.
    for (const auto& driver : m_vfsDriver)
        if (driver->IsFileExist(fileName, errInfo)) return driver.get();
    return nullptr;
}

std::unique_ptr<IVfsFileReader> VfsSystem::OpenReader(const std::string& fileName, std::string& errInfo) {
    std::string reason;
    IVfsDriver* driver = Find(fileName, reason);
    if (!driver) {
        errInfo = "file not exist: " + reason;
        return nullptr;
    }
    // Names the serving driver even on success, so a filled errInfo does not mean failure; the
    // null result does.
    errInfo = "io-" + std::string(driver->ClassName());
    return driver->OpenReader(fileName, errInfo);
}

std::string VfsSystem::GetWWWPath(const std::string& fileName) {
    std::string reason;
    IVfsDriver* driver = Find(fileName, reason);
    return driver ? driver->GetWWWPath(fileName) : "";
}

void VfsSystem::ClearFileExistCache() {
    for (const auto& driver : m_vfsDriver) driver->ClearFileExistCache();
}

void VfsSystem::Destroy() {
    for (const auto& driver : m_vfsDriver) driver->Destroy();
}
