/*
 * Carries out the calls of the resource service, most of them by passing them on to XResource.
 * What it adds itself is the choice between nodes and components when something is destroyed, the
 * handling of a missing asset type, and the reading of the two lists that say which resources are
 * cached or kept. Scenes that load over time run as routines on ResourceInst, and the load limit
 * and the bundle switch are read straight from GameCoreConfig.
 */
#include "ResourcesImp.h"

#include "AssetBundleUtil.h"
#include "EngineSceneLoader.h"
#include "ResourceInst.h"
#include "XResource.h"
#include "engine/Loop.h"
#include "engine/Paths.h"

using engine::Json;

// A delay of 0 takes the immediate branch of the overload below.
void ResourcesImp::DestroyObject(engine::Ref<engine::Ending> object) { DestroyObject(object, 0); }

void ResourcesImp::DestroyObject(engine::Ref<engine::Ending> object, float delay) {
    // Nodes are given back through XResource, which can pool them, while a component is destroyed
    // by itself and its node stays. Null or an object of another kind fits neither cast, and
    // nothing happens.
    if (auto* node = dynamic_cast<engine::Node*>(object.Get())) {
        // A negative delay counts as none.
        if (delay > 0) XResource::FreeNode(node, delay, false);
        else XResource::FreeNode(node, false);
    } else if (auto* component = dynamic_cast<engine::Component*>(object.Get())) {
        if (delay > 0) component->Invoke(delay, {component, &engine::Component::Destroy});
        else component->Destroy();
    }
}

engine::ShaderRef ResourcesImp::FindShader(const std::string& name) { return XResource::FindShader(name); }

// ---- instances

GoRef ResourcesImp::AllocNode(const std::string& resPath, GoRef parent, bool initEnable) {
    return XResource::AllocOrNewInstanceGo(resPath, parent, initEnable);
}

GoRef ResourcesImp::AllocNode(const std::string& resPath, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable) {
    // The place is a local that is passed by its address, so it is valid just for the length of
    // this call.
    LocalPlace place{position, rotation};
    return XResource::AllocOrNewInstanceGo(resPath, parent, initEnable, &place);
}

void ResourcesImp::AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, bool initEnable, const BAsyncOper* oper) {
    // XResource takes oper before initEnable, the other way round than this method.
    XResource::AllocOrNewInstanceGoAsync(resPath, onLoaded, parent, oper, initEnable);
}

void ResourcesImp::AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Quat rotation,
                                  bool initEnable, const BAsyncOper* oper) {
    XResource::AllocOrNewInstanceGoAsync(resPath, onLoaded, parent, oper, initEnable, {position, rotation});
}

// ---- assets

std::optional<std::string> ResourcesImp::LoadStreamAsset(const std::string& path) { return engine::ReadPackaged(path); }

std::optional<std::string> ResourcesImp::LoadStreamTextAsset(const std::string& path) {
    std::optional<std::string> text = LoadStreamAsset(path);
    // An empty text is turned into none, so a caller that gets a value has at least one byte to
    // read.
    return text && !text->empty() ? text : std::nullopt;
}

engine::AssetRef ResourcesImp::LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) {
    // The type is dereferenced below, so null has to end here. The asynchronous form accepts null
    // and takes it for any type.
    if (!type) {
        BLogger::Fatal("Invalid asset type");
        return nullptr;
    }
    // Filled by LoadAsset as an out parameter; callers of the service do not learn where the asset
    // came from.
    LoadFromType source;
    return XResource::LoadAsset(path, *type, source, logNotFound);
}

void ResourcesImp::LoadResourceAssetAsync(const std::string& resPath, const engine::AssetType* type, OnAssetLoaded onLoaded, const BAsyncOper* oper) {
    XResource::LoadAsync(resPath, type ? *type : engine::AssetType::Any(), onLoaded, oper);
}

void ResourcesImp::PreloadResourceAssetAsync(const std::string& path, engine::Handler<> onLoaded, const BAsyncOper* oper) {
    // The wrapper drops the asset, which may be null. The caller hears that the load has ended,
    // not whether it succeeded. The handler needs an owner, and the cache manager serves as one.
    OnAssetLoaded ended(&XResCacheMgr::Instance(), [onLoaded](engine::AssetRef) { onLoaded(); });
    LoadResourceAssetAsync(path, &engine::AssetType::Any(), ended, oper);
}

// The result is dropped, and false keeps a path that is not found out of the log.
void ResourcesImp::PreloadResourceAsset(const std::string& path) { LoadResourceAsset(path, &engine::AssetType::Any(), false); }

// ---- the cache

