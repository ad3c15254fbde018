// Loaded assets that are kept: for a while after their last use, or for the run.
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/BBehaviourSingleton.h"
#include "core/BTimerTick.h"
#include "core/Singleton.h"
#include "engine/Asset.h"

// Where an asset came from. FROM_INVALD stands for no source: GetCacheData reports it on a miss,
// and AddCache asserts against it.
enum class LoadFromType { FROM_INVALD, FROM_ASSETBUNDLE, FROM_RESOURCE };

// One rule for all paths with a common beginning.
struct ResourceCacheConfig {
    std::string m_resPath;          // how the paths begin
    std::int32_t m_cacheTime = 0;   // seconds; 0 or less: never given up
    std::int32_t m_maxPoolCnt = 0;  // unused instances kept for each path
};

struct ResCacheData {
    engine::AssetRef obj;
    // Set when the entry is stored and renewed by each hit in GetCacheData.
    float cacheRefreshTime = 0;
    // True when the cache time was above 0; otherwise CheckExpireCache passes the entry over.
    bool autoExpire = false;
    LoadFromType loadFromType = LoadFromType::FROM_INVALD;
    std::int32_t cacheExpireTime = 0;
};

// Has no frames of its own and depends on XResCacheBehaveCaller for them.
class XResCacheMgr : public BSingleton<XResCacheMgr> {
public:
    using CacheMap = std::map<std::string, ResCacheData>;

    // A hit counts as a use.
    engine::AssetRef GetCacheData(const std::string& resPath, LoadFromType& loadFromType);
    // The numbers are set even when the answer is false; both are then 0.
    bool IsNeedCache(std::string_view resPath, std::int32_t& cacheTime, std::int32_t& maxPoolCnt) const;
    bool IsNeedCache(std::string_view resPath, std::int32_t& cacheTime) const;
    bool IsNeedPersist(std::string_view resPath) const;
    // False just for a missing asset. True can also mean that the path was there already or that
    // the cache is paused.
    bool AddCache(const std::string& resPath, engine::AssetRef obj, LoadFromType loadFromType, std::int32_t cacheTime, bool forcePersist);
    // Persistent entries stay, here and in RemoveAllCache.
    void RemoveCache(const std::string& resPath) { m_cachePool.erase(resPath); }
    void RemoveAllCache() { m_cachePool.clear(); }
    // Looks without renewing the time, unlike GetCacheData, so asking does not keep an asset
    // alive.
    bool IsResourceCached(const std::string& resPath) const { return m_cachePool.contains(resPath) || m_persistCachePool.contains(resPath); }
    std::int32_t GetMaxGoPoolCnt(std::string_view resPath) const;

    std::int32_t CacheCount() const { return static_cast<std::int32_t>(m_cachePool.size()); }
    std::int32_t PersistCount() const { return static_cast<std::int32_t>(m_persistCachePool.size()); }
    const CacheMap& CachePoolAllData() const { return m_cachePool; }
    const CacheMap& PersistPoolAllData() const { return m_persistCachePool; }
    std::vector<std::string> GetAllPersistCache() const;

    bool PauseCache() const { return m_pauseCache; }
    // Stops new entries alone; those present are still found and still expire.
    void SetPauseCache(bool pause) { m_pauseCache = pause; }

    void RegPersistResPath(const std::vector<std::string>& list);
    void RegCacheResPath(std::string resPath, std::int32_t cacheTime, std::int32_t maxPoolCnt);

    void Init();
    void OnUpdate() { m_tickCheckExpire.OnUpdate(); }

private:
    friend BSingleton<XResCacheMgr>;
    XResCacheMgr();
    void CheckExpireCache();

    // A path is in one of the two at most, since AddCache looks in both before it stores.
    CacheMap m_cachePool, m_persistCachePool;
    // A narrower beginning must therefore be registered before a wider one.
    std::vector<ResourceCacheConfig> m_needCacheResList;  // the first that fits counts
    std::vector<std::string> m_needPersistResList;
    BTimerTick m_tickCheckExpire{1, {}};
    bool m_pauseCache = false;
};

// Gives the cache its frames.
class XResCacheBehaveCaller : public BBehaviourSingleton<XResCacheBehaveCaller> {
protected:
    // Gives the timer its callback, which the initial m_tickCheckExpire lacks.
    void Start() override { XResCacheMgr::Instance().Init(); }
    void Update() override { XResCacheMgr::Instance().OnUpdate(); }
};
