/*
 * Holds what the kinds of walking share: the moving flag, the speed, the measures for wall checks
 * and the way out of doors. StartMove sets the flag only if TryMoveState agrees; StopMove clears
 * it and lets the derived class finish in OnStopMove. CheckGate acts once after each
 * SetNeedCheckGate and does nothing otherwise.
 */
#include "BaseMoveCmpt.h"

#include "ActorAnimator.h"
#include "ActorEventHelper.h"
#include "ActorHelper.h"
#include "GameLayer.h"
#include "MoveAgent.h"
#include "NpcDoorCmpt.h"
#include "engine/Physics2D.h"
#include "resources/ParamConfigMgr.h"

void BaseMoveCmpt::OnAttach() {
    OwnActor()->SetBaseMove(this);
    AddEventListener<ActorEventType::BASIC_RUN_SPEED_CHANGE>({this, &BaseMoveCmpt::OnBasicSpeedChange});
    AddEventListener<ActorEventType::CtrlSetPlayerDir>({this, &BaseMoveCmpt::OnSetPlayerDir});
}

void BaseMoveCmpt::OnStart() {
    m_basicMoveSpeed = OwnActor()->ConfigData().m_baseMoveSpeed;
    // The scale is a ratio: a base speed of 4 and an actual one of 6 give 1.5.
    OwnActor()->Animator()->SetFloat(AnimatorParamDefine::MoveSpeedScale, GetActSpeed() / m_basicMoveSpeed);
}

void BaseMoveCmpt::GetSafePos(float& x, float& y, float& z) const {
    const VyxVector3& at = OwnActor()->VyxPosition();
    x = at.x, y = at.y, z = at.z;
}

float BaseMoveCmpt::GetActSpeed() const {
    if (OwnActor()) return OwnActor()->RunData().m_moveSpeed;
    DLogger::Warning("find game actor failed: {0}", "");
    return 0;
}

bool BaseMoveCmpt::StartMove() {
    if (!ActorHelper::TryMoveState(OwnActor(), false)) return false;
    return m_isMoving = true;
}

void BaseMoveCmpt::StopMove(bool fromLeaveMove) {
    // Cleared before anything is sent, so a listener that calls StopMove again returns here and
    // OnStopMove runs once.
    if (!std::exchange(m_isMoving, false)) return;
    // Left out with fromLeaveMove, since a following state may know Actor_Arrived too:
    // ActorComeOutPipelineState would end by it.
    if (!fromLeaveMove) ActorEventHelper::SendActorStateChange(OwnActor(), ActorStateEvent::Actor_Arrived);
    OnStopMove();
}

std::uint32_t BaseMoveCmpt::WallMask() const { return OwnActor()->IsDead() ? GameLayer::BounderGhostLayerMask : GameLayer::WalkColliderLayerMask; }

void BaseMoveCmpt::InitMoveParam(MoveAgent& agent) const {
    const float margin = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::CheckWallDist);
    const ActorConfigData& size = OwnActor()->ConfigData();
    agent.Param.checkWallWidth = size.m_capusRadius + margin;
    agent.Param.checkWallHeight = size.m_capusHeight + margin;
    // The mask is taken as of now, so it has to be set again once the actor has died.
    agent.Param.colliderMask = WallMask();
}

void BaseMoveCmpt::CheckGate() {
    if (!std::exchange(m_needCheckGate, false)) return;
    const auto actor = OwnActor();
    const VyxVector3 at = actor->VyxPosition();
    const ActorConfigData& size = actor->ConfigData();
    // The box is raised by half its height above the actor's position: y 5 and height 2 put its
    // centre at y 6.
    const auto gate = engine::Physics2D::Instance().OverlapBox({at.x, at.y + size.m_capusHeight / 2}, {size.m_capusRadius, size.m_capusHeight}, 0,
                                                               GameLayer::GateColliderLayerMask);
    const auto owner = gate ? ActorHelper::GetOwnActor(gate) : nullptr;
    if (const auto door = owner ? owner->GetCmpt<NpcDoorCmpt>() : nullptr) {
        const VyxVector3 beside = door->GetTranslatePos(at);
        actor->SetPositionFromSvr(beside.x, beside.y, beside.z);
    }
}
