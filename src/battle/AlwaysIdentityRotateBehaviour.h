// Keeps its node upright, however the actor turns.
#pragma once
#include "engine/Node.h"

class AlwaysIdentityRotateBehaviour : public engine::Component {
protected:
    void LateUpdate() override { Owner().SetRotation({}); }
};
