// A direction or distance on the map, changed in place.
#pragma once
#include <cmath>
#include <string>

#include "engine/Format.h"

class VyxVector2 {
public:
    float x = 0, y = 0;

    void SetZero() { x = y = 0; }
    void Set(float newX, float newY) { x = newX, y = newY; }
    void Set(const VyxVector2& val) { *this = val; }
    bool IsZero() const { return sqrMagnitude() <= 1e-7f; }
    float sqrMagnitude() const { return x * x + y * y; }
    float magnitude() const { return std::sqrt(sqrMagnitude()); }
    void Div(float val) { x /= val, y /= val; }
    // Too short a vector stays as it is.
    void Normalize() {
        if (float length = magnitude(); length >= 1e-6f) Div(length);
    }
    std::string ToString() const { return engine::Format("({0}, {1})", x, y); }
};
