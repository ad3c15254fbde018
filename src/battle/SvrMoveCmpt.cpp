/*
 * Ties an actor to its SvrMoveAgent. The agent moves the model's node, and OnAgentMoveChanged
 * copies place and direction back to the actor and switches it between walking and standing.
 * OnAttach makes the link and OnStart supplies speed, delay and view angle.
 */
#include "SvrMoveCmpt.h"

#include "Battle.h"
#include "BattleBaseLogic.h"
#include "BattleContext.h"
#include "OnlineUtil.h"

void SvrMoveCmpt::OnAttach() {
    BaseMoveCmpt::OnAttach();
    const auto actor = OwnActor();
    const auto battle = BattleContext::CurBattle();
    m_agent->Init(actor->ActorID, actor->ModelTrans(), battle ? battle->BaseLibLogic() : nullptr, {this, &SvrMoveCmpt::OnAgentMoveChanged});
    AddEventListener<ActorEventType::EventUpdatePosFromSvr>({this, &SvrMoveCmpt::OnUpdatePosFromSvr});
    SetActorDir(actor->VyxForward().x, actor->VyxForward().y);
}

void SvrMoveCmpt::OnStart() {
    BaseMoveCmpt::OnStart();
    // Puts the shadow at the node's present place, which may have changed since OnAttach.
    m_agent->OnResetPos();
    InitMoveParam(m_agent->ShadowAgent());
    m_agent->Param.MoveSameDirDelayTime = OnlineConfig::MoveSameDirDelayTime;
    m_agent->Param.MoveSpeed = GetActSpeed();
    m_agent->Param.ViewDegree = kViewDegree;
}

void SvrMoveCmpt::OnDestroy() { m_agent->Destroy(); }

void SvrMoveCmpt::SetActorDir(float dirX, float dirY) {
    OwnActor()->SetVyxForward(dirX, dirY);
    m_agent->SetTransformDir(kViewDegree, dirX, dirY);
}
void SvrMoveCmpt::GetSafePos(float& x, float& y, float& z) const {
    const engine::Vec3 at = m_agent->GetSafePos();
    x = at.x, y = at.y, z = at.z;
}
// Asks the shadow's MoveAgent, since that is the one OnStart gives its move parameters.
bool SvrMoveCmpt::CheckMoveCollider(float posX, float posY, float dirX, float dirY, float moveDist) {
    return m_agent->ShadowAgent().CheckMoveCollider({posX, posY}, {dirX, dirY}, moveDist);
}

void SvrMoveCmpt::OnAgentMoveChanged() {
    const auto actor = OwnActor();
    // The agent has already updated its flags when it calls, so IsBusy tells whether this step was
    // the last.
    if (!m_agent->IsBusy()) StopMove(false);
    else if (!IsMoving() || actor->CurrState() != ActorStateID::Move) StartMove();
    const engine::Vec3 at = m_agent->GetLastPos();
    actor->SetVyxPosition(at.x, at.y, 0);
    // The direction is zero after a reset; the actor then keeps the way it looked.
    if (const engine::Vec2 dir = m_agent->GetLastDir(); dir != engine::Vec2{}) actor->SetVyxForward(dir.x, dir.y);
}
