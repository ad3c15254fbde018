/*
 * Spreads the children of a node evenly over a full circle around its origin.
 */
#include "CircleLayoutGroup.h"

static const engine::RegisterComponent<CircleLayoutGroup> registered;

void CircleLayoutGroup::Reposition() {
    if (m_radius <= 0) return;
    // Four children give steps of 90 degrees; with none the division yields infinity, which the
    // empty loop does not use.
    const float step = 360 / static_cast<float>(Owner().ChildCount()), sign = m_direction ? 1 : -1;
    const engine::Vec3 top{0, static_cast<float>(m_radius)};
    float angle = m_rotate;
    for (const engine::Ref<engine::Node>& child : Owner().Children()) {
        child->SetLocalPosition(engine::Quat::About({0, 0, 1}, sign * angle) * top);
        angle += step;
    }
}
