// How things of a mini-game answer a finger.
#pragma once
#include "engine/Node.h"

class Feedback {
public:
    // Swells for a moment; its scale should be 1.
    static void Pop(engine::Ref<engine::Node> node);
    // Turns to and fro for a moment; it should stand upright.
    static void Shake(engine::Ref<engine::Node> node);
    // Flies from where the finger left it back to its place.
    static void ComeHome(engine::Ref<engine::Node> node, engine::Vec2 from);
};
