// Moves a convex body against one wall segment.
#pragma once
#include <span>

#include "Math.h"

namespace engine {

struct SweepHit {
    float fraction = 1;
    Vec2 normal;
    bool found = false;
};

// Moves `body` by `move` against the segment a-b; a hit nearer than `best` replaces it. What touches the wall, or stands
// in it, is hit only when it moves deeper: it can always slide along and walk away.
void Sweep(std::span<const Vec2> body, Vec2 move, Vec2 a, Vec2 b, SweepHit& best);

// Closest point of the segment a-b.
Vec2 Nearest(Vec2 point, Vec2 a, Vec2 b);
// By even and odd crossings, so the outline may be concave.
bool Holds(std::span<const Vec2> outline, Vec2 point);

}  // namespace engine