// Registers the entries up to the first that cannot be used.
static bool ReadCacheList(std::string_view text) {
    std::string error;
    // When the text cannot be parsed there is no list, the loop below runs over nothing, and the
    // text in error decides both the message and the result.
    std::optional<Json> list = Json::Parse(text, &error);
    // Valid JSON of another kind, such as an object, leaves error empty and so needs its own
    // message and return.
    if (list && !list->Is(Json::Kind::Array)) {
        BLogger::Error("parse depends json error");
        return false;
    }
    // Both branches give one temporary list, which the loop keeps alive until it ends.
    for (const Json& entry : list ? list->AsArray() : Json::Items{}) {
        // In a list of an object for A, the number 5 and an object for B, A is registered, 5 ends
        // the loop, B is not reached and the result is false. A stays registered.
        if (!entry.Is(Json::Kind::Object)) {
            error = "no object";
            break;
        }
        auto asset = AssetBundleUtil::ReadJsonKey<std::string>(entry, "asset");
        auto time = AssetBundleUtil::ReadJsonKey<std::int32_t>(entry, "time"), poolcnt = AssetBundleUtil::ReadJsonKey<std::int32_t>(entry, "poolcnt");
        // An entry that is skipped for its empty path is no failure: the loop goes on and the
        // result can still be true.
        if (!asset.empty()) XResource::RegCacheResPath(asset, time, poolcnt);  // without a path it would fit every resource
    }
    if (!error.empty()) BLogger::Error("LoadCacheAndTimeConfig failed: " + error);
    return error.empty();
}

// Assets must be loadable before this is called, since both lists are assets themselves. The lists
// do not depend on each other: whatever happens to the cache list, the persist list is still
// registered if it was loaded.
void ResourcesImp::InitCacheConfig() {
    const std::string cachePath = "Config/CacheConfig/need_cache_list", persistPath = "Config/CacheConfig/need_persist_list";
    auto cacheList = XResource::LoadAsset<engine::TextAsset>(cachePath), persistList = XResource::LoadAsset<engine::TextAsset>(persistPath);
    // Two different failures: the list was not found, or it was found and could not be used to its
    // end. In the second case the entries before the bad one are in force.
    if (!cacheList) BLogger::Error("read need cache resource list config failed");
    else if (!ReadCacheList(cacheList->Text())) BLogger::Warning("-------------LoadCacheAndTimeConfig failed: {0}", cachePath);
    if (!persistList) return BLogger::Error("read need persist resource list config failed");
    std::vector<std::string> lines = AssetBundleUtil::ReadTextStringList(persistList->Text());
    XResource::RegPersistResPath(lines);
    BLogger::Info("-------------register need persist res list: {0}", lines.size());
}

void ResourcesImp::SetMaxResourceLoadNum(std::int32_t maxLoadNum) { XResource::SetMaxResourceAsyncLoadNum(maxLoadNum); }
// The limit that ResourceInst compares with the number of its running loads before it starts
// another.
std::int32_t ResourcesImp::GetMaxResourceLoadNum() { return GameCoreConfig::ResourceMaxAsyncLoadNum; }
void ResourcesImp::UnloadUnusedAb(bool unloadNeverExpireAb) { XResource::UnloadUnusedAb(unloadNeverExpireAb); }
void ResourcesImp::UnloadBinResource(const std::string& resPath) {
    // The resource is given up first, then the bundle of the same path.
    XResource::UnloadResource(resPath);
    XResource::UnloadBinAssetBundle(resPath);
}
// The switch is a static of XResource, so it holds for the whole program and not for this object.
void ResourcesImp::SetGoPoolEnable(bool enable) { XResource::s_enableGoPoolRecycle = enable; }
void ResourcesImp::SetPoolFullLog(bool enable) { XResource::SetLogWhenPoolFull(enable); }
bool ResourcesImp::IsGoPoolEnable() { return XResource::s_enableGoPoolRecycle; }
void ResourcesImp::PauseAllCache() { XResource::PauseAllCache(); }
void ResourcesImp::ResumeAllCache() { XResource::ResumeAllCache(); }
void ResourcesImp::FreeCacheAndPool() { XResource::FreeAllCacheAndGo(); }
void ResourcesImp::FreeGoPool() { XResource::FreeAllPoolGo(); }
void ResourcesImp::StopAssetBundleAutoExpire() { XResource::StopAutoResourceExpire(); }
void ResourcesImp::StartAssetBundleAutoExpire() { XResource::StartAssetBundleAutoExpire(); }
bool ResourcesImp::IsUseAssetBundle() { return GameCoreConfig::UseAssetBundle; }

// Without bundles the answer is 0 and the pool's instance is not asked for.
std::int32_t ResourcesImp::GetAllAssetBundleCount() { return IsUseAssetBundle() ? AssetBundlePool::Instance()->GetAllAssetBundleCount() : 0; }
std::int32_t ResourcesImp::GetGoPoolObjectCount() { return XResource::GetGoPoolObjectCount(); }
std::int32_t ResourcesImp::GetDelayFreeObjectCount() { return XResource::GetDelayDestroyCount(); }
std::int32_t ResourcesImp::GetFreedDelayCount() { return XResource::GetFreedDelayCount(); }
void ResourcesImp::ClearAllDelayDestroy() { XResource::ClearAllDelayDestroy(); }
std::int32_t ResourcesImp::GetCacheResourceCount() { return XResource::GetCacheResourceCount(); }

// ---- scenes

void ResourcesImp::LoadScene(const std::string& sceneName, bool persist) { EngineSceneLoader::LoadScene(sceneName, persist); }

void ResourcesImp::LoadSceneAsync(const std::string& sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded) {
    // The caller gets no handle to the routine, so progress and end reach it only through the two
    // handlers.
    engine::StartRoutine(ResourceInst::Instance(), "LoadSceneAsync", EngineSceneLoader::LoadSceneAsync, sceneName, sceneProgress, onLoaded);
}
