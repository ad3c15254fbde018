// A player's pet: it follows, hides and dies with its master.
#pragma once
#include "GameActor.h"

class ActorPetCtrlCmpt : public ActorCmpt {
public:
    void OnAttach() override;
    void InitPetData(const net::CSMapActorData& masterActorData, engine::Ref<GameActor> masterActor);

private:
    bool PetLives() const { return m_petActor && !m_petActor->IsDead() && OwnActor(); }
    void OnMasterVisible();
    void OnMasterMoved();
    void OnMasterState(ActorStateEvent event, std::any data);

    engine::Ref<GameActor> m_petActor;
    float m_petInitPosXOffset = 0.3f;
};
