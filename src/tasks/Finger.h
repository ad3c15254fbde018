// Where the player's finger is among the things of a mini-game.
#pragma once
#include "engine/Input.h"
#include "ui/UISys.h"

class Finger {
public:
    // In the space of a rectangle.
    static engine::Vec2 PlaceIn(const engine::Node& area, engine::Vec2 screen) { return UISys::ScreenPointToLocalPointInRectangle(area, screen); }
    static bool IsIn(const engine::Node& area, engine::Vec2 screen) { return area.LocalRect().Contains(PlaceIn(area, screen)); }
};
