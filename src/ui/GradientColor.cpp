/*
 * Recolours the vertices of a mesh by their place within a bounding box. Modify cuts the index
 * list into parts, one for the whole mesh or one for each letter, has Bounds measure each part,
 * and multiplies the colour of its vertices by a vertical and a horizontal mix. Positions and
 * indices stay as they are.
 */
#include "GradientColor.h"

#include <limits>
#include <span>

static const engine::RegisterComponent<GradientColor> registered;

namespace {

constexpr std::size_t ONE_TEXT_VERTEX = 6;  // of a letter's two triangles

engine::Color Mix(engine::Color from, engine::Color to, float part) {
    // An offset can push the share out of range: 0.8 up with an offset of 0.5 gives 1.3, which
    // counts as 1, the pure top colour.
    const float t = std::clamp(part, 0.f, 1.f);
    auto mix = [&](float a, float b) { return a + (b - a) * t; };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

engine::Color AsColor(engine::Color32 color) {
    auto part = [](std::uint8_t byte) { return static_cast<float>(byte) / 255; };
    return {part(color.r), part(color.g), part(color.b), part(color.a)};
}

engine::Rect Bounds(const std::vector<engine::Vertex>& vertices, std::span<const std::uint32_t> indices) {
    constexpr float kFar = std::numeric_limits<float>::max();
    // Starts inside out, so that the first vertex replaces both corners. At least one index is
    // needed for a meaningful result, and Modify passes no empty part.
    engine::Vec2 low{kFar, kFar}, high{-kFar, -kFar};
    for (std::uint32_t i : indices) {
        const engine::Vec3& p = vertices[i].position;
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

void GradientColor::Modify(engine::Mesh& mesh) {
    const std::span<const std::uint32_t> all = mesh.indices;
    // Twelve indices make two parts of six when split, else one of twelve. An empty mesh gives a
    // step of 0 unsplit, but then the loop does not begin.
    const std::size_t step = m_splitTextGradient ? ONE_TEXT_VERTEX : all.size();
    std::vector<bool> done(mesh.vertices.size());  // triangles share their corners
    for (std::size_t first = 0; first < all.size(); first += step) {
        // The last part may be shorter than a full step.
        const auto part = all.subspan(first, std::min(step, all.size() - first));
        const engine::Rect bounds = Bounds(mesh.vertices, part);
        for (std::uint32_t i : part) {
            // The tint is multiplied into the existing colour, so a corner visited twice would be
            // tinted twice.
            if (done[i]) continue;
            done[i] = true;
            engine::Vertex& vertex = mesh.vertices[i];
            // A part without height or width would divide by zero; it counts as lying at the lower
            // or left edge.
            const float up = bounds.height > 0 ? (vertex.position.y - bounds.y) / bounds.height : 0;
            const float right = bounds.width > 0 ? (vertex.position.x - bounds.x) / bounds.width : 0;
            vertex.color = AsColor(vertex.color) * Mix(m_colorBottom, m_colorTop, up + m_gradientOffsetVertical) *
                           Mix(m_colorLeft, m_colorRight, right + m_gradientOffsetHorizontal);
        }
    }
}
