/*
 * Loads assets by path and makes, hands out and takes back instances of node templates. A load
 * asks the cache first, then the bundles or the built-in resources, and caches the result if a
 * rule wants it. An instance comes from the pool or is copied from its template, and the copy is
 * recorded if its path may be pooled. FreeNode uses that record to choose between pool and
 * destruction. Recording, pausing and freeing must therefore stay in step between XGoPoolMgr and
 * XResCacheMgr.
 */
#include "XResource.h"

#include "AssetBundleDepend.h"
#include "AssetBundleUtil.h"
#include "CommHelper.h"
#include "ResourceInst.h"
#include "engine/Builtin.h"
#include "engine/Log.h"

using engine::AssetRef;
using engine::AssetType;

namespace {

// Texts may be missing: a table has no translation. Anything else is a fault, whatever the logger's level.
void ReportMissing(const std::string& path, const AssetType& type) {
    // Compares addresses, so it relies on the type being the very object that AssetType::Of
    // returns.
    if (&type == &AssetType::Of<engine::TextAsset>()) BLogger::Info("load resource[{0}] failed", path);
    else engine::LogError(engine::Format("load resource[{0}] failed", path));
}

}  // namespace

// ---- assets

AssetRef XResource::LoadAsset(const std::string& path, const AssetType& type, LoadFromType& loadFromType, bool logNotFound) {
    // Set at once so that the early return for an empty path reports no source.
    loadFromType = LoadFromType::FROM_INVALD;
    if (path.empty()) {
        BLogger::Warning("load resource path is null");
        return nullptr;
    }
    // Comes before the cache lookup, so hits are recorded as well.
    if (AssetBundleUtil::RecordLoadFileFunc) AssetBundleUtil::RecordLoadFileFunc(path);
    XResCacheMgr& cache = XResCacheMgr::Instance();
    if (AssetRef cached = cache.GetCacheData(path, loadFromType)) return cached;
    bool bundles = AssetBundleUtil::IsLoadResourceFromAssetBundle();
    // Overwrites the miss that GetCacheData reported. It stays set when the load fails, so success
    // shows in the returned asset and not in this value.
    loadFromType = bundles ? LoadFromType::FROM_ASSETBUNDLE : LoadFromType::FROM_RESOURCE;
    AssetRef asset = bundles ? AssetBundleLoader::Instance()->LoadResource(path, type, true) : engine::LoadBuiltin(path, type);
    std::int32_t cacheTime;
    if (!asset) {
        if (logNotFound) ReportMissing(path, type);
    } else if (cache.IsNeedCache(path, cacheTime)) {
        cache.AddCache(path, asset, loadFromType, cacheTime, false);
    }
    return asset;
}

std::optional<std::string> XResource::LoadBin(const std::string& path, bool logNotFound) {
    // The bytes are copied into a string that does not depend on the asset. An empty text gives an
    // empty string; none means that no asset was found.
    if (auto text = LoadAsset<engine::TextAsset>(path)) return std::string(text->Bytes());
    if (logNotFound) BLogger::Info("Resource.Load({0}) failed", path);
    return std::nullopt;
}

engine::RoutineHandle XResource::LoadAsync(const std::string& resPath, const AssetType& type, OnAssetLoaded loadedAction, const BAsyncOper* oper) {
    std::string key = CommHelper::NormalFilePath(resPath);
    if (AssetBundleUtil::RecordLoadFileFunc) AssetBundleUtil::RecordLoadFileFunc(key);
    LoadFromType source;
    if (AssetRef cached = XResCacheMgr::Instance().GetCacheData(key, source)) {
        // On a hit the action runs before this function returns, and the null handle means that
        // there is nothing to wait for, not a failure.
        loadedAction(cached);
        return nullptr;
    }
    bool bundles = AssetBundleUtil::IsLoadResourceFromAssetBundle();
    // The type is captured by reference and must outlive the load. The ticket tells, when the load
    // ends, whether the caller's operation still stands.
    OnAssetLoaded finish(&XResCacheMgr::Instance(), [=, &type, ticket = BAsyncOper::Ticket(oper)](AssetRef asset) {
        XResCacheMgr& cache = XResCacheMgr::Instance();
        if (!asset && ticket.IsValid()) ReportMissing(resPath, type);
        std::int32_t cacheTime;
        LoadFromType known;
        // A bundle asset is cached even if the caller has cancelled, a built-in one only if not.
        // The last test finds an asset that another load stored meanwhile.
        if (asset && (bundles || ticket.IsValid()) && cache.IsNeedCache(resPath, cacheTime) && !cache.GetCacheData(resPath, known))
            cache.AddCache(resPath, asset, bundles ? LoadFromType::FROM_ASSETBUNDLE : LoadFromType::FROM_RESOURCE, cacheTime, false);
        // After a cancel the action is not called at all, so callers must not wait for a final
        // null.
        if (ticket.IsValid()) loadedAction(asset);
        else BLogger::Info("curr operation is cancel: {0}", resPath);
    });
    return bundles ? AssetBundleLoader::Instance()->StartLoadResourceAsync(resPath, &type, {}, finish, oper)
                   : ResourceInst::Instance()->StartLoadResourceAsync(resPath, &type, finish, oper);
}

