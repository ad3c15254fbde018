// Room at the four edges. In templates as in style sheets: "8" all, "8 12" upper and lower, left and right,
// "8 12 4" upper, sides, lower, or all four clockwise from the upper one.
#pragma once
#include "ComponentType.h"

namespace engine {

struct Insets {
    float top = 0, right = 0, bottom = 0, left = 0;

    Rect Inside(const Rect& r) const { return {r.x + left, r.y + bottom, r.width - left - right, r.height - top - bottom}; }
    Vec2 Sum() const { return {left + right, top + bottom}; }
    friend bool operator==(const Insets&, const Insets&) = default;

    static void Fields(auto field) {
        field("top", &Insets::top);
        field("right", &Insets::right);
        field("bottom", &Insets::bottom);
        field("left", &Insets::left);
    }
};

inline bool ReadValue(std::string_view text, Insets& insets) {
    Vec4 all;
    Vec3 three;
    Vec2 two;
    float one = 0;
    if (ReadValue(text, all)) insets = {all.x, all.y, all.z, all.w};
    else if (ReadValue(text, three)) insets = {three.x, three.y, three.z, three.y};
    else if (ReadValue(text, two)) insets = {two.x, two.y, two.x, two.y};
    else if (ReadValue(text, one)) insets = {one, one, one, one};
    else return false;
    return true;
}

}  // namespace engine
