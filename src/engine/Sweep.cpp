/*
 * Plane geometry for collisions: when a moving convex body meets a wall segment, which point of a
 * segment is nearest, and whether an outline holds a point. Sweep projects body and wall on the
 * normals of both; the spans of time in which they overlap on each axis must share a moment for a
 * hit.
 */
#include "Sweep.h"

#include <algorithm>

namespace engine {

void Sweep(std::span<const Vec2> body, Vec2 move, Vec2 a, Vec2 b, SweepHit& best) {
    constexpr float kSkin = 0.001f;
    float enter = -INFINITY, leave = INFINITY, apart = -INFINITY;
    Vec2 entered, nearest;  // the wall's normal where the body comes in, and where it is nearest to being out
    auto overlaps = [&](Vec2 axis) {
        float length = Length(axis);
        // A wall shrunk to a point or a doubled corner gives no direction and so rules nothing
        // out.
        if (length < 1e-9f) return true;
        Vec2 n = axis * (1 / length);
        float low = INFINITY, high = -INFINITY;
        for (Vec2 p : body) {
            low = std::min(low, Dot(n, p));
            high = std::max(high, Dot(n, p));
        }
        float before = std::min(Dot(n, a), Dot(n, b)) - high, after = low - std::max(Dot(n, a), Dot(n, b));
        if (std::max(before, after) > apart) {
            apart = std::max(before, after);
            nearest = before > after ? -n : n;
        }
        float speed = Dot(n, move);
        // Without movement along this axis the overlap must exist already and exceed the skin, so
        // sliding along a wall that is merely touched is no hit.
        if (std::abs(speed) < 1e-7f) return std::max(before, after) < -kSkin;
        // Body from -3 to -2, wall at 0, speed 8: before is 2 and after -3, so it enters at 0.25
        // of the move and leaves at 0.375.
        float in = speed > 0 ? before / speed : after / -speed, out = speed > 0 ? -after / speed : before / speed;
        if (in > enter) {
            enter = in;
            entered = speed > 0 ? -n : n;
        }
        leave = std::min(leave, out);
        return enter < leave;
    };
    Vec2 along = b - a;
    if (!overlaps({-along.y, along.x}) || !overlaps(along)) return;
    for (std::size_t i = 0; i < body.size(); ++i) {
        Vec2 edge = body[(i + 1) % body.size()] - body[i];
        if (!overlaps({-edge.y, edge.x})) return;
    }
    // Overlapping from the start on every axis: the hit is at 0, with the normal of the shallowest
    // overlap.
    if (apart < -kSkin) {
        enter = 0;
        entered = nearest;
    }
    // Only an earlier hit replaces the best, so one SweepHit can go through many walls. Moving
    // away from the wall is no hit, which lets an overlapping body get out.
    if (enter < best.fraction && leave > 0 && Dot(move, entered) < 0) best = {std::max(enter, 0.0f), entered, true};
}

Vec2 Nearest(Vec2 point, Vec2 a, Vec2 b) {
    Vec2 along = b - a;
    float square = Dot(along, along);
    return square == 0 ? a : a + along * std::clamp(Dot(point - a, along) / square, 0.0f, 1.0f);
}

bool Holds(std::span<const Vec2> outline, Vec2 p) {
    bool inside = false;
    for (std::size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
        Vec2 a = outline[i], b = outline[j];
        // Counts edges crossed to the right of the point; an odd count is inside. The unequal
        // comparison skips level edges, so the division never meets zero, and counts a shared
        // corner once.
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
    return inside;
}

}  // namespace engine