engine::ShaderRef XResource::FindShader(const std::string& shaderName) {
    // A shader the bundles do not have is still looked for among the built-in ones.
    if (AssetBundleUtil::IsLoadShaderFromAssetBundle())
        if (engine::ShaderRef shader = AssetBundleLoader::Instance()->FindShader(shaderName)) return shader;
    return engine::LoadBuiltin<engine::Shader>(shaderName);
}

// Both sides change together. The cache takes no new assets, and the pool keeps no record of new
// instances and refuses those that come back, so they are destroyed. What is already cached or
// pooled can still be handed out.
void XResource::SetPaused(bool paused) {
    XResCacheMgr::Instance().SetPauseCache(paused);
    XGoPoolMgr::Instance()->m_pauseGoPool = paused;
}

void XResource::StartAutoResourceExpire() {
    if (GameCoreConfig::UseAssetBundle) AssetBundlePool::Instance()->StartAutoExpire();
}

void XResource::StopAutoResourceExpire() {
    if (GameCoreConfig::UseAssetBundle) AssetBundlePool::Instance()->StopAutoExpire();
}

void XResource::FreeAllCacheAndGo() {
    // Clears the records too, so instances in use are destroyed when they are freed. Persistent
    // assets outlast both steps.
    FreeAllPoolGo();
    XResCacheMgr::Instance().RemoveAllCache();
}

void XResource::UnloadUnusedAb(bool unloadNeverExpireAb) {
    if (GameCoreConfig::UseAssetBundle) AssetBundlePool::Instance()->UnloadAllUnused(unloadNeverExpireAb);
}

void XResource::UnloadResource(const std::string& resPath) {
    // Destroys the pooled instances and leaves those in use alone. For a persistent path the asset
    // stays cached after the next line, so its instances can still be pooled later.
    XGoPoolMgr::Instance()->FreeGoByResPath(resPath);
    XResCacheMgr::Instance().RemoveCache(resPath);
}

void XResource::UnloadBinAssetBundle(const std::string& resPath) {
    if (!GameCoreConfig::UseAssetBundle) return;
    // The owner is looked up by the normalized path; an empty result means that no bundle is known
    // for it.
    std::string bundle = AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(CommHelper::NormalFilePath(resPath));
    if (bundle.empty()) BLogger::Info("Find Assetbundle from respath failed: {0}", resPath);
    else AssetBundlePool::Instance()->UnloadBinAssetBundle(bundle);
}

// ---- instances

GoRef XResource::AllocOrNewInstanceGo(const std::string& resPath, GoRef parent, bool initEnable, const LocalPlace* place) {
    // The pool goes first, which saves both the load and the copy. A null place leaves the
    // position and rotation as they are.
    if (GoRef pooled = XGoPoolMgr::Instance()->AllocCacheGo(resPath, parent, place, initEnable)) return pooled;
    if (auto original = LoadAsset<engine::NodeTemplate>(resPath, true)) return NewInstance(resPath, *original, parent, initEnable, place);
    BLogger::Info("XResource.Load failed, ResPath[{0}]", resPath);
    return nullptr;
}

