// Lets a pet trot after its master. Nobody is told: every client moves it by itself.
#pragma once
#include "BaseMoveCmpt.h"
#include "MoveAgent.h"

class PetMoveCmpt : public BaseMoveCmpt {
public:
    void OnAttach() override;
    void OnStart() override;
    void OnUpdate() override;
    void SetActorDir(float dirX, float dirY) override;

private:
    enum class PetMoveState { None, Wait, Idle, FollowOwn, MoveToOwn };
    void OnMoveToMaster() { m_curState = PetMoveState::MoveToOwn; }
    void OnUpdatePosFromSvr() { m_curState = PetMoveState::Wait; }
    void UpdatePetState();
    void MoveUpdate(VyxVector2 dir);

    PetMoveState m_curState = PetMoveState::None;
    engine::Ref<GameActor> m_masterActor;
    float m_petStartMoveDistance = 0.6f, m_petEndMoveDistance = 0.4f, m_petForceMoveDistance = 2;
    MoveAgent m_agent;
};
