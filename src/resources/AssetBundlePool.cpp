/*
 * Counts the references to open bundles and closes those no longer used. While a load scope is
 * open it holds a reference on each bundle that joined it; when it closes, the bundle first takes
 * references on those it depends on, then loses the scope's own. A bundle that a release leaves
 * unused goes into a set, and is closed later by the expiry routine or by a call to unload.
 * Closing it gives back its references on others, so one close can make the next possible. Forced
 * closing ignores the counts and first clears the name from its holders' records.
 */
#include "AssetBundlePool.h"

#include <algorithm>

#include "AssetBundleDepend.h"
#include "AssetBundleLoader.h"
#include "AssetBundleUtil.h"
#include "XResCacheMgr.h"
#include "engine/Loop.h"

using engine::Clock;

namespace {

template <class T> bool Contains(const std::vector<T>& list, const T& value) { return std::find(list.begin(), list.end(), value) != list.end(); }

std::string Readable(const std::string& name) { return AssetBundleLoader::Instance()->MapMd5Name(name); }

}  // namespace

AssetBundleInfo* AssetBundlePool::Find(const std::string& name) {
    auto found = m_allAssetBundle.find(name);
    return found == m_allAssetBundle.end() ? nullptr : &found->second;
}

AssetBundle AssetBundlePool::TryGetAssetBundle(const std::string& name) {
    AssetBundleInfo* info = Find(name);
    if (!info) return nullptr;
    // Even a plain lookup refreshes the entry, so asking for a bundle counts as use of it.
    info->Refresh();
    return info->m_assetBundle;
}

// ---- load scopes

void AssetBundlePool::PopAbStatck() {
    if (m_abAllocStack.empty()) BLogger::Warning("AssetBundlePool PopAbStatck failed");
    else PopAbStatck(m_abAllocStack.back());
}

// Finds the scope by its address, not its contents, as two scopes may hold equal names. Scopes may
// close in any order, and one that is no longer open is ignored. The caller's reference is dead
// afterwards, since the list node is erased.
void AssetBundlePool::PopAbStatck(LoadScope& scope) {
    auto open = std::find_if(m_abAllocStack.begin(), m_abAllocStack.end(), [&](const LoadScope& one) { return &one == &scope; });
    if (open == m_abAllocStack.end()) return;
    LoadScope joined = std::move(*open);
    m_abAllocStack.erase(open);
    for (const std::string& name : joined) {
        if (AssetBundleInfo* info = Find(name)) {
            // With a scope of {dep, main}, dep may drop into the unused set first, but main's turn
            // takes a reference on it and so removes it again. Nothing is closed inside this loop,
            // so the order of the names does not matter.
            RefToAllDependAb(*info);  // by now the loader has opened them
            DecRef(name);
        } else {
            BLogger::Warning("PopAbStatck faield, get asetbundle failed: {0}", Readable(name));
        }
    }
}

void AssetBundlePool::BindAbToStack(const std::string& name) {
    if (m_abAllocStack.empty()) BLogger::Warning("there is no stack in loading");
    // Joins every open scope, not just the newest, so an inner scope that closes first cannot
    // release a bundle an outer one still needs. Two open scopes mean two references, each given
    // back by its own pop.
    for (LoadScope& scope : m_abAllocStack)
        if (!Contains(scope, name)) {
            scope.push_back(name);
            AddRef(name);
        }
}

void AssetBundlePool::BindAssetsToPool(const std::string& name, AssetBundle bundle, bool persist) {
    if (!bundle) return BLogger::Warning("BindAssetsToPool failed. AssetBundle is null, abPath: {0}", name);
    AssetBundleInfo* info = Find(name);
    if (info) {
        BLogger::Assert(info->m_assetBundle == bundle);
    } else {
        // The entry must be in the map before the steps below, because AddRef looks the bundle up
        // by name.
        info = &m_allAssetBundle[name];
        info->m_assetMd5Path = name;
        info->m_assetBundle = std::move(bundle);
        BindAbToStack(name);
        if (AssetBundleDepend::Instance().IsNeverExpireAb(name)) {
            // This reference belongs to the never-expire list and is given back by
            // ReleaseNeverExpire.
            AddRef(name);
            m_neverExpireAssetBundleList.push_back(name);
        }
    }
    info->Refresh();
    // The persist mark can be added by a later bind, but binding again without it does not take it
    // away.
    if (persist || IsNeedPersistAb(name)) {
        info->m_persist = true;
        m_persitAssetBundle.insert(name);
    }
}

// ---- references

bool AssetBundlePool::AddRef(const std::string& name) {
    AssetBundleInfo* info = Find(name);
    if (!info) {
        BLogger::Warning("Add refer failed, find abpath error: {0}", Readable(name));
        return false;
    }
    info->AddRef();
    m_unusedRefAbSet.erase(name);
    return true;
}

void AssetBundlePool::DecRef(const std::string& name) {
    AssetBundleInfo* info = Find(name);
    if (!info) return;
    info->DecRef();
    // Only marks the bundle as a candidate. It stays open, and an AddRef before the next closing
    // pass takes it out of the set.
    if (info->IsUnused()) m_unusedRefAbSet.insert(name);
}

