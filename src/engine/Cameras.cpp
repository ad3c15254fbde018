/*
 * Builds the finished picture in Refresh: the node tree is gathered into a world list and an
 * interface list, cameras with a target texture draw first, and then one stack of passes goes to
 * the screen, cameras below, canvas above, debug drawing on top. Frame and ReadScreen both start
 * with Refresh, one to show the picture, the other to read it back. The lists are emptied and
 * filled again by each Refresh, while the screen texture stays until the screen's size changes.
 */
#include "Cameras.h"

#include <algorithm>
#include <deque>
#include <utility>

#include "Camera.h"
#include "Canvas.h"
#include "DebugDrawing.h"
#include "Log.h"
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
    if (m_isHidden) return;
    if (Refresh()) m_isShown = false;
    // The exchange sets the flag and gives its old value, so an unchanged picture is not shown
    // again until Refresh reports a change or ShowAgain clears the flag.
    if (!std::exchange(m_isShown, true)) Painter::Instance().Show(*m_screen);
}

Pixels Cameras::ReadScreen() {
    Refresh();
    return Painter::Instance().Read(*m_screen);
}

Pixels Cameras::ReadScreen(int width, int height) {
    const Pixels screen = ReadScreen();
    // A wish for 200 by 100 from a screen of 800 by 600 gives left 300 and top 250, so the first
    // row starts at byte (250 * 800 + 300) * 4 = 801200. Sizes that are negative or too large are
    // clamped, which keeps the copied rows inside the screen.
    Pixels middle{std::clamp(width, 0, screen.width), std::clamp(height, 0, screen.height), {}};
    const int left = (screen.width - middle.width) / 2, top = (screen.height - middle.height) / 2;
    for (int y = 0; y < middle.height; ++y) {
        auto row = screen.bytes.begin() + ((top + y) * screen.width + left) * 4;
        middle.bytes.insert(middle.bytes.end(), row, row + middle.width * 4);
    }
    return middle;
}

void Cameras::Gather(const Node& node, bool onCanvas) {
    if (!node.ActiveInHierarchy()) return;
    // From the first canvas on a branch downward everything goes to the interface list. The first
    // canvas met in the whole tree also becomes m_canvas, which sets the scale and origin for that
    // list.
    if (!onCanvas)
        if (Ref<Canvas> canvas = node.Get<Canvas>()) {
            onCanvas = true;
            if (!m_canvas) m_canvas = canvas;
        }
    for (const auto& component : node.Components())
        if (component->Type().draws && component->IsActiveAndEnabled())
            Guard(component->Type().name, [&] { component->Draw(onCanvas ? m_interface : m_world); });
    for (const auto& child : node.ChildNodes()) Gather(*child, onCanvas);
}

// The uppermost widget that covers the whole screen: nobody sees what lies below it, the world included. 0: none.
std::size_t Cameras::FirstSeen(const Affine& toPixels) const {
    const std::vector<DrawItem>& items = m_interface.Items();
    // Goes from the last item, which is drawn on top, downward. A covering item at index 0 gives
    // the same result as none, and then everything is drawn.
    for (std::size_t i = items.size(); i-- > 0;) {
        const DrawItem& item = items[i];
        // Just a plain quad without clip or material and with full opacity can qualify; with
        // anything else something below might show through.
        if (!item.mesh || item.mesh->vertices.size() != 4 || item.mesh->indices.size() != 6 || item.clip || item.material || item.color.a < 1 ||
            (item.texture && !item.texture->opaque))
            continue;
        const Affine place = toPixels * item.world;
        Vec2 from{1e9f, 1e9f}, to{-1e9f, -1e9f};
        // The box of a tilted quad is larger than the quad itself, so the box test below holds
        // only without rotation or skew.
        bool covers = std::abs(place.x.y) + std::abs(place.y.x) < 1e-4f;
        for (const Vertex& vertex : item.mesh->vertices) {
            const Vec2 at = place.Point(vertex.position).Flat();
            from = {std::min(from.x, at.x), std::min(from.y, at.y)};
            to = {std::max(to.x, at.x), std::max(to.y, at.y)};
            covers &= !vertex.glyph && vertex.color.a == 255;
        }
        constexpr float kEdge = 0.01f;
        if (covers && from.x <= kEdge && from.y <= kEdge && to.x >= Screen::Size().x - kEdge && to.y >= Screen::Size().y - kEdge) return i;
    }
    return 0;
}

