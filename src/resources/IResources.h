// The service behind `DResources`.
#pragma once
#include <optional>

#include "ResourceCallbacks.h"
#include "core/BAsyncOper.h"
#include "engine/Material.h"

// The contract that DResources calls through its registered implementation: nodes made from
// templates, assets, scenes, and control over caches and pools. Synchronous calls hand the result
// back, asynchronous ones deliver it to a handler and accept a BAsyncOper for cancelling. Callers
// of DResources get shorter overloads; here each argument must be given.
class IResources {
public:
    virtual ~IResources() = default;

    // Takes nodes and other engine objects alike, as DResources passes both through this one
    // method.
    virtual void DestroyObject(engine::Ref<engine::Ending> object) = 0;
    virtual void DestroyObject(engine::Ref<engine::Ending> object, float delay) = 0;
    virtual engine::ShaderRef FindShader(const std::string& name) = 0;

    // `parent` may be null, which is the default in DResources.
    virtual GoRef AllocNode(const std::string& resPath, GoRef parent, bool initEnable) = 0;
    virtual GoRef AllocNode(const std::string& resPath, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable) = 0;
    // `oper` may be null, since the DResources overloads default to that; an implementation must
    // test it before use.
    virtual void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, bool initEnable, const BAsyncOper* oper) = 0;
    virtual void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable,
                                const BAsyncOper* oper) = 0;

    virtual std::optional<std::string> LoadStreamAsset(const std::string& path) = 0;
    virtual std::optional<std::string> LoadStreamTextAsset(const std::string& path) = 0;
    // `type` says which kind is wanted, yet the result is untyped; the templates in DResources
    // cast it and treat a mismatch as missing. `logNotFound` lets a caller probe for an asset
    // without a report.
    virtual engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) = 0;
    virtual void LoadResourceAssetAsync(const std::string& resPath, const engine::AssetType* type, OnAssetLoaded onLoaded, const BAsyncOper* oper) = 0;
    // The handler carries no result, so it tells that the preload has ended, not whether it
    // succeeded.
    virtual void PreloadResourceAssetAsync(const std::string& path, engine::Handler<> onLoaded, const BAsyncOper* oper) = 0;
    // DResources filters out empty paths before this call; a direct caller has to do so itself.
    virtual void PreloadResourceAsset(const std::string& path) = 0;

    virtual void InitCacheConfig() = 0;
    // DResources does not forward this pair; its SetResourceLoadLimit just switches a flag in
    // GameCoreConfig.
    virtual void SetMaxResourceLoadNum(std::int32_t maxLoadNum) = 0;
    virtual std::int32_t GetMaxResourceLoadNum() = 0;
    virtual void UnloadUnusedAssets() = 0;
    virtual void UnloadUnusedAb(bool unloadNeverExpireAb) = 0;
    virtual void UnloadBinResource(const std::string& resPath) = 0;
    virtual void MarkResourceHotUnload(const std::string& resPath) = 0;
    virtual void SetGoPoolEnable(bool enable) = 0;
    virtual void SetPoolFullLog(bool enable) = 0;
    virtual bool IsGoPoolEnable() = 0;
    virtual void PauseAllCache() = 0;
    virtual void ResumeAllCache() = 0;
    virtual void FreeCacheAndPool() = 0;
    virtual void FreeGoPool() = 0;
    // The expiry switches of DResources go to XResource and do not reach this pair.
    virtual void StopAssetBundleAutoExpire() = 0;
    virtual void StartAssetBundleAutoExpire() = 0;
    virtual bool IsUseAssetBundle() = 0;

    virtual std::int32_t GetAllAssetBundleCount() = 0;
    virtual std::int32_t GetGoPoolObjectCount() = 0;
    virtual std::int32_t GetDelayFreeObjectCount() = 0;
    virtual std::int32_t GetFreedDelayCount() = 0;
    virtual void ClearAllDelayDestroy() = 0;
    virtual std::int32_t GetCacheResourceCount() = 0;

    virtual void LoadScene(const std::string& sceneName, bool persist) = 0;
    // The scene counts as loaded when `onLoaded` is called, not when this method returns.
    virtual void LoadSceneAsync(const std::string& sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded) = 0;
    virtual std::int32_t GetLuaMemUsed() = 0;
    virtual bool IsLuaGcRunning() = 0;
};
