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
    // Its middle, cut to what the screen has.
    Pixels ReadScreen(int width, int height);
    // Draws it. False: it looks as before.
    bool Refresh();
    // The window lost its picture: the next frame shows it again, changed or not.
    void ShowAgain() { m_isShown = false; }
    // Nobody sees the window: it is not drawn.
    void SetHidden(bool isHidden) { m_isHidden = isHidden; }

private:
    Cameras() = default;
    void Frame();
    void Gather(const Node& node, bool onCanvas);
    std::size_t FirstSeen(const Affine& toPixels) const;
    bool m_isShown = false, m_isHidden = false;
    std::shared_ptr<RenderTexture> m_screen;
    DrawList m_world, m_interface, m_debug;  // what cameras see, windows with all that stands in them, the rest
    Ref<Canvas> m_canvas;
};

}  // namespace engine
