// Keeps its node upright, however the actor turns.
#pragma once
#include "engine/Node.h"

class AlwaysIdentityRotateBehaviour : public engine::Component {
protected:
    void OnEnable() override { LateUpdate(); }  // already in its first picture
    void LateUpdate() override { Owner().SetRotation({}); }
};
