// Resources for tools that load assets without running the game: straight from their source, no pools, no bundles.
#pragma once
#include "resources/IResources.h"

// Fulfils the whole of IResources, so code written for the running game can be used by a tool.
// What concerns pools, bundles and memory does nothing or answers zero, as there is nothing to
// manage.
class EditorNotRunResourcesImp : public IResources {
public:
    // The same as the version below with a delay of 0, so both treat the kinds of objects alike.
    void DestroyObject(engine::Ref<engine::Ending> object) override;
    void DestroyObject(engine::Ref<engine::Ending> object, float delay) override;
    // May be null, if no shader has that name.
    engine::ShaderRef FindShader(const std::string& name) override;

    // Each successful call makes a new copy, as no pool hands out used ones. Test the result: it
    // is null if no template is found.
    GoRef AllocNode(const std::string& resPath, GoRef parent, bool initEnable) override;
    GoRef AllocNode(const std::string& resPath, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable) override;
    // These answer at once, with none.
    void AllocNodeAsync(const std::string&, OnNodeLoaded onLoaded, GoRef, bool, const BAsyncOper*) override { onLoaded(nullptr); }
    // Position, rotation and parent don't matter here, as no node is made. onLoaded runs before
    // the call returns, so whatever it touches must be ready beforehand.
    void AllocNodeAsync(const std::string&, OnNodeLoaded onLoaded, GoRef, engine::Vec3, engine::Quat, bool, const BAsyncOper*) override { onLoaded(nullptr); }
    // Null says nothing about whether the asset exists. A tool that needs it must use
    // LoadResourceAsset.
    void LoadResourceAssetAsync(const std::string&, const engine::AssetType*, OnAssetLoaded onLoaded, const BAsyncOper*) override { onLoaded(nullptr); }

    std::optional<std::string> LoadStreamAsset(const std::string& path) override;
    // Gives the same bytes as LoadStreamAsset, with no change of encoding or line ends.
    std::optional<std::string> LoadStreamTextAsset(const std::string& path) override;
    // logNotFound has no effect; a caller that wants a missing asset reported must test for null.
    engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) override;

    void PreloadResourceAssetAsync(const std::string&, engine::Handler<>, const BAsyncOper*) override {}
    void PreloadResourceAsset(const std::string&) override {}
    void InitCacheConfig() override {}
    void SetMaxResourceLoadNum(std::int32_t) override {}
    // Not the number given to SetMaxResourceLoadNum, which isn't kept. Don't save this and set it
    // again later expecting the old limit.
    std::int32_t GetMaxResourceLoadNum() override { return 0; }
    void UnloadUnusedAssets() override {}  // an asset goes with its last holder
    void UnloadUnusedAb(bool) override {}
    void UnloadBinResource(const std::string&) override {}
    void MarkResourceHotUnload(const std::string&) override {}
    void SetGoPoolEnable(bool) override {}
    void SetPoolFullLog(bool) override {}
    // Stays false even after SetGoPoolEnable(true).
    bool IsGoPoolEnable() override { return false; }
    void PauseAllCache() override {}
    void ResumeAllCache() override {}
    void FreeCacheAndPool() override {}
    void FreeGoPool() override {}
    void StopAssetBundleAutoExpire() override {}
    void StartAssetBundleAutoExpire() override {}
    // Independent of GameCoreConfig::UseAssetBundle, which DPlatform::IsUseAssetBundle returns;
    // the two can differ while a tool runs.
    bool IsUseAssetBundle() override { return false; }
    std::int32_t GetAllAssetBundleCount() override { return 0; }
    // Zero means that nothing is counted, not that a pool has been emptied.
    std::int32_t GetGoPoolObjectCount() override { return 0; }
    std::int32_t GetDelayFreeObjectCount() override { return 0; }
    std::int32_t GetFreedDelayCount() override { return 0; }
    void ClearAllDelayDestroy() override {}
    std::int32_t GetCacheResourceCount() override { return 0; }
    void LoadScene(const std::string&, bool) override {}
    void LoadSceneAsync(const std::string&, OnProgress, engine::Handler<>) override {}
    std::int32_t GetLuaMemUsed() override { return 0; }
    bool IsLuaGcRunning() override { return false; }
};
