/*
 * Creates a pet from its master's data and then steers it by the master's events: his visibility
 * is copied, a position from the server makes the pet walk or jump after him, and his death is
 * passed on. InitPetData has to create the pet first; until then PetLives is false and the events
 * do nothing.
 */
#include "ActorPetCtrlCmpt.h"

#include "ActorEventHelper.h"
#include "ActorManager.h"
#include "protocol/Map.h"
#include "resources/ParamConfigMgr.h"

void ActorPetCtrlCmpt::OnAttach() {
    AddEventListener<ActorEventType::ActorVisibleChanged>({this, &ActorPetCtrlCmpt::OnMasterVisible});
    AddEventListener<ActorEventType::EventUpdatePosFromSvr>({this, &ActorPetCtrlCmpt::OnMasterMoved});
    AddEventListener<ActorEventType::ActorStateChange>({this, &ActorPetCtrlCmpt::OnMasterState});
    m_petInitPosXOffset = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::PetInitPosXOffset);
}

void ActorPetCtrlCmpt::InitPetData(const net::CSMapActorData& masterActorData, engine::Ref<GameActor> masterActor) {
    if (masterActorData.ActorDetail.HeroData.HasPetData == 0 || !masterActor) return;
    // A copy of the master's data, so the pet differs only in its type and its shifted x.
    net::CSMapActorData pet = masterActorData;
    pet.ActorType = net::CS_ACTOR_PET;
    pet.MoveData.CurTrans.Pos.x += m_petInitPosXOffset;
    m_petActor = ActorManager::Instance().CreateActor(pet);
}

void ActorPetCtrlCmpt::OnMasterVisible() {
    if (PetLives()) m_petActor->SetIsActorPipleVisible(OwnActor()->IsActorPipleVisible());
}

void ActorPetCtrlCmpt::OnMasterMoved() {
    if (!PetLives()) return;
    const VyxVector3& master = OwnActor()->VyxPosition();
    const float walks = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::PetForceMoveDistance);
    // Squares are compared. If the parameter is 5, a pet 3 units off in x and 4 in y gives 25,
    // which is not below 25, so it jumps instead of walking.
    if (VyxVector3::DistanceSquare(m_petActor->VyxPosition(), master) < walks * walks) return ActorEventHelper::SendPetMoveToMaster(m_petActor);
    m_petActor->SetPositionFromSvr(master.x + m_petInitPosXOffset, master.y, master.z);  // else it stands behind him, where nobody sees it
    ActorEventHelper::SendCtrlSetPlayerDir(m_petActor, OwnActor()->VyxForward().x, OwnActor()->VyxForward().y);
}

void ActorPetCtrlCmpt::OnMasterState(ActorStateEvent event, std::any) {
    // Hears the request to die, whether or not the master's state machine follows it.
    if (event == ActorStateEvent::Actor_Die && PetLives()) ActorEventHelper::SendPetMasterStartDie(m_petActor);
}
