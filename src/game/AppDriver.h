// Brings the engine's callbacks to the game's logic.
#pragma once
#include "core/BBehaviourSingleton.h"
#include "GameLogicMain.h"

class AppDriver : public BBehaviourSingleton<AppDriver> {
public:
    void InitInGameMode() { GameLogicMain::Init(); }
    void InitInSkillEditorMode() { GameLogicMain::InitInSkillEditorMode(); }

protected:
    void Start() override { GameLogicMain::Start(); }
    void Update() override { GameLogicMain::Update(); }
    void LateUpdate() override { GameLogicMain::LateUpdate(); }
    void OnDestroy() override { GameLogicMain::Destroy(); }
    void OnApplicationPause(bool paused) override { GameLogicMain::OnApplicationPause(paused); }
};
