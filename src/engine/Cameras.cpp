#include "Cameras.h"

#include "Camera.h"
#include "Loop.h"
#include "Painter.h"
#include "Screen.h"
#include "World.h"

namespace engine {

Cameras& Cameras::Instance() {
    static auto* cameras = new Cameras;
    return *cameras;
}

void Cameras::DrawEveryFrame() { Loop::Instance().Add(Phase::Draw, "cameras", {this, &Cameras::Frame}); }

void Cameras::Frame() {
    Draw();
    Painter::Instance().Show(*m_screen);
}

Pixels Cameras::ReadScreen() {
    Draw();
    return Painter::Instance().Read(*m_screen);
}

void Cameras::Gather(const Node& node) {
    if (!node.ActiveInHierarchy()) return;
    for (const auto& component : node.Components())
        if (component->Type().draws && component->IsActiveAndEnabled()) component->Draw(m_world);
    for (const Ref<Node>& child : node.Children()) Gather(*child);
}

void Cameras::Draw() {
    if (!m_screen || m_screen->Width() != Screen::Width() || m_screen->Height() != Screen::Height())
        m_screen = std::make_shared<RenderTexture>(Screen::Width(), Screen::Height());
    m_world.Clear();
    for (const Ref<Node>& root : World::Instance().Roots()) Gather(*root);
    m_world.Sort();

    std::vector<DrawPass> onScreen;
    for (const Ref<Camera>& camera : Camera::All()) {
        DrawPass pass{&m_world, camera->ToPixels(), camera->m_cullingMask, camera->m_clears, camera->m_background};
        if (camera->m_target) Painter::Instance().Draw(*camera->m_target, {&pass, 1});
        else onScreen.push_back(pass);
    }
    if (onScreen.empty() || !onScreen[0].clears) {
        static const DrawList nothing;
        onScreen.insert(onScreen.begin(), DrawPass{&nothing, {}});
    }
    Painter::Instance().Draw(*m_screen, onScreen);
    for (const Ref<Camera>& camera : Camera::All()) camera->m_onRendered.Send(camera);
}

}  // namespace engine
