// A hand that shows where a mini-game begins. It lies on the thing to touch, and goes when a finger comes down there. With
// a `way` it shows how the thing is dragged, until a finger has done it. The picture of the hand is its child.
#pragma once
#include "engine/Component.h"
#include "engine/Math.h"

class TouchHint : public engine::Component {
public:
    engine::Vec2 m_way;  // from the middle of the picture, y up

    static void Fields(auto field) { field("way", &TouchHint::m_way); }

protected:
    void Start() override;
    void Update() override;

private:
    void Move();
    engine::Vec2 m_home, m_from;  // of the picture, and where the finger came down
    std::int32_t m_finger = -1;
    float m_time = 0;
};
