// A player's pet. It bears its master's actor id.
#pragma once
#include "GameActor.h"

class GamePet : public GameActor {
public:
    ActorType GetActorType() const override { return ActorType::ePet; }

protected:
    bool OnCreate(const Record& record) override;
    void OnEnterMap() override;
    void OnActorResIDChg() override;
};
