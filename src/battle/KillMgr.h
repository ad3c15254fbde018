// The wolf's strike: whom it would hit, how long it must wait, and how a kill looks on the map.
#pragma once
#include "AwaitedDeed.h"
#include "GameActor.h"

class KillMgr : public engine::Ending {
public:
    void OnEnterBattle();
    void OnLeaveBattle();

    void SetKillTarget(engine::Ref<GameActor> actor) { m_target = actor; }
    void StartKill();
    bool CanKillTarget(engine::Ref<GameActor> target) const;

    std::int32_t GetCDLeftTime() const { return m_cdLeftTime; }  // seconds
    bool IsInCoolTime() const { return m_cdLeftTime > 0; }
    void SetCDLeftTime(std::int32_t leftTime);

    void PlaySlaveKill(engine::Ref<GameActor> caster, engine::Ref<GameActor> target);
    static float DistSqrt(const VyxVector3& a, const VyxVector3& b);

private:
    bool MayKill(engine::Ref<GameActor> target) const;  // at whatever distance
    void OnUsePipeline(bool isEnter, std::int32_t npcId);
    void OnCDTimer();
    void TryMoveToTargetDist(engine::Ref<GameActor> caster, engine::Ref<GameActor> target, float dist);

    engine::Ref<GameTimer> m_cdTimer;
    // In seconds of the server's clock; the pause is the last entering of a vent, 0 outside.
    std::int32_t m_cdLeftTime = 0, m_cdStartTime = 0, m_cdDurTime = 0, m_cdPauseTime = 0;
    engine::Ref<GameActor> m_target;
    AwaitedDeed m_strike;
};
