// What everybody in a match asks for.
#pragma once
#include "GameActor.h"
#include "protocol/Shared.h"

class Battle;
class CameraMgr;

class BattleContext {
public:
    static inline net::UinInfo ViewUin, CtrlUin;  // whom the camera follows, whom the player steers; 0 outside a match
    static engine::Ref<::CameraMgr> CameraMgr() { return m_cameraMgr; }
    static void SetCameraMgr(engine::Ref<::CameraMgr> mgr);

    // The running match; none outside.
    static engine::Ref<Battle> CurBattle();
    static engine::Ref<engine::Node> TransBattleRoot();

    // The actor that the player steers; none before it was made.
    static engine::Ref<GameActor> CtrlActor() { return m_ctrlActor; }
    static void SetCtrlActor(engine::Ref<GameActor> actor);
    static engine::Ref<GameActor> ViewActor() { return m_viewActor; }
    static void SetViewActor(engine::Ref<GameActor> actor);

    static void Update();
    static void Destroy();

private:
    static inline engine::Ref<::CameraMgr> m_cameraMgr;
    static inline engine::Ref<GameActor> m_viewActor, m_ctrlActor;
};
