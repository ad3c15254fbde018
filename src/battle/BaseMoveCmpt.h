// How an actor walks. Each actor that moves has exactly one of the kinds of it.
#pragma once
#include "GameActor.h"

class MoveAgent;

class BaseMoveCmpt : public ActorCmpt {
public:
    void OnAttach() override;
    void OnStart() override;
    virtual void SetActorDir(float dirX, float dirY) = 0;
    virtual void OnStopMove() {}
    // Where it certainly stands, by the server.
    virtual void GetSafePos(float& x, float& y, float& z) const;
    // Whether something stands in the way from there.
    virtual bool CheckMoveCollider(float /*posX*/, float /*posY*/, float /*dirX*/, float /*dirY*/, float /*moveDist*/) { return false; }
    // A door has moved: who stands in it is put beside it with the next update.
    void SetNeedCheckGate() { m_needCheckGate = true; }

    bool IsMoving() const { return m_isMoving; }
    float GetActSpeed() const;
    bool StartMove();
    void StopMove(bool fromLeaveMove);

protected:
    static constexpr float kViewDegree = 70;
    void InitMoveParam(MoveAgent& agent) const;
    std::uint32_t WallMask() const;  // the dead walk through doors
    void CheckGate();

    bool m_isMoving = false;
    float m_basicMoveSpeed = 0;

private:
    void OnBasicSpeedChange(float /*oldSpeed*/, float newSpeed) { m_basicMoveSpeed = newSpeed; }
    void OnSetPlayerDir(float x, float y) { SetActorDir(x, y); }
    bool m_needCheckGate = false;
};
