// Opens bundles with all they depend on, and loads assets from them: at once, or over several frames.
#pragma once
#include <deque>

#include "AssetBundlePool.h"
#include "ResourceCallbacks.h"
#include "core/BAsyncOper.h"
#include "engine/Material.h"

class AssetBundleLoader : public BBehaviourSingleton<AssetBundleLoader> {
public:
    // Once, before anything is loaded: the file system, the shaders, the readable names.
    bool Init(bool traceMd5);

    engine::AssetRef LoadResource(const std::string& requestAsset, const engine::AssetType& type, bool logNotFound);
    // All assets of a bundle made of a folder, in the order of its list; none where missing.
    std::vector<engine::AssetRef> LoadAllResource(const std::string& requestAsset, const engine::AssetType& type);
    // False when the bundle itself cannot be opened. One that it needs may stay missing.
    bool SyncLoadAllDependAsset(const std::string& bundle, bool persist);

    // One after the other, each with its bundles side by side. A pass takes `intervalDur` seconds at most, unless the
    // load is wanted fast.
    engine::Routine LoadAssetBundleAsync(std::string abPath, OnProgress progress, engine::Handler<std::string, AssetBundle> loadedAction, float intervalDur,
                                         std::string debugFrom, bool loadAsFast);
    engine::RoutineHandle StartLoadAssetBundleAsync(std::string abPath, OnProgress progress, engine::Handler<std::string, AssetBundle> loadedAction,
                                                    std::string debugFrom, bool loadAsFast);
    // Calls back exactly once, with none for every failure and for an operation that was cancelled while it waited.
    engine::Routine LoadResoruceAsync(std::string resPath, const engine::AssetType* type, OnProgress progress, OnAssetLoaded loadedAction,
                                      BAsyncOper::Ticket oper);
    engine::RoutineHandle StartLoadResourceAsync(std::string resPath, const engine::AssetType* type, OnProgress progress, OnAssetLoaded loadedAction,
                                                 const BAsyncOper* oper);

    AssetBundle GetAssetBundle(const std::string& bundle) { return AssetBundlePool::Instance()->TryGetAssetBundle(bundle); }
    engine::ShaderRef FindShader(const std::string& shaderName);

    bool IsAssetBundleExist(const std::string& bundle) const;
    bool IsResourceAbExist(const std::string& resPath) const;
    bool IsSceneAbExist(const std::string& sceneName) const;
    bool IsAllDependAbLoaded(const std::string& bundle);

    bool IsHaveLoadingTask() const { return !m_resourceLoadingMap.empty(); }
    std::int32_t GetAsyncLoadingTaskCount() const { return static_cast<std::int32_t>(m_asyncLoadingTask.size()); }
    std::int32_t GetAsyncLoadingResourceCount() const { return static_cast<std::int32_t>(m_resourceLoadingMap.size()); }

    // For messages.
    std::string MapMd5Name(const std::string& name) const;
    // The asset's name in its bundle.
    static std::string GetResourceFileName(const std::string& resPath) { return resPath.substr(resPath.rfind('/') + 1); }

protected:
    void OnDestroy() override;

private:
    struct AsyncLoadAbTask {
        std::string m_abPath;
    };
    struct AsyncLoadNode {
        std::string m_abPath, m_debugFrom, m_wwwUrl;
        engine::Later<AssetBundle> m_createRequest;
        double m_startTime = 0;
    };
    bool DoLoadAllDependsAsset(const std::string& bundle, bool persist, std::set<std::string>& visited);
    AssetBundle CreateAssetBundle(const std::string& bundle);
    void DropTask(const std::shared_ptr<AsyncLoadAbTask>& task);
    void CheckLoadingQueue(std::vector<AsyncLoadNode>& nodes, float intervalDur, bool loadAsFast);
    bool CheckLoadNode(AsyncLoadNode& node);
    void WarmupAllShaders();
    void LoadMd5Map();

    bool m_bInited = false;
    std::map<std::string, engine::ShaderRef> m_abShaderMap;  // what was not found is remembered too
    std::map<std::string, std::string> m_md5Map;
    AssetBundleFileLoader m_wwwLoader;
    std::deque<std::shared_ptr<AsyncLoadAbTask>> m_asyncLoadingTask;
    std::set<std::string> m_resourceLoadingMap;  // the paths that are loading now
};
