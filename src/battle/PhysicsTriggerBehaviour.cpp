/*
 * Works out each frame which colliders overlap the owner's and compares them with the list of the
 * frame before, which decides between enter, stay and exit. LateUpdate gathers the candidates with
 * a rough circle query, and Overlap then tests their real outlines.
 */
#include "PhysicsTriggerBehaviour.h"

#include <algorithm>
#include <array>

using engine::Collider2D;
using engine::Vec2;

static const engine::RegisterComponent<PhysicsTriggerBehaviour> registered;

namespace {

constexpr std::size_t kMost = 32;

bool Cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    // The sign of the cross product tells the side of a line on which a point lies. Segments cross
    // when each has the other's ends on different sides, as (0,0)-(2,2) and (0,2)-(2,0) do.
    const auto side = [](Vec2 from, Vec2 to, Vec2 p) { return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x) > 0; };
    return side(a, b, c) != side(a, b, d) && side(c, d, a) != side(c, d, b);
}

bool Overlap(const Collider2D& one, const Collider2D& other) {
    const std::vector<Vec2>&a = one.WorldOutline(), &b = other.WorldOutline();
    if (a.empty() || b.empty() || !one.Bounds().Overlaps(other.Bounds())) return false;
    // A shape wholly inside the other crosses none of its edges, so one corner of each is tested
    // first.
    if (one.OverlapPoint(b.front()) || other.OverlapPoint(a.front())) return true;
    for (std::size_t i = 0; i < a.size(); ++i)
        for (std::size_t j = 0; j < b.size(); ++j)
            if (Cross(a[i], a[(i + 1) % a.size()], b[j], b[(j + 1) % b.size()])) return true;
    return false;
}

}  // namespace

void PhysicsTriggerBehaviour::LateUpdate() {
    const Collider own = Owner().Get<Collider2D>();
    if (!own) return;
    std::array<Collider, kMost> near;
    const engine::Rect& area = own->Bounds();
    // The circle reaches the corners of the bounds: a box of 3 by 4 gives a radius of 2.5.
    const int count = engine::Physics2D::Instance().OverlapCircleNonAlloc(area.Middle(), Length(Vec2{area.width, area.height}) / 2, near);
    std::vector<Collider> inside;
    for (const Collider& other : std::span(near).first(static_cast<std::size_t>(count)))
        if (other != own && Overlap(*own, *other)) inside.push_back(other);

    // The new list is stored before any handler runs, and the loops below go over local lists.
    const std::vector<Collider> before = std::exchange(m_inside, inside);
    const engine::Ref<engine::Node> self = &Owner();
    const auto had = [](const std::vector<Collider>& list, const Collider& one) { return std::ranges::find(list, one) != list.end(); };
    // A collider that is gone by now is an empty reference and gets no exit event.
    for (const Collider& other : before)
        if (other && !had(inside, other)) m_triggerExit.Send(other, self);
    for (const Collider& other : inside) (had(before, other) ? m_triggerStay : m_triggerEnter).Send(other, self);
}
