// Switches between the lobby and the maps. A map loads behind the loading window.
#pragma once
#include <string>

#include "core/ILogicSys.h"
#include "engine/Event.h"
#include "engine/Routine.h"

enum class SceneStatus : std::int32_t { SceneInit, SceneLoading, SceneLoaded };

class SceneSys : public BaseLogicSys<SceneSys> {
public:
    bool OnInit() override;

    // True when the scene is entered or on its way. The current one is entered anew at once.
    bool ChangeScene(const std::string& sceneName, bool async);
    bool ChangeToHomeScene();

    std::string CurrentSceneName() const;
    bool IsSceneLoading() const { return m_sceneStatus == SceneStatus::SceneLoading; }
    bool IsSceneLoaded() const;

    engine::Event<std::string> OnLeaveSceneCallback;
    engine::Event<std::string> OnEnterSceneCallback;   // not for the lobby
    engine::Event<std::string> OnSceneFailedCallback;  // there is no such scene

private:
    void EnterScene();
    void LeaveScene();
    void OnSceneLoadingStart();
    void OnSceneLoadingDestroy() {}
    engine::Routine DelayLoadScene(std::uint32_t change);
    void OnSceneAssetLoaded(std::uint32_t change);
    static void SetLoadingPercent(float percent, bool init);

    std::string m_currentSceneName;
    SceneStatus m_sceneStatus = SceneStatus::SceneInit;
    std::uint32_t m_changes = 0;  // a load of an older change no longer counts
};
