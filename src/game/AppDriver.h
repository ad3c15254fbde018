// Brings the engine's callbacks to the game's logic.
#pragma once
#include "GameLogicMain.h"
#include "core/BBehaviourSingleton.h"

// Forwards the engine's callbacks straight to the static functions of GameLogicMain and keeps no
// state of its own. Whoever creates the singleton must call one of the two Init functions, since
// Start does not initialise anything.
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
