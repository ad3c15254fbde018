// The corners of a rectangle in the world.
#pragma once
#include "engine/Math.h"

struct RectSection {
    RectSection(engine::Vec3 leftUp, engine::Vec3 rightUp, engine::Vec3 leftDown, engine::Vec3 rightDown)
        : LeftUp(leftUp), RightUp(rightUp), LeftDown(leftDown), RightDown(rightDown) {}
    // The points must come row by row, upper two first, each from left to right; going around the
    // rectangle would swap the lower two.
    explicit RectSection(const engine::Vec3 (&points)[4]) : RectSection(points[0], points[1], points[2], points[3]) {}
    engine::Vec3 LeftUp, RightUp, LeftDown, RightDown;
};
