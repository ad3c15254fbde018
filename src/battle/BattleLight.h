// What the player sees of the map.
#pragma once
#include "engine/Life.h"

class BattleLight : public engine::Ending {
public:
    void OnEnterBattle() {}
    void OnLeaveBattle() {}
};
