/*
 * Thins out the move commands of one actor before they go to the server. PushMoveCmd asks IsNews
 * to compare a command with the last one sent; only a sent command replaces it, so small changes
 * add up until they count.
 */
#include "PoserMasterCmdQueue.h"

#include "BattleClient.h"
#include "OnlineUtil.h"
#include "core/GameTime.h"

void PoserMasterCmdQueue::Init(engine::Ref<GameActor> ownActor) {
    m_actor = ownActor;
    m_lastSend.ActorGID = ownActor->ActorID;
    m_lastSendValid = false;
}

bool PoserMasterCmdQueue::IsNews(const net::CSMapMoveData& now) const {
    const net::CSMapMoveData& last = m_lastSend.MoveData;
    if (!m_lastSendValid || now.MoveType != last.MoveType || now.MoveMode != last.MoveMode) return true;
    if (now.MoveType == net::CS_ACTOR_MOVE_DIR) {
        if (GameTime::unscaledTime - m_lastSyncTime >= OnlineConfig::MoveSameDirDelayTime) return true;
        const net::CSMapVector3 &a = now.MoveDetail.MoveDir.MoveDir, &b = last.MoveDetail.MoveDir.MoveDir;
        constexpr float kSame = OnlineConfig::MoveSameDirThresholdDotVal;
        const float dot = a.x * b.x + a.y * b.y;
        // Compares the cosine of the angle with the threshold, squared to save the roots: (2,0)
        // and (3,0) give 36 against kSame² * 4 * 9. Squaring loses the sign, so right angles,
        // opposite ways and zero vectors are caught first by dot <= 0.
        return dot <= 0 || dot * dot <= kSame * kSame * (a.x * a.x + a.y * a.y) * (b.x * b.x + b.y * b.y);
    }
    const VyxVector3 told(last.CurTrans.Pos.x, last.CurTrans.Pos.y, 0);
    // Measured from the actor's present position, not from the one in the new command.
    return VyxVector3::DistanceSquare(m_actor->VyxPosition(), told) >= OnlineConfig::MoveMinDistance * OnlineConfig::MoveMinDistance;
}

void PoserMasterCmdQueue::PushMoveCmd(const net::CSMapMoveData& moveData) {
    if (!IsNews(moveData)) return;
    m_lastSend.MoveData = moveData;
    m_lastSendValid = true;
    m_lastSyncTime = GameTime::unscaledTime;
    BattleClient::Instance().SendMiniMsg(m_lastSend);
}
