/*
 * Loads a scene's bundle by the hash of its path, blocking or as a coroutine. Both ways pass
 * through Begin, which clears the last error, so an error text must be read before the next load
 * starts.
 */
#include "SceneAssetLoader.h"

#include "AssetBundleUtil.h"

// Gives the bundle's name.
std::string SceneAssetLoader::Begin(const std::string& sceneName) {
    ResetErr();
    std::string path = AssetBundleUtil::NormalScenePath(sceneName);
    if (AssetBundleUtil::RecordLoadFileFunc) AssetBundleUtil::RecordLoadFileFunc(path);
    return AssetBundleUtil::GetPathHash(path);
}

bool SceneAssetLoader::LoadSceneAssetBundle(const std::string& sceneName, bool persist) {
    std::string bundle = Begin(sceneName);
    if (AssetBundleLoader::Instance()->SyncLoadAllDependAsset(bundle, persist)) return true;
    m_errInfo = engine::Format("Load depends asset failed, scene path[{0}]", AssetBundleUtil::NormalScenePath(sceneName));
    BLogger::Info("{0}", m_errInfo);
    return false;
}

engine::Routine SceneAssetLoader::LoadSceneAssetBundleAsync(std::string sceneName, OnProgress progress) {
    std::string bundle = Begin(sceneName);
    co_await AssetBundleLoader::Instance()->LoadAssetBundleAsync(bundle, progress, {}, 1.0f / 60, sceneName, true);
    // The awaited call hands back no result here, so success is judged by whether the bundle is
    // now present.
    if (!AssetBundleLoader::Instance()->GetAssetBundle(bundle))
        m_errInfo = engine::Format("Load depends asset failed, scene path[{0}]", AssetBundleUtil::NormalScenePath(sceneName));
}
