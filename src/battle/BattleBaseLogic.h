// Moves the actors that other clients steer.
#pragma once
#include "engine/Life.h"

class DClientConnection;

class BattleBaseLogic : public engine::Ending {
public:
    void Create(DClientConnection& /*connection*/) {}
    void Update() {}
    void Destroy() {}
};
