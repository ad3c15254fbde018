// What holds for a node's graphics and for all below it, while a canvas is drawn or searched for what was hit.
#pragma once
#include <optional>

#include "Math.h"

namespace engine {

class Canvas;

struct LookState {
    const Canvas* canvas = nullptr;  // the topmost one
    int sortingLayer = 0;
    std::int32_t order = 0;
    float z = 0;  // one for a whole canvas: inside it only the tree's order counts
    Color color;
    bool gray = false;
    std::optional<Rect> clip;      // in world units
    std::optional<Affine> change;  // of the world: where things show that are drawn elsewhere than they stand

    void Clip(const Rect& area) {
        if (!clip) clip = area;
        float x = std::fmax(clip->x, area.x), y = std::fmax(clip->y, area.y);
        clip = Rect{x, y, std::fmax(0.f, std::fmin(clip->Right(), area.Right()) - x), std::fmax(0.f, std::fmin(clip->Top(), area.Top()) - y)};
    }
};

// Implemented by components that change how their subtree looks.
class Look {
public:
    virtual void Change(LookState& state) const = 0;

protected:
    ~Look() = default;
};

}  // namespace engine
