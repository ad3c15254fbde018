/*
 * Looks through all actors on a timer for the nearest one that the controlled actor could use,
 * report or kill. DoCheck collects the three results and gives each to ReplaceTarget, which acts
 * on a change only: it moves the mark from the old actor to the new one and tells the battle's
 * windows. The member targets keep the state between rounds. The kill target and a transfer NPC
 * also go to the battle's own managers.
 */
#include "TargetActorChecker.h"

#include <algorithm>

#include "ActorEventHelper.h"
#include "ActorHelper.h"
#include "ActorManager.h"
#include "Battle.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "GameNpc.h"
#include "InPutSys.h"
#include "KillMgr.h"
#include "TransferMgr.h"
#include "core/GameTimerMgr.h"
#include "events/IBattleUI.h"
#include "protocol/Battle.h"

namespace {

// The nearest of its kind.
struct Nearest {
    // Starts empty in each round; if it stays so, ReplaceTarget takes the old mark off.
    engine::Ref<GameActor> actor;
    float distSqrt = 0;
};

// The order of the arguments matters: self has to be the living wolf outside the pipes and player
// a living civilian, so a civilian self finds nobody to kill.
bool CanBeKilled(engine::Ref<GameActor> self, engine::Ref<GameActor> player) {
    return player != self && !player->IsDead() && !self->IsInPipeline() && !self->IsDead() && self->Side() == net::CS_PLAYER_SIDE_WOLF &&
           player->Side() == net::CS_PLAYER_SIDE_CIVILIAN;
}

}  // namespace

void TargetActorChecker::OnLevelEnter() {
    constexpr float kInterval = 0.15f;  // whoever runs past is within a wolf's reach for half a second
    GameTimerMgr::Instance().CreateLoopTimer(m_timer, "NpcFuncCheck", kInterval, {this, &TargetActorChecker::DoCheck});
}
void TargetActorChecker::OnLeaveBattle() {
    // Dropped without ReplaceTarget, so no unmarking and no window event goes out here.
    m_targetNpcActor = m_targetKillActor = m_targetReportActor = nullptr;
    GameTimerMgr::Instance().DestroyTimer(m_timer);
}

void TargetActorChecker::DoCheck() {
    const engine::Ref<GameActor> self = InPutSys::Instance().ControllActor();
    // With nobody to control, the round is skipped and the targets of the last one stay.
    if (!self) return;
    const float vision = BattleConfig::GetActorVision(self), visionSqr = vision * vision;
    Nearest use, report, kill;
    const auto consider = [&](Nearest& best, engine::Ref<GameActor> actor, bool checkWalls) {
        float distSqrt = 0;
        ActorHelper::CheckActorDistance(best.actor, best.distSqrt, distSqrt, visionSqr, self, actor, checkWalls);
    };
    for (const engine::Ref<GameActor>& actor : ActorManager::Instance().GetAllActor()) {
        if (actor->GetActorType() == ActorType::eNpc) {
            bool outline = false;
            if (actor->CanInteract()) {
                // Squares are compared, which saves the root: with a vision of 5 and an
                // interaction value of 9 the limit is min(25, 9), so 3 units.
                const bool isNear = VyxVector3::DistanceSquare(self->VyxPosition(), actor->VyxPosition()) <= std::min(visionSqr, actor->GetintractDistSqrt());
                // A body is judged by vision and walls, without its own interaction distance.
                // Other NPCs have passed both the distance and the ray test by the time they are
                // considered, hence the false for walls; each of them gets an outline, not just
                // the nearest.
                if (static_cast<GameNpc&>(*actor).GetNpcType() == ResDef::NPC_TYPE_BODY) consider(report, actor, true);
                else if (isNear && !ActorHelper::CheckActorRayCast2D(self, actor)) consider(use, actor, false), outline = true;
            }
            // Sent in each round, with false too, so that the outline goes off once the NPC can no
            // longer be used from here.
            ActorEventHelper::SendOutlineChg(actor, outline);
        } else if (actor->GetActorType() == ActorType::eGamePlayer && CanBeKilled(self, actor)) {
            consider(kill, actor, true);
        }
    }
    ReplaceTarget(m_targetNpcActor, use.actor, TargetType::Npc);
    ReplaceTarget(m_targetReportActor, report.actor, TargetType::Report);
    ReplaceTarget(m_targetKillActor, kill.actor, TargetType::Kill);
    const engine::Ref<Battle> battle = BattleContext::CurBattle();
    battle->KillMgr().SetKillTarget(kill.actor);
    if (IsTransferNpc(m_targetNpcActor)) battle->TransferMgr().SetPipelineTarget(m_targetNpcActor);
}

// The cast gives null for an actor that is not a GameNpc, which then counts as no transfer.
bool TargetActorChecker::IsTransferNpc(engine::Ref<GameActor> actor) {
    const auto* npc = dynamic_cast<GameNpc*>(actor.Get());
    return npc && npc->GetNpcFuncType() == ResDef::SwapFunc;
}

void TargetActorChecker::ReplaceTarget(engine::Ref<GameActor>& current, engine::Ref<GameActor> target, TargetType type) {
    // Without this the timer would repeat marks and window events in each round.
    if (target.IsSame(current)) return;
    const auto mark = [type](engine::Ref<GameActor> actor, bool on) {
        if (!actor) return;
        if (type == TargetType::Npc) return ActorEventHelper::SendHighLightChg(actor, on);
        const engine::Color color = type == TargetType::Report ? ActorHelper::GetReportOutlineColor() : ActorHelper::GetOutlineColor(actor);
        // Black, which is also the starting outline colour in ShaderSelector, takes the mark off.
        ActorEventHelper::SendOutlineColorChg(actor, on ? color : engine::Color{0, 0, 0});
    };
    // Has to come before current is overwritten, or the old actor would keep its mark.
    mark(current, false);
    mark(target, true);
    current = target;
    GameEvent::Get<IBattleUI>()->OnIntractTargetChg(target, type);
}
