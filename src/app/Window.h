// The window that shows the phone's screen, and the hands on it.
#pragma once
#include <SDL_events.h>

#include <optional>
#include <vector>

#include "engine/Input.h"

class Window {
public:
    static Window& Instance();

    // False, with a line in the log, when this machine shows no windows.
    bool Open();
    // Something to see while the program loads: the background of its first scene.
    void ShowFirstPicture();

private:
    Window() = default;
    void ShowIcon();
    void Pump();
    void Take(const SDL_Event& event);
    void TakeFinger(const SDL_TouchFingerEvent& event);
    void TakeKey(const SDL_KeyboardEvent& event);
    void Steer();
    void Paste();
    void ShowTyping();
    // From the window to pixels of the phone's screen, from its lower left corner.
    engine::Vec2 OnScreen(int x, int y) const;
    SDL_Point InWindow(engine::Vec2 place) const;

    SDL_Window* m_window = nullptr;
    std::optional<engine::Vec2> m_steering;  // where the keys hold their finger
    std::vector<SDL_FingerID> m_fingers;     // on the touch screen, each at the place of its touch
    std::optional<engine::Rect> m_caret;
    bool m_typing = false, m_control = false;  // whether Ctrl is held
    int m_vsync = -1;
};
