// The entry of the main scene: starts the game's logic, and hands it the phone's back key.
#pragma once
#include "engine/Component.h"

class GameMain : public engine::Component {
protected:
    void Start() override;
    void Update() override;
};
