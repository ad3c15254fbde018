#include "ActorHelper.h"

#include "ActorDisplayCmpt3D.h"
#include "ActorEventHelper.h"
#include "BaseMoveCmpt.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "resources/ParamConfigMgr.h"
#include "ui/AudioSys.h"

namespace {

engine::Color FromTable(const ResDef::ResColorConfig& color) { return {color.R / 255, color.G / 255, color.B / 255, 1}; }

void PlayNear(const engine::Ref<GameActor>& actor, float distanceSqr, SysEffectSoundID sound) {
    const engine::Ref<GameActor> listener = BattleContext::CtrlActor();
    if (!listener) return;
    const VyxVector3 &at = actor->VyxPosition(), &ear = listener->VyxPosition();
    const float x = at.x - ear.x, y = at.y - ear.y;
    if (x * x + y * y < distanceSqr) AudioSys::GameMgr().PlayUISoundEffect(sound);
}

}  // namespace

engine::Color ActorHelper::GetHighLightColor(Actor actor) {
    const auto config = actor->Display()->DisplayInfo().ModelConfig();
    return config ? FromTable(config->HighLightColor) : engine::Color{};
}
engine::Color ActorHelper::GetOutlineColor(Actor actor) {
    const auto config = actor->Display()->DisplayInfo().ModelConfig();
    return config ? FromTable(config->OutlineColor) : engine::Color{};
}
engine::Color ActorHelper::GetReportOutlineColor() {
    const auto part = [](std::int32_t param) { return static_cast<float>(ParamConfigMgr::Instance().GetIntParam(param)) / 255; };
    return {part(FuncIdDef::ReportBodyOLColorR), part(FuncIdDef::ReportBodyOLColorG), part(FuncIdDef::ReportBodyOLColorB), 1};
}

void ActorHelper::CheckCtrlPlayerGateCollider() {
    const Actor actor = BattleContext::CtrlActor();
    if (actor && !actor->IsDead() && actor->BaseMove()) actor->BaseMove()->SetNeedCheckGate();
}

void ActorHelper::PlayerDoorSound(Actor actor) { PlayNear(actor, BattleConfig::PlayDoorSoundDistSqr, SysEffectSoundID::DoorSoundID); }
void ActorHelper::PlayerOwlSound(Actor actor) { PlayNear(actor, BattleConfig::PlayOwlFlyDistSqr, SysEffectSoundID::SysMiniGameOwlFly); }

bool ActorHelper::TryMoveState(Actor actor, bool logFail) {
    if (!actor) return false;
    if (actor->CurrState() != ActorStateID::Move) ActorEventHelper::SendActorStateChange(actor, ActorStateEvent::Actor_Move);
    const bool moves = actor->CurrState() == ActorStateID::Move;
    if (!moves && logFail) DLogger::Error("set move state failed");
    return moves;
}
