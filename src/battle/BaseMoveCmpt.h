// How an actor walks. Each actor that moves has exactly one of the kinds of it.
#pragma once
#include "GameActor.h"

class BaseMoveCmpt : public ActorCmpt {
public:
    void OnAttach() override;
    void OnStart() override;
    virtual void SetActorDir(float dirX, float dirY) = 0;
    virtual void OnStopMove() {}
    // A door may have shut on the actor: it is put through with the next step.
    virtual void SetNeedCheckGate() {}
    // Where it certainly stands, by the server.
    virtual void GetSafePos(float& x, float& y, float& z) const;
    // Whether something stands in the way from there.
    virtual bool CheckMoveCollider(float /*posX*/, float /*posY*/, float /*dirX*/, float /*dirY*/, float /*moveDist*/) { return false; }

    bool IsMoving() const { return m_isMoving; }
    float GetActSpeed() const;
    bool StartMove();
    void StopMove(bool fromLeaveMove);

protected:
    bool m_isMoving = false;
    float m_basicMoveSpeed = 0;
};
