// Fingers, the mouse and keys, as they stand in this frame.
#pragma once
#include <bitset>
#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "Handler.h"
#include "Math.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

// Positions are pixels from the lower left corner of the screen.
struct Touch {
    std::int32_t id;
    TouchPhase phase;
    Vec2 position;
    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

enum class Key {
    Escape,  // the phone's back key
    Up,
    Down,
    Left,
    Right,
    W,
    A,
    S,
    D,
    F1,
    F3,
    F4,
    F6,
    F10,
    F11,
    Backspace,
    Delete,
    Home,
    End,
    Return,
    Tab,
    SelectAll,  // this one and the next: for the field being edited
    Copy,
    Cut,
    Shift,
    Count
};

class Input {
public:
    static Input& Instance();

    // ---- read by the game
    // An ended touch stays listed for its last frame. The mouse is touch 0.
    const std::vector<Touch>& Touches() const { return m_touches; }
    const Touch* FindTouch(std::int32_t id) const;  // null: this finger is not on the screen
    Vec2 MousePosition() const { return m_mouse; }
    // Notches by which its wheel was turned away from the player; what is taken is gone.
    float TakeWheel() { return std::exchange(m_turned, 0.f); }
    bool MouseButtonDown() const { return Is(TouchPhase::Began); }
    bool MouseButton() const { return m_held; }
    bool MouseButtonUp() const { return Is(TouchPhase::Ended) || Is(TouchPhase::Cancelled); }
    // True in the frame in which it goes down.
    bool KeyDown(Key key) const { return m_down[static_cast<std::size_t>(key)]; }
    // Also in that frame when it is up again by its end.
    bool Held(Key key) const { return KeyDown(key) || m_pressed[static_cast<std::size_t>(key)]; }
    // "Horizontal" or "Vertical", -1 to 1, from the arrows and WASD.
    float Axis(std::string_view name) const;

    // ---- told by the window, or by tests; takes effect in the next frame
    // Called at the start of each frame's input, to hand over what happened.
    void SetPump(Handler<> pump) { m_pump = std::move(pump); }
    void Press(std::int32_t id, Vec2 position) { m_waiting.push_back(Touch{id, TouchPhase::Began, position}); }
    void Move(std::int32_t id, Vec2 position) { m_waiting.push_back(Touch{id, TouchPhase::Moved, position}); }
    void Release(std::int32_t id, Vec2 position) { m_waiting.push_back(Touch{id, TouchPhase::Ended, position}); }
    void Cancel(std::int32_t id) { m_waiting.push_back(Touch{id, TouchPhase::Cancelled, {}}); }
    void Turn(float notches) { m_turned += notches; }
    void PressKey(Key key) { m_waiting.push_back(KeyChange{key, true}); }
    void ReleaseKey(Key key) { m_waiting.push_back(KeyChange{key, false}); }
    // A pasted block comes as one text.
    void Type(std::string text) { m_waiting.push_back(std::move(text)); }

    // ---- the field being edited takes these in their order
    using Typed = std::variant<Key, std::string>;
    // What is taken is gone.
    std::vector<Typed> TakeTyped() { return std::exchange(m_typed, {}); }
    // Set while a text is edited: the window shows its keyboard then.
    bool WantsText() const { return m_wantsText; }
    void SetWantsText(bool wants) { m_wantsText = wants; }
    // Where the next letter will stand on the screen. None until that is known.
    const std::optional<Rect>& Caret() const { return m_caret; }
    void SetCaret(const Rect& caret) { m_caret = caret; }

private:
    struct KeyChange {
        Key key;
        bool down;
    };
    using Happening = std::variant<Touch, KeyChange, std::string>;
    Input();
    void Frame();
    bool Take(const Touch& change);
    bool Is(TouchPhase phase) const;

    Handler<> m_pump;
    std::deque<Happening> m_waiting;
    std::vector<Touch> m_touches;
    std::vector<Typed> m_typed;
    std::bitset<static_cast<std::size_t>(Key::Count)> m_down, m_pressed;
    Vec2 m_mouse;
    float m_turned = 0;
    std::optional<Rect> m_caret;
    bool m_held = false, m_wantsText = false;
};

}  // namespace engine
