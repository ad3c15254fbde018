#include "BaseMoveCmpt.h"

#include "ActorAnimator.h"
#include "ActorEventHelper.h"
#include "ActorHelper.h"

void BaseMoveCmpt::OnAttach() {
    OwnActor()->SetBaseMove(this);
    AddEventListener<ActorEventType::CtrlSetPlayerDir>({this, &BaseMoveCmpt::SetActorDir});
}

void BaseMoveCmpt::OnStart() {
    m_basicMoveSpeed = OwnActor()->ConfigData().m_baseMoveSpeed;
    OwnActor()->Animator()->SetFloat(AnimatorParamDefine::MoveSpeedScale, GetActSpeed() / m_basicMoveSpeed);
}

float BaseMoveCmpt::GetActSpeed() const { return OwnActor()->RunData().m_moveSpeed; }

void BaseMoveCmpt::GetSafePos(float& x, float& y, float& z) const {
    const VyxVector3& position = OwnActor()->VyxPosition();
    x = position.x, y = position.y, z = position.z;
}

bool BaseMoveCmpt::StartMove() { return m_isMoving = ActorHelper::TryMoveState(OwnActor(), false) || m_isMoving; }

void BaseMoveCmpt::StopMove(bool fromLeaveMove) {
    if (!std::exchange(m_isMoving, false)) return;
    if (!fromLeaveMove) ActorEventHelper::SendActorStateChange(OwnActor(), ActorStateEvent::Actor_Arrived);
    OnStopMove();
}
