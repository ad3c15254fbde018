// Walks an actor that this client steers, and tells the server.
#pragma once
#include "BaseMoveCmpt.h"
#include "MoveAgent.h"
#include "PoserMasterCmdQueue.h"

class ActorMoveCmpt : public BaseMoveCmpt {
public:
    void OnAttach() override;
    void OnStart() override;
    void OnUpdate() override;
    // The base class also calls this when CtrlSetPlayerDir arrives, so it serves direct callers
    // and the event alike.
    void SetActorDir(float dirX, float dirY) override;
    // StopMove calls this last, when m_isMoving is already false and Actor_Arrived, if wanted, has
    // been sent.
    void OnStopMove() override;
    bool CheckMoveCollider(float posX, float posY, float dirX, float dirY, float moveDist) override;

    // Hands out the member itself: changes made through it act on this component, and the
    // reference must not outlive it.
    MoveAgent& Agent() { return m_agent; }
    bool IsAutoMove() const { return m_bAutoMove; }

private:
    void CtrlMoveDir(VyxVector2 dir);
    void CtrlStopMove();
    void SetAutoTargetPos(VyxVector3 target, engine::Handler<> endAction);
    void OnStateChanged(ActorStateID oldState, ActorStateID newState);
    void OnUpdatePosFromSvr();
    void OnActorDeadValChg(bool isDead);
    void EndAutoMove();
    void MoveUpdate(VyxVector2 dir);
    net::CSMapMoveData MoveData(std::uint8_t type) const;

    PoserMasterCmdQueue m_cmdQueue;
    MoveAgent m_agent;
    bool m_bAutoMove = false;
    VyxVector3 m_targetPos;
    engine::Handler<> m_endAction;
};