void AssetBundlePool::RefToAllDependAb(AssetBundleInfo& info) {
    if (info.m_addDepRef) return;
    info.m_addDepRef = true;
    // Dependencies that are not open are remembered, so that DecAllDependRef gives back just the
    // references that were really taken. The flag above keeps a second call from counting twice.
    if (const Names* needed = AssetBundleDepend::Instance().GetAssetDeps(info.m_assetMd5Path))
        for (const std::string& name : *needed)
            if (name != info.m_assetMd5Path && !AddRef(name)) info.m_addDepRefFailList.insert(name);
}

void AssetBundlePool::DecAllDependRef(AssetBundleInfo& info) {
    if (!info.m_addDepRef) return;
    info.m_addDepRef = false;
    if (const Names* needed = AssetBundleDepend::Instance().GetAssetDeps(info.m_assetMd5Path))
        for (const std::string& name : *needed)
            if (name != info.m_assetMd5Path && !info.m_addDepRefFailList.contains(name)) DecRef(name);
    info.m_addDepRefFailList.clear();
}

bool AssetBundlePool::IsAssetBundleDependLoad(const std::string& name) const {
    auto found = m_allAssetBundle.find(name);
    return found != m_allAssetBundle.end() && found->second.m_persitAndLoadAllDep;
}

void AssetBundlePool::MarkAssetBundleDependLoad(const std::string& name) {
    AssetBundleInfo* info = IsNeedPersistAb(name) ? Find(name) : nullptr;
    if (info) info->m_persitAndLoadAllDep = true;
}

void AssetBundlePool::RegPersistAssetBundlePath(const Names& names) {
    for (const std::string& name : names)
        for (const std::string& needed : AssetBundleDepend::Instance().GetAssetAllDeps(name))
            if (!Contains(m_mapNeedPersistPath, needed)) m_mapNeedPersistPath.push_back(needed);
}

bool AssetBundlePool::IsNeedPersistAb(const std::string& name) const {
    // Matches by prefix: a registered "ui/common" also covers "ui/common_extra".
    return std::any_of(m_mapNeedPersistPath.begin(), m_mapNeedPersistPath.end(), [&](const std::string& start) { return name.starts_with(start); });
}

// ---- closing

// Assets that were loaded from it stay.
void AssetBundlePool::FreeAssetBundle(const std::string& name) {
    auto found = m_allAssetBundle.find(name);
    if (found == m_allAssetBundle.end()) return;
    // The entry leaves the map before its dependencies are released, but lives until the end of
    // the function, so its records can still be read.
    auto freed = m_allAssetBundle.extract(found);
    m_persitAssetBundle.erase(name);
    m_unusedRefAbSet.erase(name);
    DecAllDependRef(freed.mapped());
}

void AssetBundlePool::ReleaseNeverExpire() {
    for (const std::string& name : std::exchange(m_neverExpireAssetBundleList, {})) DecRef(name);
}

void AssetBundlePool::UnloadAllUnused(bool needClearNeverExpireAb) {
    double start = Clock::RealtimeSinceStartup();
    ++m_currUnloadSeq;
    if (needClearNeverExpireAb) ReleaseNeverExpire();
    int freed = 0;
    // If A is the last user of B, the first round closes A, which puts B into the now empty set,
    // and the second round closes B. The set is swapped out because closing changes it.
    while (!m_unusedRefAbSet.empty())  // what is closed may have been the last that needed others
        for (const std::string& name : std::exchange(m_unusedRefAbSet, {})) {
            AssetBundleInfo* info = Find(name);
            if (!info) continue;
            if (!info->IsUnused()) {
                BLogger::Warning("ab is used, maybe bug: {0}", Readable(name));
                continue;
            }
            FreeAssetBundle(name);
            ++freed;
        }
    BLogger::Info("------------unloadunused pool used time: {0}, abCount[{1}]--------------", Clock::RealtimeSinceStartup() - start, freed);
}

void AssetBundlePool::UnloadBinAssetBundle(const std::string& name) {
    if (!Find(name)) return;
    m_waitUnloadAbList.push_back(name);
    // One frame number serves the whole queue, so each new request makes the earlier ones wait
    // again too.
    m_unloadWaitLastFrame = Clock::FrameCount();
}

void AssetBundlePool::RealUnloadBinAssetBundle(const std::string& name) {
    AssetBundleInfo* info = Find(name);
    // Use is checked again here, since a queued or expired bundle may have gained a reference
    // meanwhile.
    if (info && info->IsUnused()) FreeAssetBundle(name);
}

void AssetBundlePool::BatFreeWaitUnloadAb() {
    Names waiting = std::exchange(m_waitUnloadAbList, {});
    // Goes from the last queued to the first: with {dep, main}, main is closed first and gives
    // back its reference, so dep can go in the same batch.
    for (auto name = waiting.rbegin(); name != waiting.rend(); ++name) RealUnloadBinAssetBundle(*name);
}

