/*
 * Draws a text as a mesh in world units. Draw rebuilds the mesh only when the text, corner
 * colours, size or weight differ from what m_built records; m_color is applied to the draw item
 * and needs no rebuild.
 */
#include "WorldText.h"

#include "TextEffects.h"

namespace engine {
namespace {

const RegisterComponent<WorldText> registered;
constexpr float kLaidOutAt = 100;       // layouts count in larger units than the world
constexpr float kOutlineWidth = 0.07f;  // of the font size

Color Mix(Color a, Color b, float part) {
    auto mix = [&](float from, float to) { return from + (to - from) * part; };
    return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}

}  // namespace

void WorldText::Draw(DrawList& list) {
    Built wanted{m_text, {m_corners[0], m_corners[1], m_corners[2], m_corners[3]}, m_size, m_bold};
    if (!(wanted == m_built)) {
        m_built = wanted;
        TextStyle style;
        style.size = kLaidOutAt;
        style.bold = m_bold;
        style.wrap = false;
        style.anchor = TextAnchor::MiddleCenter;
        const Vec2 needed = TextLayout::Preferred(m_text, style);
        TextLayout layout;
        layout.Build(m_text, style, {0, 0, 0, 0});
        m_mesh = layout.Quads();
        m_mesh.glyphSize = m_size;
        for (Vertex& vertex : m_mesh.vertices) {
            // The text is centred on 0: in a width of 200, x = -100 gives 0 and x = 100 gives 1. y
            // points up, so it is subtracted. The lower bound of 1 prevents a division by zero for
            // an empty text.
            const float right = vertex.position.x / std::max(needed.x, 1.0f) + 0.5f, down = 0.5f - vertex.position.y / std::max(needed.y, 1.0f);
            const engine::Color corner = Mix(Mix(m_corners[0], m_corners[1], right), Mix(m_corners[2], m_corners[3], right), down);
            const Color32 own = vertex.color;
            vertex.color = engine::Color{own.r / 255.0f, own.g / 255.0f, own.b / 255.0f, own.a / 255.0f} * corner;
            // Scaled last, as the shares above are measured in layout units. With a size of 0.25
            // the factor is 0.0025.
            vertex.position = vertex.position * (m_size / kLaidOutAt);
        }
        if (const float width = m_size * kOutlineWidth; m_outline.a > 0) AddOutline(m_mesh, m_outline, {width, width});
    }
    DrawItem item = Item();
    item.mesh = &m_mesh;
    item.color = m_color;
    list.Add(item);
}

}  // namespace engine
