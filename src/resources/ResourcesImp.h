// The service over the bundles, the cache and the pools.
#pragma once
#include "IResources.h"

// Implements IResources as one object for making and destroying nodes, loading assets, streams and
// scenes, and steering cache, pool and bundle expiry. It declares no data members, so the state
// behind these calls is not kept in the object. Loading comes in two styles: the plain calls
// return their result or finish at once, while the Async ones return nothing and report through
// the callback they are given. A few calls are answered right here with an empty body or a fixed
// value.
class ResourcesImp : public IResources {
public:
    void DestroyObject(engine::Ref<engine::Ending> object) override;
    void DestroyObject(engine::Ref<engine::Ending> object, float delay) override;
    engine::ShaderRef FindShader(const std::string& name) override;

    GoRef AllocNode(const std::string& resPath, GoRef parent, bool initEnable) override;
    GoRef AllocNode(const std::string& resPath, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable) override;
    // The node is not returned here, so a caller that needs it must take it from `onLoaded`.
    void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, bool initEnable, const BAsyncOper* oper) override;
    void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable,
                        const BAsyncOper* oper) override;

    // Being optional, the result can tell a missing stream from one whose content is empty.
    std::optional<std::string> LoadStreamAsset(const std::string& path) override;
    std::optional<std::string> LoadStreamTextAsset(const std::string& path) override;
    engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) override;
    void LoadResourceAssetAsync(const std::string& resPath, const engine::AssetType* type, OnAssetLoaded onLoaded, const BAsyncOper* oper) override;
    // The handler takes no arguments: it gets no asset, which has to be fetched by a separate
    // load.
    void PreloadResourceAssetAsync(const std::string& path, engine::Handler<> onLoaded, const BAsyncOper* oper) override;
    void PreloadResourceAsset(const std::string& path) override;

    void InitCacheConfig() override;
    void SetMaxResourceLoadNum(std::int32_t maxLoadNum) override;
    std::int32_t GetMaxResourceLoadNum() override;
    void UnloadUnusedAssets() override {}  // nothing is kept that nobody refers to
    void UnloadUnusedAb(bool unloadNeverExpireAb) override;
    void UnloadBinResource(const std::string& resPath) override;
    // Accepted and ignored, so a caller may not count on any effect for the named resource.
    void MarkResourceHotUnload(const std::string&) override {}
    void SetGoPoolEnable(bool enable) override;
    void SetPoolFullLog(bool enable) override;
    bool IsGoPoolEnable() override;
    void PauseAllCache() override;
    void ResumeAllCache() override;
    void FreeCacheAndPool() override;
    void FreeGoPool() override;
    void StopAssetBundleAutoExpire() override;
    void StartAssetBundleAutoExpire() override;
    bool IsUseAssetBundle() override;

    std::int32_t GetAllAssetBundleCount() override;
    std::int32_t GetGoPoolObjectCount() override;
    std::int32_t GetDelayFreeObjectCount() override;
    std::int32_t GetFreedDelayCount() override;
    void ClearAllDelayDestroy() override;
    std::int32_t GetCacheResourceCount() override;

    void LoadScene(const std::string& sceneName, bool persist) override;
    void LoadSceneAsync(const std::string& sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded) override;
    // Both answers are constant: 0 and false say nothing about real memory or a running
    // collection.
    std::int32_t GetLuaMemUsed() override { return 0; }
    bool IsLuaGcRunning() override { return false; }
};
