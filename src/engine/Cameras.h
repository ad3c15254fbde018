// The finished picture: what all cameras see, and the windows above it.
#pragma once
#include "DrawList.h"
#include "Node.h"
#include "RenderTexture.h"

namespace engine {

class Canvas;

class Cameras {
public:
    static Cameras& Instance();

    // Draws every frame into the program's window. Otherwise only what somebody asks for is drawn.
    void DrawEveryFrame();

    // The screen as it stands after the last layout.
    Pixels ReadScreen();
    // Draws it. False: it looks as before.
    bool Refresh();

private:
    Cameras() = default;
    void Frame();
    void Gather(const Node& node, bool onCanvas);
    std::shared_ptr<RenderTexture> m_screen;
    DrawList m_world, m_interface;  // what cameras see, and the windows with all that stands in them
    Ref<Canvas> m_canvas;
};

}  // namespace engine
