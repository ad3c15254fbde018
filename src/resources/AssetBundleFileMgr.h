// The one file system of the bundle layer.
#pragma once
#include <functional>

#include "VfsSystem.h"
#include "core/Singleton.h"

class AssetBundleFileMgr : public BSingleton<AssetBundleFileMgr> {
public:
    using VfsCreateSystem = std::function<std::unique_ptr<VfsSystem>()>;

    // Before the bundle loader starts.
    void RegCustomCreateVfs(VfsCreateSystem factory) { m_customCreateSystem = std::move(factory); }
    // False without a factory.
    bool Init();
    std::unique_ptr<VfsSystem> CreateVfs() const { return m_customCreateSystem ? m_customCreateSystem() : nullptr; }
    VfsSystem* GetVfsSystem() const { return m_abVfs.get(); }

    // The bundle's file, by the bundle's name.
    bool IsAbExist(const std::string& abMd5Path, std::string& errInfo) const;
    bool IsFileExist(const std::string& fileName) const;
    std::optional<std::string> ReadNormalFile(const std::string& fileName, std::string& errInfo) const;
    // Up to the first zero byte.
    std::optional<std::string> ReadTextFile(const std::string& fileName, std::string& errInfo) const;
    // For a file that cannot be read: when it was downloaded, the disk has spoiled it. Then the package's own copy takes its
    // place for this run, and the next start fetches the content anew. False when there is nothing to drop.
    bool DropDownload(const std::string& fileName);
    void ClearFileExistCache() {
        if (m_abVfs) m_abVfs->ClearFileExistCache();
    }
    void Destroy() {
        if (m_abVfs) m_abVfs->Destroy();
    }

private:
    std::unique_ptr<VfsSystem> m_abVfs;
    VfsCreateSystem m_customCreateSystem;
};
