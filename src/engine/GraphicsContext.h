// The window's drawing context, or a hidden one.
#pragma once
#include <cstdint>

struct SDL_Window;

namespace engine {

class GraphicsContext {
public:
    static GraphicsContext& Instance();

    // Before the first drawing; the window was made for OpenGL. Without one the first drawing makes a hidden one.
    void UseWindow(SDL_Window* window) { m_window = window; }
    // Called before anything is drawn. False, with one line in the log, when this machine cannot draw.
    bool Start();

    // Puts a picture of this size, which hangs on the frame buffer, into the window: as large as fits, with bars.
    void Show(std::uint32_t frameBuffer, int width, int height);
    bool HasVisibleWindow() const { return m_window && !m_hidden; }

private:
    SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
    bool m_hidden = false, m_failed = false;
};

// Where a picture of this size stands in a window: as large as fits, in the middle. x and y from the upper left corner.
struct Fit { int x, y, width, height; };
Fit FitInto(int windowWidth, int windowHeight, int width, int height);

}  // namespace engine
