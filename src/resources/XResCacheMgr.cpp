/*
 * Keeps loaded assets by path in two maps, one whose entries can expire and one that the expiry
 * check never visits. Registered rules tell loaders whether to cache a path, for how long, and how
 * many instances to pool. Loaders ask GetCacheData first and call AddCache after a load. A
 * periodic check drops what has not been used in time, together with its pooled instances.
 */
#include "XResCacheMgr.h"

#include <algorithm>

#include "XGoPoolMgr.h"
#include "core/BLogger.h"
#include "engine/NodeTemplate.h"

using engine::AssetRef;
using engine::Clock;

// Brings the behaviour into being that calls Init and OnUpdate; without it nothing would expire.
XResCacheMgr::XResCacheMgr() { XResCacheBehaveCaller::Instance(); }

void XResCacheMgr::Init() { m_tickCheckExpire.Init(1, false, true, {this, &XResCacheMgr::CheckExpireCache}); }

AssetRef XResCacheMgr::GetCacheData(const std::string& resPath, LoadFromType& loadFromType) {
    for (CacheMap* pool : {&m_cachePool, &m_persistCachePool})
        if (auto found = pool->find(resPath); found != pool->end()) {
            found->second.cacheRefreshTime = Clock::Time();
            loadFromType = found->second.loadFromType;
            return found->second.obj;
        }
    loadFromType = LoadFromType::FROM_INVALD;
    return nullptr;
}

bool XResCacheMgr::IsNeedCache(std::string_view resPath, std::int32_t& cacheTime, std::int32_t& maxPoolCnt) const {
    // Rules go before persistence: a path that fits a rule gets that rule's numbers even if it is
    // also persistent.
    for (const ResourceCacheConfig& config : m_needCacheResList)
        if (resPath.starts_with(config.m_resPath)) {
            cacheTime = config.m_cacheTime;
            maxPoolCnt = config.m_maxPoolCnt;
            return true;
        }
    constexpr std::int32_t persistPoolCnt = 30;
    bool persist = IsNeedPersist(resPath);
    cacheTime = 0;
    maxPoolCnt = persist ? persistPoolCnt : 0;
    return persist;
}

bool XResCacheMgr::IsNeedCache(std::string_view resPath, std::int32_t& cacheTime) const {
    std::int32_t maxPoolCnt;
    return IsNeedCache(resPath, cacheTime, maxPoolCnt);
}

std::int32_t XResCacheMgr::GetMaxGoPoolCnt(std::string_view resPath) const {
    std::int32_t cacheTime, maxPoolCnt;
    IsNeedCache(resPath, cacheTime, maxPoolCnt);
    // IsNeedCache sets both values on every path through it; with neither a rule nor persistence
    // this is 0, so nothing is pooled.
    return maxPoolCnt;
}

bool XResCacheMgr::IsNeedPersist(std::string_view resPath) const {
    // The part may stand anywhere in the path, unlike a cache rule, which must fit its beginning.
    return std::any_of(m_needPersistResList.begin(), m_needPersistResList.end(), [&](const std::string& part) { return resPath.find(part) != resPath.npos; });
}

bool XResCacheMgr::AddCache(const std::string& resPath, AssetRef obj, LoadFromType loadFromType, std::int32_t cacheTime, bool forcePersist) {
    BLogger::Assert(loadFromType != LoadFromType::FROM_INVALD);
    if (!obj) {
        BLogger::Info("add cache failed, resPath: {0}", resPath);
        return false;
    }
    bool persist = forcePersist || IsNeedPersist(resPath);
    if (m_persistCachePool.contains(resPath)) return true;
    if (m_cachePool.contains(resPath)) {
        // Moves the entry over with its asset and times, so it no longer expires. An entry already
        // there is otherwise kept and not replaced.
        if (persist) m_persistCachePool.insert(m_cachePool.extract(resPath));
        return true;
    }
    // While paused nothing is stored, yet the result is still true.
    if (!m_pauseCache) (persist ? m_persistCachePool : m_cachePool)[resPath] = {std::move(obj), Clock::Time(), cacheTime > 0, loadFromType, cacheTime};
    return true;
}

std::vector<std::string> XResCacheMgr::GetAllPersistCache() const {
    std::vector<std::string> paths;
    for (const auto& [path, data] : m_persistCachePool) paths.push_back(path);
    return paths;
}

void XResCacheMgr::RegPersistResPath(const std::vector<std::string>& list) {
    m_needPersistResList.insert(m_needPersistResList.end(), list.begin(), list.end());
}

void XResCacheMgr::RegCacheResPath(std::string resPath, std::int32_t cacheTime, std::int32_t maxPoolCnt) {
    m_needCacheResList.push_back({std::move(resPath), cacheTime, maxPoolCnt});
}

void XResCacheMgr::CheckExpireCache() {
    float now = Clock::Time();
    std::vector<std::string> expired;
    for (auto& [path, data] : m_cachePool) {
        // With a time of 60 and a last use at 100, the entry stays up to and including 160.
        if (!data.autoExpire || now <= data.cacheRefreshTime + static_cast<float>(data.cacheExpireTime)) continue;
        bool inUse = dynamic_cast<engine::NodeTemplate*>(data.obj.get()) && !XGoPoolMgr::Instance()->IsNeedAutoFree(path);
        // A template with instances in use starts its time anew, so it can expire only after they
        // have come back or gone.
        if (inUse) data.cacheRefreshTime = now;
        else expired.push_back(path);
    }
    // Done after the loop, because erasing there would break its iteration. The cache entry goes
    // first, so instances still in use are refused by the pool later.
    for (const std::string& path : expired) {
        m_cachePool.erase(path);
        XGoPoolMgr::Instance()->FreeGoByResPath(path);
    }
}
