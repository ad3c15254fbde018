// Places the children of its node on a circle, the first at the top.
#pragma once
#include "engine/Node.h"

class CircleLayoutGroup : public engine::Component {
public:
    void Reposition();

    static void Fields(auto field) {
        field("m_radius", &CircleLayoutGroup::m_radius);
        field("m_rotate", &CircleLayoutGroup::m_rotate);
        field("m_direction", &CircleLayoutGroup::m_direction);
    }

protected:
    void Wake() override { Reposition(); }

private:
    std::int32_t m_radius = 0;
    float m_rotate = 0;            // degrees
    std::int32_t m_direction = 0;  // 0: clockwise
};
