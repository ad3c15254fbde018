/*
 * Walks an actor and reports each step. Directions come from the `CtrlMoveDir` event or, during an
 * automatic walk, from `OnUpdate`; both end in `MoveUpdate`, which queues a move command, lets the
 * agent work out the new position and turns the actor. The automatic walk lives in `m_bAutoMove`,
 * `m_targetPos` and `m_endAction`, which are set and cleared together.
 */
#include "ActorMoveCmpt.h"

#include "Battle.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "BattleMeetingSys.h"
#include "core/GameTime.h"

void ActorMoveCmpt::OnAttach() {
    BaseMoveCmpt::OnAttach();
    const auto actor = OwnActor();
    m_cmdQueue.Init(actor);
    m_agent.Init(actor->ModelTrans());
    AddEventListener<ActorEventType::CtrlMoveDir>({this, &ActorMoveCmpt::CtrlMoveDir});
    AddEventListener<ActorEventType::CtrlStopMove>({this, &ActorMoveCmpt::CtrlStopMove});
    AddEventListener<ActorEventType::ActorOnStateChanged>({this, &ActorMoveCmpt::OnStateChanged});
    AddEventListener<ActorEventType::EventUpdatePosFromSvr>({this, &ActorMoveCmpt::OnUpdatePosFromSvr});
    AddEventListener<ActorEventType::SetCtrlAutoMove>({this, &ActorMoveCmpt::SetAutoTargetPos});
    AddEventListener<ActorEventType::EventDeadValChg>({this, &ActorMoveCmpt::OnActorDeadValChg});
    RequestLoopUpdate();
    // The forward is already known to the actor; this call turns the agent's transform to match
    // it.
    SetActorDir(actor->VyxForward().x, actor->VyxForward().y);
}

void ActorMoveCmpt::OnStart() {
    BaseMoveCmpt::OnStart();
    InitMoveParam(m_agent);
}

// ---- what it is told

void ActorMoveCmpt::CtrlMoveDir(VyxVector2 dir) {
    MoveUpdate(dir);
    // A direction given from outside takes over from an automatic walk, even a zero one.
    EndAutoMove();
}
void ActorMoveCmpt::CtrlStopMove() {
    // An automatic walk is not broken off by a stop order.
    if (!m_bAutoMove) StopMove(false);
}
void ActorMoveCmpt::SetAutoTargetPos(VyxVector3 target, engine::Handler<> endAction) {
    // Nothing moves yet; the first step comes with the next `OnUpdate`.
    m_bAutoMove = true;
    m_targetPos = target;
    m_endAction = std::move(endAction);
}
void ActorMoveCmpt::EndAutoMove() {
    m_bAutoMove = false;
    m_endAction = {};
}
void ActorMoveCmpt::OnStateChanged(ActorStateID oldState, ActorStateID newState) {
    if (oldState == ActorStateID::Move && newState != ActorStateID::Move) StopMove(true);
}
void ActorMoveCmpt::OnUpdatePosFromSvr() {
    // The automatic walk must end as well, or the next `OnUpdate` would set the actor walking
    // again.
    EndAutoMove();
    StopMove(false);
}
void ActorMoveCmpt::OnActorDeadValChg(bool) {
    EndAutoMove();
    // The event's value is not used; the mask is asked for afresh.
    m_agent.Param.colliderMask = WallMask();
}

// ---- each frame

void ActorMoveCmpt::OnUpdate() {
    CheckGate();
    if (!m_bAutoMove) return;
    // A busy meeting drops the walk together with its end action, which is not called.
    if (const auto battle = BattleContext::CurBattle(); battle && battle->MeetingSys().IsMeetingBusy()) return EndAutoMove();
    VyxVector3 way = m_targetPos;
    way.Sub(OwnActor()->VyxPosition());
    // The way is measured anew each frame, so a step that was bent or blocked corrects itself.
    // From (0, 0) to (3, 4) the length is 5 and the direction becomes (0.6, 0.8).
    if (way.magnitude() >= BattleConfig::UsePipelineDist) {
        VyxVector2 dir;
        dir.Set(way.x, way.y);
        dir.Normalize();
        return MoveUpdate(dir);
    }
    // Copied and cleared before it is called, because the action may itself order a new automatic
    // walk. Clearing afterwards would wipe that one out.
    const engine::Handler<> atEnd = m_endAction;
    EndAutoMove();
    StopMove(false);
    atEnd();
}

net::CSMapMoveData ActorMoveCmpt::MoveData(std::uint8_t type) const {
    const VyxVector3& at = OwnActor()->VyxPosition();
    const VyxVector2& forward = OwnActor()->VyxForward();
    net::CSMapMoveData data;
    data.MoveType = type;
    data.CurTrans = {.Pos = {.x = at.x, .y = at.y, .z = at.z}, .Forward = {.x = forward.x, .y = forward.y}};
    return data;
}

void ActorMoveCmpt::MoveUpdate(VyxVector2 dir) {
    if (dir.IsZero()) return StopMove(false);
    // If the move can't start, no command is queued and the actor doesn't turn.
    if (!IsMoving() && !StartMove()) return;
    // Taken before the step, so the command holds the position and forward from which the step
    // begins, with the new direction in `MoveDetail`.
    net::CSMapMoveData data = MoveData(net::CS_ACTOR_MOVE_DIR);
    data.MoveDetail.MoveDir.MoveDir = {.x = dir.x, .y = dir.y, .z = 0};
    m_cmdQueue.PushMoveCmd(data);
    // Unscaled time keeps the walking speed independent of the game's time scale. Without a result
    // the actor stays where it is but still turns below.
    if (const auto at = m_agent.StartMoveDir(GetActSpeed(), GameTime::unscaledDeltaTime, {dir.x, dir.y})) OwnActor()->SetVyxPosition(at->x, at->y, 0);
    SetActorDir(dir.x, dir.y);
}

// A stop is a command too: it has no direction, just where the actor stands and looks.
void ActorMoveCmpt::OnStopMove() { m_cmdQueue.PushMoveCmd(MoveData(net::CS_ACTOR_MOVE_NONE)); }

void ActorMoveCmpt::SetActorDir(float dirX, float dirY) {
    // The actor's forward and the visible transform are set together here so that they don't drift
    // apart.
    OwnActor()->SetVyxForward(dirX, dirY);
    m_agent.SetTransformDir(kViewDegree, dirX, dirY);
}
bool ActorMoveCmpt::CheckMoveCollider(float posX, float posY, float dirX, float dirY, float moveDist) {
    return m_agent.CheckMoveCollider({posX, posY}, {dirX, dirY}, moveDist);
}