bool Cameras::Refresh() {
    if (!m_screen || m_screen->Width() != Screen::Width() || m_screen->Height() != Screen::Height())
        m_screen = std::make_shared<RenderTexture>(Screen::Width(), Screen::Height());
    m_world.Clear();
    m_interface.Clear();
    m_canvas = nullptr;
    for (const Ref<Node>& root : World::Instance().Roots()) Gather(*root, false);
    m_world.Sort();
    // FirstSeen returns an index into this list, and the passes use it in drawing order, so
    // sorting has to come first.
    m_interface.Sort();

    Affine toPixels;
    if (m_canvas) {
        // Straight at the canvas: its middle is the screen's.
        const float scale = m_canvas->ScaleFactor();
        const Vec2 origin = m_canvas->WorldToScreen({}), height{0, Screen::Size().y};
        // The origin is counted from the lower left corner, the pass from the upper left. With a
        // screen 640 high and the world's zero at (100, 200), the shift is (100, 440).
        toPixels = {{scale, 0, 0}, {0, -scale, 0}, {0, 0, 1}, Vec3(height + origin * Vec2{1, -1})};
    }
    const std::size_t first = m_canvas ? FirstSeen(toPixels) : 0;

    // A copy, so handlers of OnRendered may switch cameras on or off while the loops below run. A
    // camera may also end meanwhile, hence the test of each reference.
    const std::vector<Ref<Camera>> cameras = Camera::All();
    const auto tell = [](const Ref<Camera>& camera) { Guard("Camera", [&] { camera->m_onRendered.Send(camera); }); };
    const auto passOf = [&](const Camera& camera) { return DrawPass{&m_world, camera.ToPixels(), camera.m_cullingMask, camera.m_clears, camera.m_background}; };
    for (const Ref<Camera>& camera : cameras) {
        if (!camera || !camera->m_target) continue;
        DrawPass pass = passOf(*camera);
        pass.seesAll = !camera->m_screenPicture;  // the visible area is that of the player, who looks from elsewhere
        // Under a covering widget a camera that has a screen picture need not draw. Without one it
        // draws all the same, since its texture may be used elsewhere.
        if (!first || !camera->m_screenPicture) Painter::Instance().Draw(*camera->m_target, {&pass, 1});
        tell(camera);
    }
    static const DrawList nothing;
    std::vector<DrawPass> onScreen{{&nothing, {}}};
    // A deque leaves its elements in place when it grows at the end, so a pass that points into an
    // earlier picture stays valid until the drawing is done.
    std::deque<WholePicture> pictures;
    for (const Ref<Camera>& camera : cameras) {
        if (!camera || first) continue;
        if (!camera->m_target) onScreen.push_back(passOf(*camera));
        else if (camera->m_screenPicture) onScreen.push_back(pictures.emplace_back(*camera->m_screenPicture).Over(*m_screen));
    }
    if (m_canvas) onScreen.push_back({&m_interface, toPixels, ~0u, false, {}, first});
    m_debug.Clear();
    DebugScreen::Instance().AddTo(m_debug);
    if (!m_debug.Items().empty()) {
        // Debug drawing is laid out on a height of 640 with y up from the top edge. On a screen
        // 1280 high the scale is 2, and the point (10, -20) lands at pixel (20, 40).
        const float scale = Screen::Size().y / 640;
        onScreen.push_back({&m_debug, Affine{{scale, 0, 0}, {0, -scale, 0}, {0, 0, 1}, {}}, ~0u, false});
    }
    const bool changed = Painter::Instance().Draw(*m_screen, onScreen);
    if (first) {
        // What the covering widget hides was left out of the passes above; the interface items
        // below it and the world of the screen's cameras are handed to Prepare instead.
        Painter::Instance().Prepare(*m_screen, {&m_interface, toPixels}, first);
        for (const Ref<Camera>& camera : cameras)
            if (camera && !camera->m_target) Painter::Instance().Prepare(*m_screen, passOf(*camera), m_world.Items().size());
    }
    for (const Ref<Camera>& camera : cameras)
        if (camera && !camera->m_target) tell(camera);
    return changed;
}

}  // namespace engine
