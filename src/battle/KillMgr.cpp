/*
 * Decides whether the wolf may strike, sends the request, counts the cool-down and stages a kill
 * on the map. StartKill only asks the server; PlaySlaveKill shows a kill for a given pair, whoever
 * the caster is. The cool-down is a start and a duration on the server's clock, from which a timer
 * works out the seconds left. Vent events pause it and restart it with what was left.
 * SetCDLeftTime also ends the pending strike, so a new one can begin.
 */
#include "KillMgr.h"

#include <algorithm>

#include "ActorEventHelper.h"
#include "BaseMoveCmpt.h"
#include "BattleClient.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "core/GameTimerMgr.h"
#include "core/TimeUtil.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"
#include "protocol/Battle.h"
#include "protocol/Map.h"
#include "ui/AudioSys.h"

void KillMgr::OnEnterBattle() { GameEvent::AddListener(IBattleUI_Event::UsePipeline, {this, &KillMgr::OnUsePipeline}); }
void KillMgr::OnLeaveBattle() {
    GameEvent::RemoveListener(IBattleUI_Event::UsePipeline, {this, &KillMgr::OnUsePipeline});
    GameTimerMgr::Instance().DestroyTimer(m_cdTimer);
}

// Whoever runs past may be a step further since the button lit up.
void KillMgr::StartKill() {
    // Distance is left out on purpose here, while CanKillTarget does test it. Begin stands last,
    // so that a refused target doesn't start a strike.
    if (m_target && MayKill(m_target) && m_strike.Begin()) BattleClient::Instance().SendCSMsg(net::CSWolfKillCivilianReq{.TargetActorGID = m_target->ActorID});
}

bool KillMgr::CanKillTarget(engine::Ref<GameActor> target) const {
    // Both sides are squares. MayKill must come first: it proves that the controlled actor and the
    // target exist.
    return MayKill(target) && DistSqrt(BattleContext::CtrlActor()->VyxPosition(), target->VyxPosition()) <= BattleConfig::KillDist * BattleConfig::KillDist;
}
bool KillMgr::MayKill(engine::Ref<GameActor> target) const {
    const engine::Ref<GameActor> wolf = BattleContext::CtrlActor();
    return !IsInCoolTime() && wolf && !wolf->IsDead() && wolf->Side() == net::CS_PLAYER_SIDE_WOLF && target &&
           target->GetActorType() == ActorType::eGamePlayer && target->Side() == net::CS_PLAYER_SIDE_CIVILIAN;
}

// Gives the square of the distance and ignores z: places 3 and 4 apart on the axes give 25, not 5.
float KillMgr::DistSqrt(const VyxVector3& a, const VyxVector3& b) {
    const float x = a.x - b.x, y = a.y - b.y;
    return x * x + y * y;
}

// ---- the cool-down

void KillMgr::SetCDLeftTime(std::int32_t leftTime) {
    constexpr float kTick = 0.5f;
    constexpr std::int32_t kLongest = 86400;
    m_strike.End();
    // Kept within 0 and one day, which also keeps a negative time from the sums below.
    m_cdLeftTime = m_cdDurTime = std::clamp(leftTime, 0, kLongest);
    m_cdStartTime = TimeUtil::GetServerSeconds();
    m_cdPauseTime = 0;
    if (leftTime > 0) GameTimerMgr::Instance().CreateLoopTimer(m_cdTimer, "killCD timer", kTick, {this, &KillMgr::OnCDTimer});
    GameEvent::Get<IBattleLogicEvent>()->KillCDChange();
}

void KillMgr::OnCDTimer() {
    // The timer may still tick after the time has run out or during a pause; such ticks change
    // nothing and tell nobody.
    if (m_cdLeftTime <= 0 || m_cdPauseTime != 0) return;
    // Worked out anew from the clock, so late ticks add no error: start 1000, duration 30, now
    // 1010 leaves 20. The sum is made in 64 bits so that it can't overflow.
    m_cdLeftTime = static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{m_cdStartTime} + m_cdDurTime - TimeUtil::GetServerSeconds(), 0, 86400));
    GameEvent::Get<IBattleLogicEvent>()->KillCDChange();
}

// It stands still inside a vent. One that began inside was never paused: it just goes on.
void KillMgr::OnUsePipeline(bool isEnter, std::int32_t /*npcId*/) {
    if (m_cdLeftTime <= 0) return;
    // Restarts with what was left on entering: start 1000, duration 30, entered at 1012 gives 18,
    // however long the stay. SetCDLeftTime also resets the pause to 0.
    if (isEnter) m_cdPauseTime = TimeUtil::GetServerSeconds();
    else if (m_cdPauseTime != 0) SetCDLeftTime(m_cdStartTime + m_cdDurTime - m_cdPauseTime);
}

// ---- how it looks

void KillMgr::PlaySlaveKill(engine::Ref<GameActor> caster, engine::Ref<GameActor> target) {
    if (!caster || !target) return;
    constexpr float kSamePlace = 1e-4f;
    const float x = target->VyxPosition().x - caster->VyxPosition().x, y = target->VyxPosition().y - caster->VyxPosition().y;
    const float distSqrt = x * x + y * y, reach = caster->ConfigData().m_skillDist;
    // On the same spot there is no direction to turn to, so the caster keeps the one he has. The
    // limit is a square: 1e-4 means 0.01 apart.
    if (distSqrt > kSamePlace) ActorEventHelper::SendCtrlSetPlayerDir(caster, x, y);
    // Within reach the caster stays where he is; he is only ever brought nearer.
    if (distSqrt > reach * reach && caster->BaseMove() && target->BaseMove()) TryMoveToTargetDist(caster, target, reach);
    if (caster == BattleContext::CtrlActor()) AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::KillPlayer1);
    if (BattleContext::CurBattle()) ActorEventHelper::SendActorStateChange(caster, ActorStateEvent::Actor_StartCast);
}

void KillMgr::TryMoveToTargetDist(engine::Ref<GameActor> caster, engine::Ref<GameActor> target, float dist) {
    constexpr float kBehind = 0.1f;
    float x = 0, y = 0, z = 0;
    target->BaseMove()->GetSafePos(x, y, z);
    VyxVector3 way(caster->VyxPosition().x - x, caster->VyxPosition().y - y, 0);
    // Measured again, since the safe place may differ from the target's position that the caller
    // used.
    if (way.sqrMagnitude() <= dist * dist) return;
    way.Normalize();
    // Looks from the target back towards the caster, a little beyond the place wanted. If
    // something is in the way, the caster is put right on the safe place. Else, with the target at
    // (0, 0), the caster at (5, 0) and a reach of 2, he lands at (2, 0).
    if (caster->BaseMove()->CheckMoveCollider(x, y, way.x, way.y, dist + kBehind)) dist = 0;
    caster->SetPositionFromSvr(x + way.x * dist, y + way.y * dist, 0);
}
