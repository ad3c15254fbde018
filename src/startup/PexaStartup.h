// The entry of the first scene: opens the package, then the main scene.
#pragma once
#include "engine/Component.h"

class PexaStartup : public engine::Component {
protected:
    void Start() override;
};
