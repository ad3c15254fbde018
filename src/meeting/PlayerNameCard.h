// A player's name over his actor.
#pragma once
#include "battle/GameActor.h"

class PlayerNameCard : public engine::Ending {
public:
    static engine::Ref<PlayerNameCard> CreateNameCard(engine::Ref<GameActor> /*actor*/) { return nullptr; }
    static void DestroyPlayerNameCard(engine::Ref<GameActor> /*actor*/, engine::Ref<PlayerNameCard> /*card*/) {}
    void SetColor(engine::Color /*color*/) {}
};