void AssetBundlePool::ForceUnloadAll() {
    ReleaseNeverExpire();
    Names names;
    // Names are copied first because closing removes entries from the map.
    for (const auto& [name, info] : m_allAssetBundle) names.push_back(name);
    for (const std::string& name : names)
        if (name != AssetBundleUtil::GetShaderBundlePath()) ForceUnloadBinAssetBundle(name);
}

void AssetBundlePool::ForceUnloadBinAssetBundle(const std::string& name) {
    // Whoever held it must not give its reference back to a bundle that is opened under the same name later.
    std::erase(m_neverExpireAssetBundleList, name);
    for (LoadScope& scope : m_abAllocStack) std::erase(scope, name);
    // Listing the name as a failed reference makes DecAllDependRef skip it later. For bundles that
    // do not depend on it, the extra name has no effect.
    for (auto& [other, info] : m_allAssetBundle)
        if (info.m_addDepRef) info.m_addDepRefFailList.insert(name);
    FreeAssetBundle(name);
}

void AssetBundlePool::Start() {
    engine::StartRoutine(this, "AssetBundlePool", [this] { return AutoExpire(); });
}

engine::Routine AssetBundlePool::AutoExpire() {
    constexpr float restAfterStart = 10;
    co_await engine::NextFrame();
    for (;;) {
        // The queue is served even while automatic expiry is off or a load is running.
        if (m_unloadWaitLastFrame >= 1 && m_unloadWaitLastFrame != Clock::FrameCount()) BatFreeWaitUnloadAb();
        // With a start time of 30, passes begin at 40. StopAutoExpire sets the time to zero, which
        // fails the first test.
        bool started = m_startAutoExpireTime > 1 && Clock::Time() >= m_startAutoExpireTime + restAfterStart;
        // No pass runs during a load or an open scope, when dependencies may be open but not yet
        // referenced by the bundles that need them.
        if (!started || AssetBundleLoader::Instance()->IsHaveLoadingTask() || !m_abAllocStack.empty()) {
            co_await engine::NextFrame();
            continue;
        }
        ExpirePass();
        co_await engine::Seconds(AssetBundlePoolConfig::AutoCheckFreeAssetBundleInterval);
    }
}

void AssetBundlePool::ExpirePass() {
    // Collected before closing, which would change the set being walked. Dependencies released by
    // this pass therefore wait for a later one.
    Names expired;
    for (const std::string& name : m_unusedRefAbSet) {
        AssetBundleInfo* info = Find(name);
        if (!info) continue;
        if (info->m_refCnt >= 1) BLogger::Warning("Assetbundle has refer num , but in unused list: {0}", Readable(name));
        else if (info->CheckExpire(AssetBundlePoolConfig::AutoFreeAssetBundleExpireTime)) expired.push_back(name);
    }
    double start = Clock::RealtimeSinceStartup();
    for (std::size_t i = 0; i < expired.size(); ++i) {
        if (Clock::RealtimeSinceStartup() - start >= AssetBundlePoolConfig::AutoFreeMaxDurOnce) break;
        // With the default of 4, positions 0 to 4 pass, so at most five bundles are closed. The
        // time limit is tested only between closes, so one slow close can overrun it. The rest
        // stay in the unused set for the next pass.
        if (static_cast<std::int32_t>(i) > AssetBundlePoolConfig::AutoFreeMaxFreeAssetOnce) break;
        RealUnloadBinAssetBundle(expired[i]);
    }
}

// ---- for tools

const AssetBundlePoolStat& AssetBundlePool::GetStat() {
    m_stat.assetBundleCount = GetAllAssetBundleCount();
    m_stat.asyncLoadTaskCount = AssetBundleLoader::Instance()->GetAsyncLoadingTaskCount();
    m_stat.loadingResourceCount = AssetBundleLoader::Instance()->GetAsyncLoadingResourceCount();
    m_stat.noClearnAssetBundleCout = static_cast<std::int32_t>(m_persitAssetBundle.size());
    m_stat.assetCacheCount = XResCacheMgr::Instance().CacheCount() + XResCacheMgr::Instance().PersistCount();
    m_stat.abLoadingStackCount = static_cast<std::int32_t>(m_abAllocStack.size());
    m_stat.abUnusedCount = static_cast<std::int32_t>(m_unusedRefAbSet.size());
    // The caller gets a reference to the one shared record, which the next call overwrites.
    return m_stat;
}

void AssetBundlePool::PushAssetBundlePreloadTask(const AbResDepAssetData& data) {
    AssetBundleInfo* info = Find(data.m_ownAbPath);
    // Requests for bundles that are not open or that persist are dropped, as are repeats.
    if (info && !info->m_persist && !Contains(info->m_needPreloadAsset, data)) info->m_needPreloadAsset.push_back(data);
}

void AssetBundlePool::LoadAllForUnload(const std::string& name) {
    if (AssetBundleInfo* info = Find(name))
        for (const AbResDepAssetData& data : info->m_needPreloadAsset)
            if (data.m_assetType) info->m_assetBundle->Load(data.m_assetName, *data.m_assetType);
}

void AssetBundlePool::MarkAssetBundleUnloadHot(const std::string& name) {
    if (AssetBundleInfo* info = Find(name)) info->m_unloadHot = true;
}
