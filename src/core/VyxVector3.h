// A position on the map, changed in place. The map is flat: made or set from three numbers its z stays 0.
#pragma once
#include <cmath>
#include <string>

#include "engine/Format.h"
#include "engine/Math.h"

class VyxVector3 {
public:
    float x = 0, y = 0, z = 0;

    VyxVector3() = default;
    VyxVector3(float x, float y, float /*z*/) : x(x), y(y) {}

    void Set(float newX, float newY, float /*z*/) { x = newX, y = newY, z = 0; }
    void Set(engine::Vec3 val) { x = val.x, y = val.y, z = val.z; }
    void Set(const VyxVector3& val) { *this = val; }
    void Mut(float val) { x *= val, y *= val, z *= val; }
    void Div(float val) { x /= val, y /= val, z /= val; }
    void Add(float dx, float dy, float dz) { x += dx, y += dy, z += dz; }
    void Sub(float dx, float dy, float dz) { x -= dx, y -= dy, z -= dz; }
    void Sub(const VyxVector3& val) { Sub(val.x, val.y, val.z); }
    float sqrMagnitude() const { return x * x + y * y + z * z; }
    float magnitude() const { return std::sqrt(sqrMagnitude()); }
    // Too short a vector stays as it is.
    void Normalize() {
        if (float length = magnitude(); length >= 1e-6f) Div(length);
    }
    static float DistanceSquare(VyxVector3 v1, const VyxVector3& v2) {
        v1.Sub(v2);
        return v1.sqrMagnitude();
    }
    engine::Vec3 ToVec3() const { return {x, y, z}; }
    std::string ToString() const { return engine::Format("({0}, {1}, {2})", x, y, z); }
};
