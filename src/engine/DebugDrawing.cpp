/*
 * Gathers the windows, boxes and labels that components describe in a frame and turns them into
 * meshes. A step in the loop's layout phase empties the lists and runs OnGui of the enabled
 * drawers, whose static calls all write into the one DebugScreen. AddTo then builds meshes from
 * what was gathered. Labels and boxes last until the next frame's step, while the held window and
 * the last finger position carry over, as dragging needs them.
 */
#include "DebugDrawing.h"

#include "DrawList.h"
#include "Input.h"
#include "Log.h"
#include "Loop.h"
#include "Screen.h"
#include "TextLayout.h"

namespace engine {
namespace {

constexpr float kHeight = 640, kTitle = 16;

// From pixels counted upwards to units counted downwards. On a screen 1280 pixels high the scale
// is 0.5, so a mouse at y 1000 gives 640 - 500 = 140.
Vec2 Finger() {
    const float scale = kHeight / Screen::Size().y;
    const Vec2 mouse = Input::Instance().MousePosition();
    return {mouse.x * scale, kHeight - mouse.y * scale};
}

}  // namespace

const std::vector<DebugDrawing::Label>& DebugDrawing::Shown() { return DebugScreen::Instance().m_labels; }
void DebugDrawing::OnEnable() { DebugScreen::Instance().m_drawers.emplace_back(this); }
// Also drops references whose drawer is gone.
void DebugDrawing::OnDisable() {
    std::erase_if(DebugScreen::Instance().m_drawers, [&](const auto& drawer) { return !drawer || drawer.Get() == this; });
}

void DebugDrawing::SetColor(Color color) { DebugScreen::Instance().m_color = color; }
void DebugDrawing::DrawBox(Rect area, Color color) { DebugScreen::Instance().m_boxes.push_back({area, color}); }
void DebugDrawing::DragWindow() { DebugScreen::Instance().m_drags = true; }

Rect DebugDrawing::DrawWindow(int id, Rect area, const std::string& title, const std::function<void()>& content) {
    DebugScreen::Instance().DrawWindow(id, area, title, content);
    return area;
}

void DebugDrawing::DrawLabel(Rect area, const std::string& text, float size, Color color) {
    DebugScreen& screen = DebugScreen::Instance();
    // Stored in screen coordinates: inside a window at (100, 50), a label at (10, 20) is kept at
    // (110, 70).
    screen.m_labels.push_back({{area.x + screen.m_origin.x, area.y + screen.m_origin.y, area.width, area.height}, text, size, color});
}

DebugScreen& DebugScreen::Instance() {
    static auto* screen = new DebugScreen;
    return *screen;
}

// The step joins the loop when something first asks for the instance, such as the first drawer
// that is enabled.
DebugScreen::DebugScreen() { Loop::Instance().Add(Phase::Layout, "debug drawing", {this, &DebugScreen::Frame}); }

void DebugScreen::Frame() {
    m_labels.clear();
    m_boxes.clear();
    if (!Input::Instance().MouseButton()) m_dragged = -1;
    // Walks a copy, because OnGui may enable or disable drawers and so change m_drawers. Colour
    // and origin start afresh for each drawer, so one cannot affect the next.
    for (const Ref<DebugDrawing>& drawer : std::vector(m_drawers)) {
        m_color = {};
        m_origin = {};
        if (drawer) Guard(drawer->Type().name, [&] { drawer->OnGui(); });
    }
    // Taken after the drawers have run, so that during their next run it still holds the previous
    // position and the difference is the movement.
    m_finger = Finger();
}

void DebugScreen::DrawWindow(int id, Rect& area, const std::string& title, const std::function<void()>& content) {
    m_boxes.push_back({area, m_color * Color{0, 0, 0, 0.55f}});
    if (!title.empty()) DebugDrawing::DrawLabel({area.x, area.y, area.width, kTitle}, title);
    // Whether the window can be dragged is known only after its content has run, when its parts
    // are already stored. Indices find them again; pointers would break as the vectors grow.
    const std::size_t firstLabel = m_labels.size(), box = m_boxes.size() - 1;
    const Vec2 outside = std::exchange(m_origin, Vec2{area.x, area.y});
    m_drags = false;
    if (content) content();
    m_origin = outside;
    if (!m_drags) return;
    // The press only takes hold of the window; movement counts from the next frame on. `id` must
    // therefore stay the same between frames and differ between windows. `area` is changed in
    // place and reaches the caller as DrawWindow's result, which it has to pass in next time, or
    // the window springs back.
    if (Input::Instance().MouseButtonDown() && area.Contains(Finger())) m_dragged = id;
    else if (m_dragged == id) {
        const Vec2 moved = Finger() - m_finger;
        for (Rect* part : {&area, &m_boxes[box].area}) *part = {part->x + moved.x, part->y + moved.y, part->width, part->height};
        for (std::size_t i = firstLabel; i < m_labels.size(); ++i) {
            m_labels[i].area.x += moved.x;
            m_labels[i].area.y += moved.y;
        }
    }
}

// The list keeps bare pointers to the meshes. Each mesh has its own allocation, so its address
// holds while m_meshes grows.
void DebugScreen::AddTo(DrawList& list) {
    m_meshes.clear();
    auto add = [&](const Mesh& mesh) {
        DrawItem item;
        item.mesh = &mesh;
        list.Add(item);
    };
    for (const Box& box : m_boxes) {
        const Rect& a = box.area;
        Mesh& mesh = *m_meshes.emplace_back(std::make_unique<Mesh>());
        // The y axis turns over here: a box with y 10 and height 20 spans -10 down to -30.
        mesh.AddQuad({{a.x, -a.y}, box.color, {}}, {{a.Right(), -a.y}, box.color, {}}, {{a.Right(), -a.Top()}, box.color, {}},
                     {{a.x, -a.Top()}, box.color, {}});
        add(mesh);
    }
    // Labels follow the boxes with equal sort keys, and the list's stable sort leaves them on top.
    for (const DebugDrawing::Label& label : m_labels) {
        TextStyle style;
        style.size = label.size;
        style.color = label.color;
        style.anchor = TextAnchor::MiddleCenter;
        TextLayout layout;
        layout.Build(label.text, style, {label.area.x, -label.area.Top(), label.area.width, label.area.height});
        add(*m_meshes.emplace_back(std::make_unique<Mesh>(layout.Quads())));
    }
}

}  // namespace engine
