/*
 * Changes scenes and tells listeners about leaving, entering and failure. A direct change loads
 * and enters within ChangeScene. An async one loads only the loading scene, whose start event
 * launches DelayLoadScene; that frees memory, loads the wanted scene and ends in EnterScene. Each
 * real change raises m_changes, and waiting steps compare it with the number they started with, so
 * an overtaken load gives up. OnInit has to register the scene events before an async change can
 * go on.
 */
#include "SceneSys.h"

#include "core/GameRuntime.h"
#include "core/RoutineMgr.h"
#include "core/VyxUtil.h"
#include "events/ICommUI.h"
#include "resources/DResources.h"
#include "resources/DScene.h"
#include "resources/SceneAssetLoader.h"

namespace {
constexpr const char* kHomeScene = "SceneHome";
constexpr const char* kLoadingScene = "SceneLoading";
}  // namespace

bool SceneSys::OnInit() {
    const engine::Ref<engine::Node> camera = engine::Node::FindInScenes("CameraRoot");
    if (!camera) {
        DLogger::EditorFatal("找不到相机节点 ");
        return false;
    }
    camera->KeepAcrossScenes();
    DScene::RegOnSceneLoadingStart({this, &SceneSys::OnSceneLoadingStart});
    DScene::RegOnSceneLoadingDestory({this, &SceneSys::OnSceneLoadingDestroy});
    return true;
}

// Before the first change the name is empty and counts as the lobby, so ChangeToHomeScene then
// does nothing and returns false.
std::string SceneSys::CurrentSceneName() const { return m_currentSceneName.empty() ? kHomeScene : m_currentSceneName; }

bool SceneSys::IsSceneLoaded() const { return GameRuntime::IsSkillEditor() || m_sceneStatus == SceneStatus::SceneLoaded; }

bool SceneSys::ChangeToHomeScene() { return CurrentSceneName() != kHomeScene && ChangeScene(kHomeScene, false); }

bool SceneSys::ChangeScene(const std::string& sceneName, bool async) {
    if (sceneName != m_currentSceneName) {
        // Must run before status and name change: listeners get the old name, and a scene that was
        // still loading sends no leave event.
        LeaveScene();
        ++m_changes;
        m_sceneStatus = SceneStatus::SceneLoading;
        m_currentSceneName = sceneName;
        SetLoadingPercent(0, true);
        if (async) {
            // The wanted scene waits in m_currentSceneName until DelayLoadScene picks it up.
            DResources::LoadScene(kLoadingScene, true);
            return true;
        }
        DResources::LoadScene(sceneName, false);
    } else if (IsSceneLoading()) {
        DLogger::Warning("scene is loading, repeat load cancel");
        return false;
    }
    // Reached after a direct load and when the current scene is entered anew. An async load that
    // was overtaken may have left the caches paused, so they are resumed here.
    DResources::ResumeAllCache();
    DResources::StartAutoResourceExpire();
    EnterScene();
    return true;
}

void SceneSys::EnterScene() {
    m_sceneStatus = SceneStatus::SceneLoaded;
    if (m_currentSceneName != kHomeScene) OnEnterSceneCallback.Send(m_currentSceneName);
}
void SceneSys::LeaveScene() {
    if (m_sceneStatus == SceneStatus::SceneLoaded) OnLeaveSceneCallback.Send(m_currentSceneName);
}

void SceneSys::OnSceneLoadingStart() {
    RoutineMgr::Instance().StartGlobalRoutine(
        "SceneSys.DelayLoadScene", [this](std::uint32_t change) { return DelayLoadScene(change); }, m_changes);
}

engine::Routine SceneSys::DelayLoadScene(std::uint32_t change) {
    constexpr float kCleaning = 0.2f, kCleaned = 0.3f;
    co_await engine::NextFrame();
    // Checked after the waits, because another ChangeScene may have run in the meantime.
    if (change != m_changes) co_return;
    DResources::PauseAllCache();
    DResources::StopAutoResourceExpire();
    VyxUtil::CollectGC();
    // Comes before UnloadUnusedAssets, which can drop only what nothing holds any more.
    DResources::FreeCacheAndPool();
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    if (change != m_changes) co_return;
    SetLoadingPercent(kCleaning, false);
    DResources::UnloadUnusedAssets();
    co_await engine::NextFrame();
    if (change != m_changes) co_return;

    SetLoadingPercent(kCleaned, false);
    const OnProgress progress(this, [this, change](float part) {
        // Maps the loader's 0 to 1 onto the rest of the bar: half loaded shows 0.3 + 0.7 * 0.5 =
        // 0.65.
        if (change == m_changes) SetLoadingPercent(kCleaned + (1 - kCleaned) * part, false);
    });
    // An error left from an earlier load would end the wait below at once.
    SceneAssetLoader::Instance().ResetErr();
    DResources::LoadSceneAsync(m_currentSceneName, progress, {this, [this, change] { OnSceneAssetLoaded(change); }});
    co_await engine::Until([this, change] { return change != m_changes || !IsSceneLoading() || SceneAssetLoader::Instance().haveError(); });
    // The wait also ends on success or on a newer change; still loading the same change means that
    // the loader reported an error.
    if (change == m_changes && IsSceneLoading()) OnSceneFailedCallback.Send(m_currentSceneName);
}

void SceneSys::OnSceneAssetLoaded(std::uint32_t change) {
    if (change != m_changes) return;
    DResources::ResumeAllCache();
    DResources::StartAutoResourceExpire();
    EnterScene();
}

void SceneSys::SetLoadingPercent(float percent, bool init) { GameEvent::Get<ICommUI>()->UpdateLoadingPercent(percent, init); }