engine::RoutineHandle XResource::AllocOrNewInstanceGoAsync(const std::string& resPath, OnNodeLoaded loadedAction, GoRef parent, const BAsyncOper* oper,
                                                           bool initEnable, LocalPlace place) {
    // Unlike in the direct version there is always a place here, so position and rotation are set
    // in any case.
    if (GoRef pooled = XGoPoolMgr::Instance()->AllocCacheGo(resPath, parent, &place, initEnable)) {
        loadedAction(pooled);
        return nullptr;
    }
    double start = engine::Clock::RealtimeSinceStartup();
    // Remembered now, because later an empty parent could mean either that none was asked for or
    // that it has ended. A call without a parent still gets its instance; one whose parent ended
    // gets null.
    bool hasParent = static_cast<bool>(parent);
    OnAssetLoaded finish(&XResCacheMgr::Instance(), [=](AssetRef asset) {
        if (AssetBundleUtil::traceAssetBundleDebug) BLogger::Info("Load resource[{0}] usedTime:{1}", resPath, engine::Clock::RealtimeSinceStartup() - start);
        // Without an action no instance is made, yet LoadAsync has already cached a freshly loaded
        // template if a rule wants it, so such a call can serve to load ahead.
        if (!loadedAction) return;
        auto original = std::dynamic_pointer_cast<engine::NodeTemplate>(asset);
        // Without its parent, which ended meanwhile, nobody would ever remove it.
        bool wanted = original && (parent || !hasParent);
        loadedAction(wanted ? NewInstance(resPath, *original, parent, initEnable, &place) : nullptr);
    });
    return LoadAsync(resPath, AssetType::Of<engine::NodeTemplate>(), finish, oper);
}

GoRef XResource::NewInstance(const std::string& resPath, const engine::NodeTemplate& original, GoRef parent, bool initEnable, const LocalPlace* place) {
    GoRef instance = original.Root().Copy(parent, false);
    if (place) {
        instance->SetLocalPosition(place->position);
        instance->SetLocalRotation(place->rotation);
    }
    instance->SetActive(original.Root().Active());
    // Records the scale of the fresh copy before the caller can change it; AllocCacheGo puts this
    // scale back at each reuse.
    AddRecycleGoProperty(resPath, instance, instance->LocalScale());
    // The flag can only switch off: with true, the instance keeps the active state of its
    // template.
    if (!initEnable) instance->SetActive(false);
    return instance;
}

void XResource::AddRecycleGoProperty(const std::string& resPath, GoRef instance, engine::Vec3 initScale) {
    // A path with a limit of 0 gets no record, so FreeNode later finds none and destroys the
    // instance.
    if (s_enableGoPoolRecycle && XResCacheMgr::Instance().GetMaxGoPoolCnt(resPath) > 0)
        XGoPoolMgr::Instance()->AddNewRecycleProperty(instance, resPath, initScale);
}

// IsNeedRecycle fills in the property that names the pool. When it refuses, it has dropped the
// record already and destroying is left to this function. AddCacheGo may still destroy the
// instance if the pool is full.
void XResource::FreeNode(GoRef instance, bool forceNoPool) {
    GoProperty property;
    if (!instance) return;
    // HasInstance comes first, so that Instance() is not called when there is no pool.
    if (s_enableGoPoolRecycle && XGoPoolMgr::HasInstance() && XGoPoolMgr::Instance()->IsNeedRecycle(instance, property, forceNoPool))
        XGoPoolMgr::Instance()->AddCacheGo(std::string(property.resPath), instance, property);
    else instance->Destroy();
}

// Whether to pool is decided now and not asked again when the delay is over. Until then the
// instance stays as it is, since AddCacheGo is what deactivates it.
void XResource::FreeNode(GoRef instance, float delay, bool forceNoPool) {
    GoProperty property;
    if (!instance) return;
    if (s_enableGoPoolRecycle && XGoPoolMgr::HasInstance() && XGoPoolMgr::Instance()->IsNeedRecycle(instance, property, forceNoPool))
        XGoPoolMgr::Instance()->DelayDestroy(instance, property, delay);
    else instance->DestroyAfter(delay);
}

void XResource::FreeAllPoolGo() {
    if (XGoPoolMgr::HasInstance()) XGoPoolMgr::Instance()->FreeAllCacheGo();
}

// Ends the waiting early: the instances go to their pools now, as if their time had come.
void XResource::ClearAllDelayDestroy() {
    if (XGoPoolMgr::HasInstance()) XGoPoolMgr::Instance()->ClearAllDelayDestroy();
}

// Without a pool the counts are 0, so asking for them does not call for an instance.
std::int32_t XResource::GetGoPoolObjectCount() { return XGoPoolMgr::HasInstance() ? XGoPoolMgr::Instance()->TotalPoolObjectCount() : 0; }
std::int32_t XResource::GetDelayDestroyCount() { return XGoPoolMgr::HasInstance() ? XGoPoolMgr::Instance()->DelayDestroyCount() : 0; }
std::int32_t XResource::GetFreedDelayCount() { return XGoPoolMgr::HasInstance() ? XGoPoolMgr::Instance()->FreedDestroyCount() : 0; }
