/*
 * Answers small questions about actors and the current player by asking the object that knows: the
 * model config, the player data, the physics or the actor manager. It keeps no state, so each call
 * looks these up again. Where the controlled actor, player data, model config or battle is absent,
 * the result is false, zero, a default colour or no action.
 */
#include "ActorHelper.h"

#include "ActorDisplayCmpt3D.h"
#include "ActorEventHelper.h"
#include "ActorManager.h"
#include "BaseMoveCmpt.h"
#include "Battle.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "GameLayer.h"
#include "engine/Physics2D.h"
#include "login/DataCenterSys.h"
#include "resources/ParamConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/UISys.h"

namespace {

// Brings table channels from 0..255 to the engine's 0..1, so 51 becomes 0.2. Alpha is fixed at 1.
engine::Color FromTable(const ResDef::ResColorConfig& color) { return {color.R / 255, color.G / 255, color.B / 255, 1}; }

// `distanceSqr` is already squared, which saves the root. Height is ignored and the limit itself
// is outside: with 25, a source 3 across and 4 up gives 9 + 16 = 25 and stays silent.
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
    // The cast comes before the division; whole numbers would turn 128 / 255 into 0 instead of
    // about 0.5.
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
    // The state may refuse the request, so it is read again below instead of being taken for
    // granted. An actor that already moves gets no second request and counts as a success.
    if (actor->CurrState() != ActorStateID::Move) ActorEventHelper::SendActorStateChange(actor, ActorStateEvent::Actor_Move);
    const bool moves = actor->CurrState() == ActorStateID::Move;
    if (!moves && logFail) DLogger::Error("set move state failed");
    return moves;
}

// ---- the player's purse

namespace {
// May be none, so the callers below test it before use.
engine::Ref<PlayerData> Player() { return DataCenterSys::Instance().CurPlayerData(); }
}  // namespace

void ActorHelper::ShowConfirmUICostDiamond(std::int32_t currencyType, std::uint32_t num, engine::Handler<> confirmAction, engine::Handler<> closeAction) {
    if (Player()) PlayerData::ShowConfirmUICostDiamond(static_cast<std::uint32_t>(currencyType), num, std::move(confirmAction), std::move(closeAction));
}
bool ActorHelper::CheckCurrencyEnough(std::int32_t currencyType, std::uint32_t need, bool showTip) {
    return Player() && Player()->CheckCurrencyEnough(static_cast<std::uint32_t>(currencyType), need, showTip);
}
bool ActorHelper::CheckItemEnough(std::uint32_t itemId, std::uint32_t need, bool showTip) {
    return Player() && Player()->CheckItemNumEnough(itemId, need, showTip);
}
std::uint32_t ActorHelper::GetItemNum(std::uint32_t itemId) { return Player() ? Player()->GetItemNum(itemId) : 0; }

bool ActorHelper::CheckCanChangeName(bool showTips) {
    constexpr std::int32_t kTextOften = 20330001;
    const std::int32_t limit = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::RenameCardDailyUseNum);
    // With a limit of 3, counts 0 to 2 pass and 3 is refused. Missing player data is refused as
    // well, with the same tip.
    if (Player() && Player()->DailyRoleRenameCount < limit) return true;
    if (showTips) UISys::Mgr().ShowTipMsg(kTextOften, limit);
    return false;
}

// ---- who is near, and who sees whom

void ActorHelper::CheckActorDistance(Actor& target, float& minDistSqrt, float& distanceSqrt, float visionSqr, Actor controllActor, Actor actor,
                                     bool checkCollider) {
    // In spite of the names, all the distances here are squares, including the actor's own
    // interaction range. `distanceSqrt` is written even when the candidate is then turned down, so
    // it doesn't show that `target` changed.
    distanceSqrt = VyxVector3::DistanceSquare(controllActor->VyxPosition(), actor->VyxPosition());
    if (distanceSqrt > visionSqr || distanceSqrt > actor->GetintractDistSqrt()) return;
    if (checkCollider && CheckActorRayCast2D(controllActor, actor)) return;
    // While there is no target, `minDistSqrt` is not read and its starting value doesn't matter.
    // On a tie the earlier candidate stays: after one at 25, another at 25 loses and one at 16
    // wins.
    if (target && distanceSqrt >= minDistSqrt) return;
    target = actor;
    minDistSqrt = distanceSqrt;
}

bool ActorHelper::CheckActorRayCast2D(Actor controllActor, Actor actor) {
    const VyxVector3 &from = actor->VyxPosition(), &to = controllActor->VyxPosition();
    const engine::Vec2 way{to.x - from.x, to.y - from.y};
    // The ray covers just the gap between the two, on x and y, so a collider behind the controlled
    // actor doesn't count. Only layers in the light collider mask can block it.
    return engine::Physics2D::Instance().CheckRaycast2D({from.x, from.y}, way, Length(way), GameLayer::LightColliderLayerMask);
}

void ActorHelper::RefreshCtrlActorVisible() {
    if (const auto battle = BattleContext::CurBattle()) battle->RefreshCtrlActorVisible();
}

// Colliders stand on nodes below the actor's.
ActorHelper::Actor ActorHelper::GetOwnActor(engine::Ref<engine::Collider2D> c) {
    // The climb starts at the parent, so the collider's own node is not looked up. The nearest
    // ancestor bound through `BindGameActorGo` wins; reaching the root gives none.
    for (engine::Ref<engine::Node> node = c->Owner().Parent(); node; node = node->Parent())
        if (const Actor actor = ActorManager::Instance().GetActor(node)) return actor;
    return nullptr;
}
