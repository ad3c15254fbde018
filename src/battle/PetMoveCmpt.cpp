/*
 * Walks a pet after its master by looking at the distance between them on each update. OnStart
 * loads three distances and begins in Wait; UpdatePetState then turns the pet, lets the distance
 * choose the next state and hands MoveUpdate a direction, where zero means stand still. Two actor
 * events change the state from outside: one sets the pet running to its master, the other puts it
 * back to Wait.
 */
#include "PetMoveCmpt.h"

#include "ActorManager.h"
#include "core/GameTime.h"
#include "resources/ParamConfigMgr.h"

void PetMoveCmpt::OnAttach() {
    BaseMoveCmpt::OnAttach();
    const auto actor = OwnActor();
    m_agent.Init(actor->ModelTrans());
    AddEventListener<ActorEventType::MoveToMaster>({this, &PetMoveCmpt::OnMoveToMaster});
    AddEventListener<ActorEventType::EventUpdatePosFromSvr>({this, &PetMoveCmpt::OnUpdatePosFromSvr});
    RequestLoopUpdate();
    m_masterActor = ActorManager::Instance().GetActorByActorGID(actor->ActorID);
    SetActorDir(actor->VyxForward().x, actor->VyxForward().y);
}

void PetMoveCmpt::OnStart() {
    BaseMoveCmpt::OnStart();
    m_curState = PetMoveState::Wait;
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    m_petStartMoveDistance = params.GetFloatParam(FuncIdDef::PetStartMoveDistance);
    m_petEndMoveDistance = params.GetFloatParam(FuncIdDef::PetEndMoveDistance);
    m_petForceMoveDistance = params.GetFloatParam(FuncIdDef::PetForceMoveDistance);
    InitMoveParam(m_agent);
}

void PetMoveCmpt::OnUpdate() {
    CheckGate();
    UpdatePetState();
}

void PetMoveCmpt::UpdatePetState() {
    const auto pet = OwnActor();
    if (!m_masterActor || !pet || pet->IsDead()) return;
    const VyxVector3 master = m_masterActor->VyxPosition();
    VyxVector3 way = master;
    way.Sub(pet->VyxPosition());
    const float distance = way.magnitude();
    VyxVector2 dir;
    dir.Set(way.x, way.y);
    dir.Normalize();
    // On the master's very spot there is no way to look along, so the pet takes over the master's
    // facing, as it does while waiting.
    const VyxVector2 face = dir.IsZero() || m_curState == PetMoveState::Wait ? m_masterActor->VyxForward() : dir;
    SetActorDir(face.x, face.y);

    switch (m_curState) {
        case PetMoveState::Wait:
        case PetMoveState::Idle:
            // Start and end distance differ so that the pet does not flicker between running and
            // standing. With 0.6 and 0.4, at 0.5 an idle pet stays idle and a running one keeps
            // running.
            if (distance >= m_petStartMoveDistance) m_curState = PetMoveState::FollowOwn;
            // Cleared even if the state has just become FollowOwn, so the run begins with the next
            // update.
            dir.SetZero();
            break;
        case PetMoveState::FollowOwn:
        case PetMoveState::MoveToOwn:
            // On arrival the pet still takes this update's step and stops in the next one. From
            // the force distance on it is put on the master's spot instead of walking.
            if (distance <= m_petEndMoveDistance) m_curState = PetMoveState::Idle;
            else if (distance >= m_petForceMoveDistance) return pet->SetPositionFromSvr(master.x, master.y, master.z);
            break;
        case PetMoveState::None: break;
    }
    MoveUpdate(dir);
}

void PetMoveCmpt::MoveUpdate(VyxVector2 dir) {
    if (dir.IsZero()) return StopMove(false);
    if (!IsMoving() && !StartMove()) return;
    // Without a result from the agent the pet stays where it is.
    if (const auto at = m_agent.StartMoveDir(GetActSpeed(), GameTime::unscaledDeltaTime, {dir.x, dir.y})) OwnActor()->SetVyxPosition(at->x, at->y, 0);
}

void PetMoveCmpt::SetActorDir(float dirX, float dirY) {
    OwnActor()->SetVyxForward(dirX, dirY);
    m_agent.SetTransformDir(kViewDegree, dirX, dirY);
}
