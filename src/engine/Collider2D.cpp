/*
 * Turns the outlines of colliders into world space and keeps them with their bounds for the
 * queries of Physics2D. Each shape supplies its outline in the node's space, and TakeOver
 * transforms it and notes the node's move count at that moment.
 */
#include "Collider2D.h"

#include <algorithm>

#include "Node.h"
#include "Physics2D.h"
#include "Sweep.h"

namespace engine {
namespace {

const RegisterComponent<BoxCollider2D> registeredBox;
const RegisterComponent<PolygonCollider2D> registeredPolygon;
const RegisterComponent<EdgeCollider2D> registeredEdge;
const RegisterComponent<CircleCollider2D> registeredCircle;
const RegisterComponent<CapsuleCollider2D> registeredCapsule;

std::vector<Vec2> Shifted(std::vector<Vec2> points, Vec2 offset) {
    for (Vec2& point : points) point = point + offset;
    return points;
}

}  // namespace

void Collider2D::OnEnable() {
    // Before Add, so that the collider is registered with a current outline and bounds.
    TakeOver();
    Physics2D::Instance().Add(this);
}
void Collider2D::OnDisable() { Physics2D::Instance().Remove(this); }

void Collider2D::TakeOver() {
    const Affine& world = Owner().World();
    m_moves = Owner().Moves();
    m_world = Outline();
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (Vec2& point : m_world) {
        point = world.Point(Vec3(point)).Flat();
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    // Without points the bounds would be made of the infinities above, so an empty outline gets an
    // empty rectangle.
    m_bounds = m_world.empty() ? Rect{} : Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

bool Collider2D::OverlapPoint(Vec2 world) const { return Closed() && Holds(m_world, world); }

std::vector<Vec2> BoxCollider2D::Outline() const {
    Vec2 half = size * 0.5f;
    return Shifted({{-half.x, -half.y}, {-half.x, half.y}, {half.x, half.y}, {half.x, -half.y}}, offset);
}
std::vector<Vec2> CircleCollider2D::Outline() const { return Shifted(CapsuleOutline({radius * 2, radius * 2}), offset); }
std::vector<Vec2> CapsuleCollider2D::Outline() const { return Shifted(CapsuleOutline(size), offset); }

std::vector<Vec2> CapsuleOutline(Vec2 size) {
    constexpr int kCorners = 24;
    float radius = std::min(size.x, size.y) / 2;
    // How far the corner arcs move out from the middle. Size (1, 2) gives radius 0.5 and reach (0,
    // 0.5): the upper half of the circle moves up by 0.5, the lower half down. A square size gives
    // zero reach and so a circle.
    Vec2 reach = size * 0.5f - Vec2{radius, radius};
    std::vector<Vec2> points;
    for (int i = 0; i < kCorners; ++i) {
        // Half a step of offset gives 7.5, 22.5 degrees and so on. No direction falls on an axis,
        // so copysign has a clear side for each corner.
        float angle = (static_cast<float>(i) + 0.5f) * 360 / kCorners * kDegrees;
        Vec2 direction{std::cos(angle), std::sin(angle)};
        points.push_back(direction * radius + Vec2{std::copysign(reach.x, direction.x), std::copysign(reach.y, direction.y)});
    }
    return points;
}

}  // namespace engine
