// Base of what moves by clips. All advance after the tweens.
#pragma once
#include "Component.h"

namespace engine {

class Animated : public Component {
public:
    // Moves it on by so many seconds.
    virtual void Advance(float seconds) = 0;
    // Every active one below a node, and its particles: for times when the clock stands still.
    static void AdvanceBelow(Node& root, float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;
};

// Hears the events of clips that play on its node.
class AnimEventReceiver : public Component {
public:
    virtual void OnAnimEventHandle(std::int32_t value) = 0;
};

}  // namespace engine
