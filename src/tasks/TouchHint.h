// A hand that shows where a mini-game begins. It goes when a finger comes down in its rectangle, which lies on the thing
// to touch; the picture of the hand is its child.
#pragma once
#include "engine/Component.h"

class TouchHint : public engine::Component {
protected:
    void Update() override;
};
