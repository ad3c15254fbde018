/*
 * Answers overlap, ray and cast questions about the registered colliders. Each query walks the
 * list from oldest to youngest, drops colliders by layer and bounding rectangle, and then tests
 * the exact outline side by side. Overlaps stop at the first find or at a full buffer, while rays
 * and casts look at the remaining sides for the smallest fraction of the way. In the physics phase
 * of the loop, colliders whose node has moved take over their new place.
 */
#include "Physics2D.h"

#include <algorithm>

#include "Loop.h"
#include "Node.h"
#include "Sweep.h"

namespace engine {
namespace {

bool Counts(const Collider2D& collider, std::uint32_t layers, const Rect& near) {
    const Rect& b = collider.Bounds();
    // The mask keeps the shift below 32. Edges that just touch count as overlapping, which lets
    // the zero-sized rectangle of a point work.
    return layers >> (collider.Owner().Layer() & 31) & 1 && b.x <= near.Right() && near.x <= b.Right() && b.y <= near.Top() && near.y <= b.Top();
}

// Calls `call(a, b)` for every side, until one returns true.
template <class F> bool AnySide(const Collider2D& collider, F call) {
    const std::vector<Vec2>& points = collider.WorldOutline();
    for (std::size_t i = 1; i < points.size(); ++i)
        if (call(points[i - 1], points[i])) return true;
    // With two points the closing side would be the first one again.
    return collider.Closed() && points.size() > 2 && call(points.back(), points.front());
}

// The rectangle holds the points both before and after the move, and so the whole straight way
// between.
Rect Around(std::span<const Vec2> points, Vec2 move) {
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (Vec2 p : points)
        for (Vec2 q : {p, p + move}) {
            low = {std::min(low.x, q.x), std::min(low.y, q.y)};
            high = {std::max(high.x, q.x), std::max(high.y, q.y)};
        }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::vector<Vec2> Placed(std::vector<Vec2> body, Vec2 centre, float angle) {
    float sine = std::sin(angle * kDegrees), cosine = std::cos(angle * kDegrees);
    // Turns about the shape's own origin, then shifts: a quarter turn takes (1, 0) to (0, 1).
    for (Vec2& p : body) p = centre + Vec2{p.x * cosine - p.y * sine, p.x * sine + p.y * cosine};
    return body;
}

std::vector<Vec2> Box(Vec2 size) {
    Vec2 half = size * 0.5f;
    // The corners go round in order, since neighbours in the list are taken as the sides of the
    // body.
    return {{-half.x, -half.y}, {-half.x, half.y}, {half.x, half.y}, {half.x, -half.y}};
}

// Do a convex body and a segment share a point? Looks for a line between them.
bool Meets(std::span<const Vec2> body, Vec2 a, Vec2 b) {
    // Compares the shadows of body and segment on the direction n, whose length does not matter.
    // For a box with corners at ±1 and the segment (3, -1) to (3, 1), n is (-2, 0): the body
    // covers -2 to 2, the segment lies at -6, so they are apart. Touching shadows are not apart.
    auto apart = [&](Vec2 n) {
        float low = INFINITY, high = -INFINITY;
        for (Vec2 p : body) {
            low = std::min(low, Dot(n, p));
            high = std::max(high, Dot(n, p));
        }
        return std::max(Dot(n, a), Dot(n, b)) < low || std::min(Dot(n, a), Dot(n, b)) > high;
    };
    // For convex shapes in the plane it is enough to try the normals of the segment and of the
    // body's sides.
    if (apart({a.y - b.y, b.x - a.x})) return false;
    for (std::size_t i = 0; i < body.size(); ++i) {
        Vec2 edge = body[(i + 1) % body.size()] - body[i];
        if (apart({-edge.y, edge.x})) return false;
    }
    return true;
}

// Where the body, having stopped, touches the wall.
Vec2 Contact(std::span<const Vec2> body, Vec2 a, Vec2 b) {
    Vec2 best;
    float nearest = INFINITY;
    auto offer = [&](Vec2 onWall, Vec2 onBody) {
        if (float distance = Length(onWall - onBody); distance < nearest) {
            nearest = distance;
            best = onWall;
        }
    };
    // Where two segments do not cross, an end of one of them is among their nearest points. So
    // corners are tried against the wall and wall ends against the body's sides; on a tie the
    // earlier offer stays.
    for (std::size_t i = 0; i < body.size(); ++i) {
        offer(Nearest(body[i], a, b), body[i]);
        for (Vec2 end : {a, b}) offer(end, Nearest(end, body[i], body[(i + 1) % body.size()]));
    }
    return best;
}

}  // namespace

Physics2D& Physics2D::Instance() {
    // Never deleted, so colliders destroyed while the program ends can still remove themselves.
    static auto* physics = new Physics2D;
    return *physics;
}

Physics2D::Physics2D() { Loop::Instance().Add(Phase::Physics, "Physics2D", {this, &Physics2D::TakeOverMoved}); }

void Physics2D::Add(Collider2D* collider) {
    // Inserted by number, not at the end: with 1, 2 and 4 in the list, 3 goes before 4. "Oldest
    // first" thus holds even when a collider is added late.
    auto younger = std::find_if(m_colliders.begin(), m_colliders.end(), [&](const Collider2D* other) { return other->m_number > collider->m_number; });
    m_colliders.insert(younger, collider);
}
void Physics2D::Remove(Collider2D* collider) { std::erase(m_colliders, collider); }

void Physics2D::TakeOverMoved() {
    for (Collider2D* collider : m_colliders) {
        collider->Owner().World();  // counts the moves
        if (collider->m_moves != collider->Owner().Moves()) collider->TakeOver();
    }
}

Ref<Collider2D> Physics2D::OverlapPoint(Vec2 point, std::uint32_t layers) const {
    for (Collider2D* collider : m_colliders)
        if (Counts(*collider, layers, {point.x, point.y, 0, 0}) && collider->OverlapPoint(point)) return collider;
    return nullptr;
}

Ref<Collider2D> Physics2D::OverlapBox(Vec2 centre, Vec2 size, float angle, std::uint32_t layers) const {
    std::vector<Vec2> body = Placed(Box(size), centre, angle);
    for (Collider2D* collider : m_colliders) {
        if (!Counts(*collider, layers, Around(body, {}))) continue;
        // The centre test finds a box lying wholly inside a collider, where no side meets it. A
        // collider wholly inside the box is found by its sides.
        if (collider->OverlapPoint(centre) || AnySide(*collider, [&](Vec2 a, Vec2 b) { return Meets(body, a, b); })) return collider;
    }
    return nullptr;
}

// Stops when `found` is full, so the result never exceeds its size; entries behind the count are
// left as they were.
int Physics2D::OverlapCircleNonAlloc(Vec2 centre, float radius, std::span<Ref<Collider2D>> found, std::uint32_t layers) const {
    std::size_t count = 0;
    for (Collider2D* collider : m_colliders) {
        if (count == found.size()) break;
        if (!Counts(*collider, layers, {centre.x - radius, centre.y - radius, radius * 2, radius * 2})) continue;
        if (collider->OverlapPoint(centre) || AnySide(*collider, [&](Vec2 a, Vec2 b) { return Length(Nearest(centre, a, b) - centre) <= radius; }))
            found[count++] = collider;
    }
    return static_cast<int>(count);
}

RaycastHit2D Physics2D::Raycast2D(Vec2 origin, Vec2 direction, float distance, std::uint32_t layers) const {
    Vec2 ray = Normalized(Vec3(direction)).Flat() * distance;
    RaycastHit2D hit;
    if (ray == Vec2{}) return hit;
    // The bound for the first hit. It does not leak out, as a fresh result is returned when
    // nothing was hit.
    hit.fraction = 1;
    const Vec2 points[] = {origin};
    Rect reach = Around(points, ray);
    for (Collider2D* collider : m_colliders) {
        if (!Counts(*collider, layers, reach) || collider->OverlapPoint(origin)) continue;
        AnySide(*collider, [&](Vec2 a, Vec2 b) {
            Vec2 side = b - a, from = a - origin;
            float cross = ray.x * side.y - ray.y * side.x;
            if (cross == 0) return false;
            // Solves origin + ray * along = a + side * across. From (0, 0) with ray (10, 0)
            // against the side (4, -1) to (4, 1), cross is 20, along 8 / 20 = 0.4 and across 10 /
            // 20 = 0.5: a hit at (4, 0).
            float along = (from.x * side.y - from.y * side.x) / cross, across = (from.x * ray.y - from.y * ray.x) / cross;
            // A hit exactly at the ray's end counts. Between equally near colliders the older one
            // stays.
            if (along < 0 || across < 0 || across > 1 || along > hit.fraction || (along == hit.fraction && hit.collider)) return false;
            Vec2 normal = Normalized(Vec3(-side.y, side.x)).Flat();
            // The normal is turned to face against the ray, whichever way round the outline runs.
            hit = {collider, origin + ray * along, Dot(normal, ray) > 0 ? -normal : normal, origin + ray * along, distance * along, along};
            return false;
        });
    }
    return hit.collider ? hit : RaycastHit2D{};
}

RaycastHit2D Physics2D::BoxCast2D(Vec2 centre, Vec2 size, float angle, Vec2 direction, float distance, std::uint32_t layers) const {
    return Cast(Box(size), centre, angle, direction, distance, layers);
}
RaycastHit2D Physics2D::CapsuleCast2D(Vec2 centre, Vec2 size, float angle, Vec2 direction, float distance, std::uint32_t layers) const {
    return Cast(CapsuleOutline(size), centre, angle, direction, distance, layers);
}

// Shared by the box and capsule casts. The shape comes centred on its own origin and is turned and
// placed here.
RaycastHit2D Physics2D::Cast(std::vector<Vec2> shape, Vec2 centre, float angle, Vec2 direction, float distance, std::uint32_t layers) const {
    Vec2 move = Normalized(Vec3(direction)).Flat() * distance;
    if (move == Vec2{}) return {};
    std::vector<Vec2> body = Placed(std::move(shape), centre, angle);
    Rect reach = Around(body, move);
    SweepHit best;
    Ref<Collider2D> first;
    Vec2 from, to;
    for (Collider2D* collider : m_colliders)
        if (Counts(*collider, layers, reach))
            AnySide(*collider, [&](Vec2 a, Vec2 b) {
                // Sweep works on a copy, so `best` changes only for a strictly smaller fraction,
                // and ties stay with the older collider. The side is remembered for Contact.
                SweepHit nearer = best;
                Sweep(body, move, a, b, nearer);
                if (!nearer.found || (best.found && nearer.fraction >= best.fraction)) return false;
                best = nearer;
                first = collider;
                from = a;
                to = b;
                return false;
            });
    if (!best.found) return {};
    Vec2 moved = move * best.fraction;
    // Contact expects the body where it stopped, so it is moved first. With distance 10 and
    // fraction 0.4 the reported distance is 4.
    for (Vec2& p : body) p = p + moved;
    return {first, Contact(body, from, to), best.normal, centre + moved, distance * best.fraction, best.fraction};
}

}  // namespace engine
