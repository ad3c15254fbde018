// The entry of a scene for developers: the game's logic without login and lobby.
#pragma once
#include "engine/Component.h"

class GameSkillEditorMain : public engine::Component {
protected:
    void Start() override;
};
