/*
 * Moves an actor's node after a hidden shadow node that holds the last place received.
 * UpdateMoveData puts the shadow there and notes whether it runs on in a direction; UpdateFromBase
 * then lets the shadow run and takes the actor one step after it. The flags m_needDirSim and
 * m_needShadowFollow carry this state from update to update. Init has to come first, because the
 * later steps use the shadow node without testing for it.
 */
#include "SvrMoveAgent.h"

#include "BattleBaseLogic.h"
#include "OnlineUtil.h"
#include "core/GameTime.h"

using engine::Vec2;
using engine::Vec3;

void SvrMoveAgent::Init(std::uint32_t actorId, engine::Ref<engine::Node> transActor, engine::Ref<BattleBaseLogic> ownLogic, engine::Handler<> onMoveChanged) {
    ActorId = actorId;
    m_actorTrans = transActor;
    m_ownLogic = ownLogic;
    m_onMoveChanged = std::move(onMoveChanged);
    m_shadowTrans = engine::Node::Create(transActor->Name() + "_shadow", transActor->Parent());
    m_shadowAgent.Init(m_shadowTrans);
    // Needs the shadow made above, and puts it under the actor before the manager can update this
    // agent.
    OnResetPos();
    if (m_ownLogic) m_ownLogic->AgentMgr().AddAgent(this);
}

void SvrMoveAgent::Destroy() {
    if (m_ownLogic) m_ownLogic->AgentMgr().RmvAgent(this);
    if (m_shadowTrans) m_shadowTrans->Destroy();
    m_actorTrans = nullptr;
    End();
}

// Clears m_actorMove along with the other flags, so the next update does not report a stop.
void SvrMoveAgent::OnResetPos() {
    m_shadowTrans->SetLocalPosition(Vec3(m_actorTrans->LocalPosition().Flat()));
    m_lastMoveDir = {};
    m_needDirSim = m_needShadowFollow = m_actorMove = false;
}

void SvrMoveAgent::UpdateMoveData(const net::CSMapMoveData& moveData) {
    // A NaN would slip through the distance test below, since comparisons with it are false, and
    // end up in the node positions.
    if (!OnlinePackUtil::IsFinite(moveData) || moveData.MoveType > net::CS_ACTOR_MOVE_DIR) return;
    constexpr float kFar = 3;  // after a stall he would walk behind for long, and through houses
    m_shadowTrans->SetLocalPosition({moveData.CurTrans.Pos.x, moveData.CurTrans.Pos.y, 0});
    if (Length(GetSafePos().Flat() - GetLastPos().Flat()) > kFar) m_actorTrans->SetLocalPosition(GetSafePos());
    // Set even after a jump: the next update has to run so that m_onMoveChanged tells of the new
    // place.
    m_needShadowFollow = true;
    m_needDirSim = moveData.MoveType == net::CS_ACTOR_MOVE_DIR;
    // A message without a direction keeps the old m_simMoveDir, which UpdateShadowFollow still
    // compares with the way to a standing shadow.
    if (!m_needDirSim) return;
    m_dirMoveStartTime = GameTime::unscaledTime;
    const net::CSMapVector3& dir = moveData.MoveDetail.MoveDir.MoveDir;
    m_simMoveDir = Normalized(Vec3{dir.x, dir.y, 0}).Flat();
}

void SvrMoveAgent::UpdateFromBase(float deltaTime) {
    if (!IsBusy()) {
        // Tells of a stop that Update did not report: if the actor has caught up and the run then
        // times out, Update returns false, and the end is told here one update later, once.
        if (std::exchange(m_actorMove, false)) m_onMoveChanged();
        return;
    }
    if (!Update(deltaTime)) return;
    m_onMoveChanged();
    m_actorMove = IsBusy();
    if (const Vec2 dir = GetLastDir(); dir != Vec2{}) SetTransformDir(Param.ViewDegree, dir.x, dir.y);
}

// A new message may put the shadow a little behind the actor: that is no reason to look back.
Vec2 SvrMoveAgent::GetLastDir() const {
    const bool isNear = Length(GetSafePos().Flat() - GetLastPos().Flat()) <= 2 * Param.MoveShadowFollowBackMinDist;
    return m_needDirSim && isNear ? m_simMoveDir : m_lastMoveDir;
}

bool SvrMoveAgent::Update(float deltaTime) {
    if (m_needDirSim) {
        // The run ends when no fresh message came for twice the delay, 0.2 seconds by default, or
        // when StartMoveDir returns false. A chase already under way still goes to its end.
        const bool late = GameTime::unscaledTime - m_dirMoveStartTime > 2 * Param.MoveSameDirDelayTime;
        if (late || !m_shadowAgent.StartMoveDir(Param.MoveSpeed, deltaTime, m_simMoveDir)) m_needDirSim = false;
        else m_needShadowFollow = true;
    }
    if (!m_needShadowFollow) return false;
    m_needShadowFollow = UpdateShadowFollow(deltaTime);
    return true;
}

bool SvrMoveAgent::UpdateShadowFollow(float deltaTime) {
    const Vec2 shadow = m_shadowTrans->LocalPosition().Flat(), actor = m_actorTrans->LocalPosition().Flat(), way = shadow - actor;
    const float distance = Length(way), back = Param.MoveShadowFollowBackMinDist;
    const auto arrive = [&] { return m_actorTrans->SetLocalPosition(Vec3(shadow)), false; };
    if (distance <= Param.MoveShadowFollowMinDist) return arrive();
    const Vec2 dir = way * (1 / distance);
    const float ahead = Dot(dir, m_simMoveDir);
    if (m_needDirSim) {
        // A way straight back gives -1 for ahead; -0.8 is about 143 degrees off the run. With the
        // default of 0.3, a shadow 0.2 behind is waited for, one 0.5 behind is walked to while
        // still looking forward, and for one 0.7 behind the actor turns round. An actor already
        // walking that way just goes on.
        if (ahead >= -0.8f || Dot(m_lastMoveDir, dir) > 0) m_lastMoveDir = dir;
        else if (distance <= back) return true;  // it runs towards the actor: wait
        else m_lastMoveDir = distance > 2 * back ? dir : m_simMoveDir;
    } else {
        // The shadow stands: a short rest more than about 26 degrees off the last run is dropped,
        // and the chase ends where the actor is.
        if (ahead < 0.9f && distance <= Param.MoveShadowStandFollowBackMinDist) return false;
        m_lastMoveDir = m_simMoveDir;
    }
    const float step = Param.MoveSpeed * deltaTime;
    // Keeps the actor from overshooting: speed 5 over 0.1 seconds is a step of 0.5, so with 0.4
    // left it is put on the shadow.
    if (step >= distance) return arrive();
    m_actorTrans->SetLocalPosition(Vec3(actor + dir * step));
    return true;
}

void SvrMoveAgent::SetTransformDir(float viewDegree, float dirX, float dirY) {
    if (m_actorTrans) MoveAgent::DoSetTransformDir(*m_actorTrans, viewDegree, dirX, dirY);
}
