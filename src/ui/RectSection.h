// The corners of a rectangle in the world.
#pragma once
#include "engine/Math.h"

struct RectSection {
    explicit RectSection(const engine::Vec3 (&points)[4]) : LeftUp(points[0]), RightUp(points[1]), LeftDown(points[2]), RightDown(points[3]) {}
    engine::Vec3 LeftUp, RightUp, LeftDown, RightDown;
};
