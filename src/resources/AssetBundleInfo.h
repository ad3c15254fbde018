// An open bundle and who needs it.
#pragma once
#include <set>
#include <string>
#include <vector>

#include "AssetBundleFileLoader.h"
#include "core/BLogger.h"
#include "engine/Clock.h"

struct AbResDepAssetData {
    std::string m_assetName, m_ownAbPath;
    const engine::AssetType* m_assetType = nullptr;
    friend bool operator==(const AbResDepAssetData&, const AbResDepAssetData&) = default;
};

struct AssetBundleInfo {
    std::string m_assetMd5Path;  // the bundle's name
    AssetBundle m_assetBundle;
    bool m_persist = false;  // stays for the run
    bool m_unloadHot = false;
    bool m_addDepRef = false;  // holds a reference on each direct dependency, but for those of the fail list
    std::set<std::string> m_addDepRefFailList;
    float m_refreshTime = 0;
    bool m_persitAndLoadAllDep = false;  // its dependencies need not be walked again
    std::vector<AbResDepAssetData> m_needPreloadAsset;
    std::int32_t m_refCnt = 0;

    void AddRef() { ++m_refCnt; }
    void DecRef() {
        if (--m_refCnt >= 0) return;
        BLogger::Warning("DecRef failed, AbPath: {0}", m_assetMd5Path);
        BLogger::Assert(false, "asset:{0} refCnt:{1}", m_assetMd5Path, m_refCnt);
    }
    void Refresh() { m_refreshTime = engine::Clock::Time(); }
    bool CheckExpire(float expireTime) const { return m_refreshTime + expireTime < engine::Clock::Time(); }
    bool IsUnused() const { return !m_persist && m_refCnt <= 0; }
};
