/*
 * Loads the tuning values of a match from the parameter table and works out how far an actor sees.
 * Init overwrites the defaults, so vision asked for earlier rests on those.
 */
#include "BattleConfig.h"

#include <algorithm>

#include "Battle.h"
#include "BattleContext.h"
#include "EventSys.h"
#include "resources/ParamConfigMgr.h"

void BattleConfig::Init() {
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    // Lets distances be compared without a square root: 100 becomes 10000.
    const auto squared = [](float distance) { return distance * distance; };
    MoveSpeed = params.GetFloatParam(FuncIdDef::ActorMoveSpeed);
    WolfVision = params.GetFloatParam(FuncIdDef::WolfVison);
    CivilianVision = params.GetFloatParam(FuncIdDef::CivilianVision);
    KillDist = params.GetFloatParam(FuncIdDef::KillDist);
    KillCD = params.GetFloatParam(FuncIdDef::KillCD);
    UsePipelineDist = params.GetFloatParam(FuncIdDef::UsePipelineDist);
    PlayDoorSoundDistSqr = squared(params.GetFloatParam(FuncIdDef::PlayDoorAudioDist));
    PlayOwlFlyDistSqr = squared(params.GetFloatParam(FuncIdDef::PlayOwlAudioDist));
}

float BattleConfig::GetActorVision(engine::Ref<GameActor> actor) {
    const engine::Ref<Battle> battle = BattleContext::CurBattle();
    // Full sight while the room waits for players, for the dead, and when there is no actor.
    if ((battle && battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_WAIT_PLAYER) || !actor || actor->IsDead()) return MaxVision;
    const float vision = actor->Side() == net::CS_PLAYER_SIDE_WOLF ? WolfVision : CivilianVision;
    // Events can shorten sight but not extend it: a vision of 10 becomes 5 at scale 0.5 and stays
    // 10 at 1.5.
    return battle ? vision * std::min(battle->EventSys().GetVisionScale(), 1.0f) : vision;
}
