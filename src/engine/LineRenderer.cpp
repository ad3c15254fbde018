/*
 * Turns points into a band of triangles and draws it. The setters change the stored values and
 * mark the mesh as out of date; Draw has Band build it anew only then, and hands the draw list a
 * pointer to it. Lengths and directions are taken in the plane, without z.
 */
#include "LineRenderer.h"

#include <algorithm>

namespace engine {
namespace {

const RegisterComponent<LineRenderer> registered;
constexpr int kMostPoints = 100'000;

Vec2 Direction(Vec3 from, Vec3 to) { return Normalized(Vec3((to - from).Flat())).Flat(); }

}  // namespace

void Band::Build(const std::vector<Vec3>& points, Mesh& mesh) const {
    mesh.Clear();
    float whole = 0, walked = 0;
    for (std::size_t i = 1; i < points.size(); ++i) whole += Length((points[i] - points[i - 1]).Flat());
    // No points, one, or all on one spot: the mesh stays empty, and `whole` can be divided by
    // below.
    if (!(whole > 0)) return;
    Vec2 before;
    for (std::size_t i = 0; i < points.size(); ++i) {
        if (i > 0) walked += Length((points[i] - points[i - 1]).Flat());
        Vec2 after = before;  // points on one spot keep the direction
        for (std::size_t next = i + 1; next < points.size(); ++next)
            if (Vec2 direction = Direction(points[i], points[next]); !(direction == Vec2{})) {
                after = direction;
                break;
            }
        // The first point has nothing before it and the last nothing after it; each uses the one
        // direction it has.
        if (before == Vec2{}) before = after;
        // Across the middle of both directions, longer at bends so that the band keeps its width, but not without end.
        Vec2 middle = Direction({}, Vec3(before + after));
        // Where the line turns straight back, both directions cancel out.
        if (middle == Vec2{}) middle = after;
        // `bend` is the cosine of half the turn: 0.71 at a right angle, which makes the band 1.41
        // times as wide there. The floor of 0.4 stops that at 2.5 times.
        const float part = walked / whole, bend = std::max(Dot(middle, after), 0.4f);
        const Vec2 across = Vec2{-middle.y, middle.x} * ((startWidth + (endWidth - startWidth) * part) / 2 / bend);
        auto mix = [&](float from, float to) { return from + (to - from) * part; };
        const Color32 color = Color{mix(startColor.r, endColor.r), mix(startColor.g, endColor.g), mix(startColor.b, endColor.b), mix(startColor.a, endColor.a)};
        mesh.vertices.push_back({points[i] + Vec3(across), color, {part, 0}});
        mesh.vertices.push_back({points[i] - Vec3(across), color, {part, 1}});
        // Each point adds the same number of vertices: 0 and 1 are the band's edges, 2 and 3 the
        // rim outside them. The indices below rely on it.
        const std::uint32_t perPoint = softRim > 0 ? 4 : 2;
        if (softRim > 0) {
            const Vec2 rim = Vec2{-middle.y, middle.x} * (softRim / bend);
            const Color32 clear{color.r, color.g, color.b, 0};
            mesh.vertices.push_back({points[i] + Vec3(across + rim), clear, {part, 0}});
            mesh.vertices.push_back({points[i] - Vec3(across + rim), clear, {part, 1}});
        }
        before = after;
        if (i == 0) continue;
        // Without a rim the third point leaves 6 vertices: now = 4, last = 2.
        const auto now = static_cast<std::uint32_t>(mesh.vertices.size()) - perPoint, last = now - perPoint;
        const auto strip = [&](std::uint32_t upper, std::uint32_t lower) {
            mesh.indices.insert(mesh.indices.end(), {last + upper, last + lower, now + upper, now + upper, last + lower, now + lower});
        };
        strip(0, 1);
        if (softRim > 0) {
            // The side named first lies further along `across`, so that all strips wind the same
            // way.
            strip(2, 0);
            strip(1, 3);
        }
    }
}

void LineRenderer::SetPositionCount(int count) {
    m_points.resize(static_cast<std::size_t>(std::clamp(count, 0, kMostPoints)));
    m_dirty = true;
}

void LineRenderer::SetPosition(int index, Vec3 point) {
    if (index < 0 || index >= PositionCount()) return;
    m_points[static_cast<std::size_t>(index)] = point;
    m_dirty = true;
}

Vec3 LineRenderer::GetPosition(int index) const { return index >= 0 && index < PositionCount() ? m_points[static_cast<std::size_t>(index)] : Vec3{}; }

void LineRenderer::SetPositions(std::vector<Vec3> points) {
    m_points = std::move(points);
    m_dirty = true;
}

void LineRenderer::SetWidth(float start, float end) {
    m_startWidth = start;
    m_endWidth = end;
    m_dirty = true;
}

void LineRenderer::SetColors(Color start, Color end) {
    m_startColor = start;
    m_endColor = end;
    m_dirty = true;
}

void LineRenderer::Draw(DrawList& list) {
    if (std::exchange(m_dirty, false)) Band{m_startWidth, m_endWidth, m_startColor, m_endColor, m_softRim}.Build(m_points, m_mesh);
    DrawItem item = Item();
    item.mesh = &m_mesh;
    // Points of the world must not be moved by the node again; only its z stays.
    if (m_useWorldSpace) item.world = Affine{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {0, 0, item.world.origin.z}};
    list.Add(item);
}

}  // namespace engine
