// Where the player's fingers are among the things of a mini-game, and whose thing is whose.
#pragma once
#include <algorithm>

#include "engine/Input.h"
#include "engine/PointerEvents.h"
#include "ui/UISys.h"

class Finger {
public:
    // In the space of a rectangle.
    static engine::Vec2 PlaceIn(const engine::Node& area, engine::Vec2 screen) { return UISys::ScreenPointToLocalPointInRectangle(area, screen); }
    static bool IsIn(const engine::Node& area, engine::Vec2 screen) { return area.LocalRect().Contains(PlaceIn(area, screen)); }
    static bool IsDown(std::int32_t id) {
        const engine::Touch* touch = engine::Input::Instance().FindTouch(id);
        return touch && !touch->IsOver();
    }
};

// A thing that one finger moves. Others that come down on it meanwhile do nothing.
class Grip {
public:
    // Whether it is this finger's now.
    bool Take(const engine::PointerData& finger) {
        if (finger.id != m_finger && Finger::IsDown(m_finger)) return false;
        m_finger = finger.id;
        return true;
    }
    bool Is(const engine::PointerData& finger) const { return finger.id == m_finger; }
    bool IsHeld() const { return Finger::IsDown(m_finger); }
    // False: it was not this finger's.
    bool Release(const engine::PointerData& finger) { return Is(finger) && (m_finger = kNone, true); }

private:
    static constexpr std::int32_t kNone = -1;
    std::int32_t m_finger = kNone;
};

// A thing to be held: pressed by the first finger, free when the last one has left it.
class Hold {
public:
    bool Press(const engine::PointerData& finger) {
        std::erase_if(m_fingers, [&](std::int32_t id) { return id == finger.id || !Finger::IsDown(id); });
        m_fingers.push_back(finger.id);
        return m_fingers.size() == 1;
    }
    bool Release(const engine::PointerData& finger) { return std::erase(m_fingers, finger.id) > 0 && m_fingers.empty(); }

private:
    std::vector<std::int32_t> m_fingers;
};
