/*
 * Loads a scene in two stages, first its bundle where bundles are in use, then the scene itself.
 * Both ways of loading raise the shared counter m_changes, and the asynchronous one compares it
 * after waiting to see whether a newer change has replaced it. Progress, completion and timing are
 * reported from the same routine.
 */
#include "EngineSceneLoader.h"

#include "AssetBundleUtil.h"
#include "core/GameTickWatcher.h"
#include "engine/Scenes.h"

void EngineSceneLoader::LoadScene(const std::string& sceneName, bool persist) {
    // Counts as a change too, so an asynchronous load still under way gives up at its next check.
    ++m_changes;
    GameTickWatcher watch;
    if (AssetBundleUtil::IsLoadSceneFromAssetBundle()) SceneAssetLoader::Instance().LoadSceneAssetBundle(sceneName, persist);
    if (!engine::LoadScene(sceneName)) BLogger::Error("LoadScene failed: {0}", sceneName);
    BLogger::Info("LoadScene {0} used time: {1}", sceneName, watch.ElapseTime());
}

engine::Routine EngineSceneLoader::LoadSceneAsync(std::string sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded) {
    const unsigned change = ++m_changes;
    float resPercent = 0;
    GameTickWatcher total;
    if (AssetBundleUtil::IsLoadSceneFromAssetBundle()) {
        resPercent = 0.5f;
        engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
        std::int32_t before = pool->GetAllAssetBundleCount();
        GameTickWatcher watch;
        // Squeezes the bundle's progress into the first half: 0.6 of the bundle is shown as 0.5 *
        // 0.6 = 0.3.
        OnProgress firstHalf(&SceneAssetLoader::Instance(), [=](float progress) { sceneProgress(resPercent * progress); });
        co_await SceneAssetLoader::Instance().LoadSceneAssetBundleAsync(sceneName, firstHalf);
        sceneProgress(resPercent);
        std::int32_t after = pool->GetAllAssetBundleCount();
        BLogger::Info("-------load scene asset bundle used time: {0}, before: {1}, after:{2}, add:{3}", watch.ElapseTime(), before, after, after - before);
        co_await engine::NextFrame();
    }
    co_await engine::NextFrame();
    // Checked before the scene load starts, so that an outdated request does not replace the scene
    // of a newer one.
    if (change != m_changes) co_return;
    GameTickWatcher watch;
    engine::Later<bool> scene = engine::LoadSceneLater(sceneName);
    if (!scene) {
        BLogger::Error("LoadLevelAsync failed: {0}", sceneName);
        co_return;
    }
    while (!scene.IsDone()) {
        // The bar stands still during this stage, at 0.5 with bundles and 0 without, and jumps to
        // 1 at the end.
        sceneProgress(resPercent);
        co_await engine::NextFrame();
        if (change != m_changes) co_return;
    }
    // Being done does not mean success; the result tells, and on failure `onLoaded` stays
    // uncalled.
    if (!scene.Result()) {
        BLogger::Error("LoadLevelAsync failed: {0}", sceneName);
        co_return;
    }
    BLogger::Info("-------load level {0} used time: {1}, total time:{2}", sceneName, watch.ElapseTime(), total.ElapseTime());
    sceneProgress(1);
    onLoaded();
}
