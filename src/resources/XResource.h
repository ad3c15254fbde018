// The road of every asset: the cache first, then the bundles or what is built in. And instances of templates, used ones
// where there are any.
#pragma once
#include <optional>

#include "AssetBundleLoader.h"
#include "XGoPoolMgr.h"
#include "XResCacheMgr.h"
#include "core/GameCoreConfig.h"
#include "engine/NodeTemplate.h"
#include "engine/TextAsset.h"

class XResource {
public:
    // ---- assets
    static engine::AssetRef LoadAsset(const std::string& path, const engine::AssetType& type, LoadFromType& loadFromType, bool logNotFound);
    template <class T> static std::shared_ptr<T> LoadAsset(const std::string& path, bool logNotFound = false) {
        LoadFromType source;
        return std::dynamic_pointer_cast<T>(LoadAsset(path, engine::AssetType::Of<T>(), source, logNotFound));
    }
    static std::optional<std::string> LoadBin(const std::string& path, bool logNotFound);
    // None when the cache has answered at once. A cancelled operation hears nothing.
    static engine::RoutineHandle LoadAsync(const std::string& resPath, const engine::AssetType& type, OnAssetLoaded loadedAction, const BAsyncOper* oper);
    static engine::ShaderRef FindShader(const std::string& shaderName);

    static void RegPersistResPath(const std::vector<std::string>& list) { XResCacheMgr::Instance().RegPersistResPath(list); }
    static void RegCacheResPath(const std::string& resPath, std::int32_t cacheTime, std::int32_t maxPoolCnt) {
        XResCacheMgr::Instance().RegCacheResPath(resPath, cacheTime, maxPoolCnt);
    }
    static void SetMaxResourceAsyncLoadNum(std::int32_t count) { GameCoreConfig::ResourceMaxAsyncLoadNum = count; }
    static std::int32_t GetCacheResourceCount() { return XResCacheMgr::Instance().CacheCount() + XResCacheMgr::Instance().PersistCount(); }

    static void PauseAllCache() { SetPaused(true); }
    static void ResumeAllCache() { SetPaused(false); }
    // Unused bundles are closed only between start and stop.
    static void StartAutoResourceExpire();
    static void StopAutoResourceExpire();
    static void StartAssetBundleAutoExpire() { StartAutoResourceExpire(); }

    static void FreeAllCacheAndGo();
    static void UnloadUnusedAb(bool unloadNeverExpireAb);
    static void UnloadResource(const std::string& resPath);
    static void UnloadBinAssetBundle(const std::string& resPath);

    // ---- instances
    static inline bool s_enableGoPoolRecycle = false;
    static constexpr float PoolWaitReuseTime = 0.2f;  // what came back just now may still be seen

    // Without a place it stands under the parent as its template says.
    static GoRef AllocOrNewInstanceGo(const std::string& resPath, GoRef parent, bool initEnable, const LocalPlace* place = nullptr);
    // The short form puts it at the parent's origin.
    static engine::RoutineHandle AllocOrNewInstanceGoAsync(const std::string& resPath, OnNodeLoaded loadedAction, GoRef parent, const BAsyncOper* oper,
                                                           bool initEnable, LocalPlace place = {});
    static void AddRecycleGoProperty(const std::string& resPath, GoRef instance, engine::Vec3 initScale);
    // Back into its pool, or destroyed.
    static void FreeNode(GoRef instance, bool forceNoPool);
    static void FreeNode(GoRef instance, float delay, bool forceNoPool);

    static void FreeAllPoolGo();
    static void ClearAllDelayDestroy();
    static std::int32_t GetGoPoolObjectCount();
    static std::int32_t GetDelayDestroyCount();
    static std::int32_t GetFreedDelayCount();
    static void SetLogWhenPoolFull(bool log) { XGoPoolMgr::Instance()->LogWhenPoolFull = log; }

private:
    static void SetPaused(bool paused);
    static GoRef NewInstance(const std::string& resPath, const engine::NodeTemplate& original, GoRef parent, bool initEnable, const LocalPlace* place);
};
