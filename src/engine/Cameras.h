// The finished picture: what all cameras see, and the windows above it.
#pragma once
#include "DrawList.h"
#include "Node.h"
#include "RenderTexture.h"

namespace engine {

class Cameras {
public:
    static Cameras& Instance();

    // Draws every frame into the program's window. Otherwise only what somebody asks for is drawn.
    void DrawEveryFrame();

    // The screen as it stands after the last layout.
    Pixels ReadScreen();

private:
    Cameras() = default;
    void Frame();
    void Gather(const Node& node);
    void Draw();
    std::shared_ptr<RenderTexture> m_screen;
    DrawList m_world, m_interface;
};

}  // namespace engine
