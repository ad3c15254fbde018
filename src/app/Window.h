// The window that shows the phone's screen, and the hands on it.
#pragma once
#include <optional>

#include "engine/Input.h"

struct SDL_Window;

class Window {
public:
    static Window& Instance();

    // False, with a line in the log, when this machine shows no windows.
    bool Open();
    // Something to see while the program loads: the background of its first scene.
    void ShowFirstPicture();

private:
    Window() = default;
    void Pump();
    void Steer();
    void Paste();
    // From the window to pixels of the phone's screen, from its lower left corner.
    engine::Vec2 OnScreen(int x, int y) const;

    SDL_Window* m_window = nullptr;
    std::optional<engine::Vec2> m_steering;  // where the keys hold their finger
    bool m_typing = false;
    int m_vsync = -1;
};
