// The window's drawing context, or a hidden one.
#pragma once
#include <cstdint>

#include "Texture.h"

struct SDL_Window;

namespace engine {

class GraphicsContext {
public:
    static GraphicsContext& Instance();

    // What a window needs that will be drawn into. Called before it is made.
    static void Prepare();
    // Before the first drawing; the window was made for OpenGL. Without one the first drawing makes a hidden one.
    void UseWindow(SDL_Window* window) { m_window = window; }
    // Called before anything is drawn. False, with one line in the log, when this machine cannot draw.
    bool Start();
    bool HasStarted() const { return m_context; }

    // Puts a picture of this size, which hangs on the frame buffer, into the window: as large as fits, with bars.
    void Show(std::uint32_t frameBuffer, int width, int height);
    // Fills the window with the middle of a picture, before the painter is ready. `part`: how much of it, up to 1.
    void ShowMiddle(const Pixels& picture, Vec2 part);

private:
    SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
    bool m_failed = false;
};

// Where a picture of this size stands in a window: as large as fits, in the middle. x and y from the upper left corner.
struct Fit {
    int x, y, width, height;
};
Fit FitInto(int windowWidth, int windowHeight, int width, int height);

}  // namespace engine
