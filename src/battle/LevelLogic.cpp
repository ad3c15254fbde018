/*
 * Keeps the actors of the map equal to what the server reports. While the level runs, three
 * message handlers create, update or destroy actors through ActorManager, whose create and destroy
 * events come back here to set or clear the controlled and the viewed actor in BattleContext. What
 * is registered in OnLevelEnter is taken back in OnLevelLeave, so the two must be called in pairs.
 * RefreshCtrlActorVisible then settles which players the controlled one may see.
 */
#include "LevelLogic.h"

#include <span>

#include "ActorHelper.h"
#include "ActorManager.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "events/ILevelLogic.h"
#include "protocol/Map.h"

void LevelLogic::OnLevelEnter() {
    // Listens before the message handlers are in place, so that the first actor reported is
    // already noticed by OnActorCreate.
    ActorManager::Instance().OnActorCreate.Add({this, &LevelLogic::OnActorCreate});
    ActorManager::Instance().OnActorDestory.Add({this, &LevelLogic::OnActorDestroy});
    BattleClient& client = BattleClient::Instance();
    client.RegCmdHandle({this, &LevelLogic::HandleActorEnterView});
    client.RegCmdHandle({this, &LevelLogic::HandleActorLeaveView});
    client.RegCmdHandle({this, &LevelLogic::HandleNotifyActorDataChange});
}

void LevelLogic::OnLevelLeave() {
    ActorManager::Instance().OnActorCreate.Remove({this, &LevelLogic::OnActorCreate});
    ActorManager::Instance().OnActorDestory.Remove({this, &LevelLogic::OnActorDestroy});
    // Asks first, because the client may be gone by the time the level ends.
    if (BattleClient::HasInstance()) {
        BattleClient& client = BattleClient::Instance();
        client.RmvCmdHandle({this, &LevelLogic::HandleActorEnterView});
        client.RmvCmdHandle({this, &LevelLogic::HandleActorLeaveView});
        client.RmvCmdHandle({this, &LevelLogic::HandleNotifyActorDataChange});
    }
    // Comes after the handlers are removed, so that no message can refill the list.
    ActorManager::Instance().ClearActors();
}

void LevelLogic::CreateActor(const net::CSMapActorData& data) {
    if (auto known = ActorManager::Instance().GetActorByActorGID(data.ActorGID)) {
        // An actor that can take the new data is updated in place, and UpdateActorDataChange isn't
        // sent from here. Otherwise the old one has to go first, as the new one bears the same id.
        if (!known->IsNeedReCreated(data)) return known->UpdateCsData(data);
        ActorManager::Instance().DestroyActor(known);
    }
    if (ActorManager::Instance().CreateActor(data)) GameEvent::Get<ILevelLogic>()->UpdateActorDataChange();
    else DLogger::Error("create actor failed: {0}", data.ActorResId);
}

void LevelLogic::HandleActorEnterView(CSMsgResult /*result*/, std::shared_ptr<const net::CSMapNotifyActorEnterView> msg) {
    if (!msg) return;
    bool hasNpc = false;
    for (const net::CSMapActorData& data : msg->UsedActorData()) {
        CreateActor(data);
        hasNpc |= data.ActorType == net::CS_ACTOR_NPC;
    }
    // Once after the whole batch rather than for each NPC.
    if (hasNpc) ActorHelper::RefreshCtrlActorVisible();
}

void LevelLogic::HandleActorLeaveView(CSMsgResult /*result*/, std::shared_ptr<const net::CSMapNotifyActorLeaveView> msg) {
    if (!msg) return;
    for (std::uint32_t gid : msg->UsedActorGID()) ActorManager::Instance().DestroyActor(gid);
}

void LevelLogic::HandleNotifyActorDataChange(CSMsgResult /*result*/, std::shared_ptr<const net::CSMapNotifyActorDataChange> msg) {
    if (!msg) return;
    if (auto actor = ActorManager::Instance().GetActorByActorGID(msg->ActorGID)) actor->UpdateDataFromSvr(msg->KvData);
    // Sent even when no actor bears the id, so listeners can't take it as proof that one changed.
    GameEvent::Get<ILevelLogic>()->UpdateActorDataChange();
}

void LevelLogic::OnActorCreate(engine::Ref<GameActor> actor) {
    if (actor->GetActorType() != ActorType::eGamePlayer) return;
    // Two separate tests, since one player can be both the viewed and the controlled one. Robots
    // and pets must not match: a robot has another uin, a pet fails the type test above.
    if (actor->OwnUin() == BattleContext::ViewUin.Uin) BattleContext::SetViewActor(actor);
    if (actor->OwnUin() == BattleContext::CtrlUin.Uin) BattleContext::SetCtrlActor(actor);
}
void LevelLogic::OnActorDestroy(engine::Ref<GameActor> actor) {
    // Without this BattleContext would go on naming an actor that has been destroyed.
    if (actor == BattleContext::CtrlActor()) BattleContext::SetCtrlActor(nullptr);
    if (actor == BattleContext::ViewActor()) BattleContext::SetViewActor(nullptr);
}

void LevelLogic::RefreshCtrlActorVisible() {
    const engine::Ref<GameActor> self = BattleContext::CtrlActor();
    for (const engine::Ref<GameActor>& actor : ActorManager::Instance().GetAllActor()) {
        if (actor->GetActorType() != ActorType::eGamePlayer) continue;
        // Four ways to be seen: being oneself, being looked at by a dead player, being alive, or
        // still playing the death. Without a controlled actor only the last two count, so finished
        // ghosts are hidden.
        actor->SetIsCtrlActorVisible(actor == self || (self && self->IsDead()) || !actor->IsDead() || actor->CurrState() == ActorStateID::DieAnim);
    }
}
