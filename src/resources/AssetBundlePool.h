// Owns every open bundle. It closes those that nobody has needed for a while, a few at a time.
//
// A bundle is needed by the open load scopes that it joined, by the open bundles that depend on it, by the list of those
// that never expire, and by callers between `AddRef` and `DecRef`.
#pragma once
#include <list>
#include <map>

#include "AssetBundleInfo.h"
#include "core/BBehaviourSingleton.h"
#include "engine/Routine.h"

struct AssetBundlePoolConfig {
    static inline float AutoCheckFreeAssetBundleInterval = 0.5f;
    static inline float AutoFreeAssetBundleExpireTime = 20;
    static inline std::int32_t AutoFreeMaxFreeAssetOnce = 4;  // the last position that a pass may free
    static inline float AutoFreeMaxDurOnce = 0.001f;
};

struct AssetBundlePoolStat {
    std::int32_t assetBundleCount = 0, noClearnAssetBundleCout = 0, shareAssetBundleCount = 0, asyncLoadTaskCount = 0, abLoadingStackCount = 0,
                 abUnusedCount = 0, assetCacheCount = 0, loadingResourceCount = 0;
};

class AssetBundlePool : public BBehaviourSingleton<AssetBundlePool> {
public:
    using Names = std::vector<std::string>;
    using LoadScope = std::vector<std::string>;  // the bundles that joined, each once

    AssetBundle TryGetAssetBundle(const std::string& name);
    std::int32_t GetAllAssetBundleCount() const { return static_cast<std::int32_t>(m_allAssetBundle.size()); }

    // ---- load scopes: what is opened meanwhile is held until the scope closes
    LoadScope& PushAbStack() { return m_abAllocStack.emplace_back(); }
    void PopAbStatck();
    void PopAbStatck(LoadScope& scope);
    void BindAssetsToPool(const std::string& name, AssetBundle bundle, bool persist);
    void BindAbToStack(const std::string& name);

    bool AddRef(const std::string& name);
    void DecRef(const std::string& name);

    bool IsAssetBundleDependLoad(const std::string& name) const;
    void MarkAssetBundleDependLoad(const std::string& name);

    // These bundles, all they need, and every one whose name begins like them stay for the run.
    void RegPersistAssetBundlePath(const Names& names);
    bool IsNeedPersistAb(const std::string& name) const;

    // ---- closing
    void UnloadAllUnused(bool needClearNeverExpireAb);
    void UnloadBinAssetBundle(const std::string& name);  // in a later frame
    void RealUnloadBinAssetBundle(const std::string& name);
    void BatFreeWaitUnloadAb();
    void ForceUnloadAll();
    void ForceUnloadBinAssetBundle(const std::string& name);

    void StartAutoExpire() { m_startAutoExpireTime = engine::Clock::Time(); }
    void StopAutoExpire() { m_startAutoExpireTime = 0; }

    Names GetAllPersistAssetBundle() const { return {m_persitAssetBundle.begin(), m_persitAssetBundle.end()}; }
    Names GetAllNoExpireCacheAssetBundle() const { return m_neverExpireAssetBundleList; }
    const AssetBundlePoolStat& GetStat();

    void PushAssetBundlePreloadTask(const AbResDepAssetData& data);
    void LoadAllForUnload(const std::string& name);
    void MarkAssetBundleUnloadHot(const std::string& name);

protected:
    void Start() override;

private:
    AssetBundleInfo* Find(const std::string& name);
    void RefToAllDependAb(AssetBundleInfo& info);
    void DecAllDependRef(AssetBundleInfo& info);
    void FreeAssetBundle(const std::string& name);
    void ReleaseNeverExpire();
    engine::Routine AutoExpire();
    void ExpirePass();

    std::map<std::string, AssetBundleInfo> m_allAssetBundle;
    std::set<std::string> m_persitAssetBundle, m_unusedRefAbSet;
    Names m_neverExpireAssetBundleList, m_mapNeedPersistPath, m_waitUnloadAbList;
    AssetBundlePoolStat m_stat;
    std::list<LoadScope> m_abAllocStack;
    std::int32_t m_currUnloadSeq = 0, m_unloadWaitLastFrame = 0;
    float m_startAutoExpireTime = 0;
};
