// Finds, some seven times a second, what the player's avatar could use, report or kill, marks it, and tells the battle's windows.
#pragma once
#include "GameActor.h"
#include "TargetType.h"

class TargetActorChecker : public engine::Ending {
public:
    void OnLevelEnter();
    void OnLeaveBattle();

    engine::Ref<GameActor> GetTargetNpc() const { return m_targetNpcActor; }
    engine::Ref<GameActor> GetKillActor() const { return m_targetKillActor; }
    engine::Ref<GameActor> GetReportActor() const { return m_targetReportActor; }

private:
    void DoCheck();
    void ReplaceTarget(engine::Ref<GameActor>& current, engine::Ref<GameActor> target, TargetType type);
    static bool IsTransferNpc(engine::Ref<GameActor> actor);

    engine::Ref<GameTimer> m_timer;
    engine::Ref<GameActor> m_targetNpcActor, m_targetKillActor, m_targetReportActor;
};
