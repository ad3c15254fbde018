// Walks an actor that another client steers.
#pragma once
#include "BaseMoveCmpt.h"
#include "SvrMoveAgent.h"

// Hands the walking to an agent of its own. The position and collision queries are answered from
// the agent's shadow, which the actor's node may still be trailing, and a position set by the
// server drops the chase.
class SvrMoveCmpt : public BaseMoveCmpt {
public:
    void OnAttach() override;
    void OnStart() override;
    void OnDestroy() override;
    void SetActorDir(float dirX, float dirY) override;
    void GetSafePos(float& x, float& y, float& z) const override;
    bool CheckMoveCollider(float posX, float posY, float dirX, float dirY, float moveDist) override;

private:
    void OnUpdatePosFromSvr() { m_agent->OnResetPos(); }
    void OnAgentMoveChanged();
    engine::Own<SvrMoveAgent> m_agent = engine::Make<SvrMoveAgent>();
};
