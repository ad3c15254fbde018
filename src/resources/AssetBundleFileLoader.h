// Opens bundles from their files.
#pragma once
#include "VfsSystem.h"
#include "engine/Bundle.h"
#include "engine/Later.h"

using AssetBundle = std::shared_ptr<engine::Bundle>;

class AssetBundleFileLoader {
public:
    void Init();
    AssetBundle StartSyncLoad(const std::string& bundle);
    // None when nobody has the file. `location` tells where it is.
    engine::Later<AssetBundle> StartAsyncLoad(const std::string& bundle, std::string& location);

private:
    static AssetBundle Open(const std::string& file, const std::string& location);
    static AssetBundle LoadEncAssetBudnle(const std::string& file);
    VfsSystem* m_vfsSystem = nullptr;
};
