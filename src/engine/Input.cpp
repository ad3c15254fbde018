/*
 * Turns what the window reports into a state that holds still for a frame. `Frame` lets the pump
 * fill `m_waiting`, then applies this queue in order until a touch change does not fit the frame;
 * that one and what stands behind it, keys too, stay for the next.
 */
#include "Input.h"

#include <algorithm>

#include "Loop.h"

namespace engine {

Input& Input::Instance() {
    // Never freed, so it still answers while other statics are destroyed at exit.
    static auto* input = new Input;
    return *input;
}

Input::Input() { Loop::Instance().Add(Phase::Input, "touches and keys", {this, &Input::Frame}); }

void Input::Frame() {
    if (!m_wantsText) m_caret.reset();
    m_pump();
    // An ended touch has been seen for its frame. It goes before the queue is read, so that its id
    // can begin anew.
    std::erase_if(m_touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : m_touches) touch.phase = TouchPhase::Stationary;
    m_down.reset();
    m_typed.clear();
    // A finger that goes down and up between two frames is seen in both states: what follows waits.
    while (!m_waiting.empty()) {
        const Happening& next = m_waiting.front();
        if (const Touch* touch = std::get_if<Touch>(&next)) {
            if (!Take(*touch)) break;
        } else if (const KeyChange* change = std::get_if<KeyChange>(&next)) {
            auto key = static_cast<std::size_t>(change->key);
            m_pressed[key] = change->down;
            if (change->down) {
                m_down[key] = true;
                m_typed.emplace_back(change->key);
            }
        } else {
            m_typed.emplace_back(std::get<std::string>(next));
        }
        m_waiting.pop_front();
    }
    m_held = std::any_of(m_touches.begin(), m_touches.end(), [](const Touch& t) { return t.id == 0 && !t.IsOver(); });
}

// False: not in this frame.
bool Input::Take(const Touch& change) {
    // A cancelled touch carries no position; taking it would throw the mouse into the corner.
    if (change.id == 0 && change.phase != TouchPhase::Cancelled) m_mouse = change.position;
    auto known = std::find_if(m_touches.begin(), m_touches.end(), [&](const Touch& t) { return t.id == change.id; });
    if (known == m_touches.end()) {
        if (change.phase == TouchPhase::Began) m_touches.push_back(change);
        return true;  // a mouse that moves without a button is no finger
    }
    // Over in this very frame: late moves are dropped, a new press waits until the old touch is
    // gone.
    if (known->IsOver()) return change.phase != TouchPhase::Began;
    if (change.phase == TouchPhase::Began) return true;
    // Press, move and release reported together show as Began now and as Ended in the next frame.
    if (known->phase == TouchPhase::Began) return false;
    known->phase = change.phase;
    if (change.phase != TouchPhase::Cancelled) known->position = change.position;
    return true;
}

const Touch* Input::FindTouch(std::int32_t id) const {
    const auto touch = std::find_if(m_touches.begin(), m_touches.end(), [&](const Touch& t) { return t.id == id; });
    return touch == m_touches.end() ? nullptr : &*touch;
}

bool Input::Is(TouchPhase phase) const {
    return std::any_of(m_touches.begin(), m_touches.end(), [&](const Touch& t) { return t.id == 0 && t.phase == phase; });
}

float Input::Axis(std::string_view name) const {
    auto held = [&](Key a, Key b) { return m_pressed[static_cast<std::size_t>(a)] || m_pressed[static_cast<std::size_t>(b)] ? 1.f : 0.f; };
    if (name == "Horizontal") return held(Key::Right, Key::D) - held(Key::Left, Key::A);
    if (name == "Vertical") return held(Key::Up, Key::W) - held(Key::Down, Key::S);
    return 0;
}

}  // namespace engine
