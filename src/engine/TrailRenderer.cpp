/*
 * Keeps a node's recent places as timed points and draws them as one band. LateUpdate drops
 * expired points and records the current place; Draw builds the mesh from what remains.
 */
#include "TrailRenderer.h"

#include "Clock.h"

namespace engine {
namespace {

const RegisterComponent<TrailRenderer> registered;

}  // namespace

void TrailRenderer::LateUpdate() {
    while (!m_points.empty() && m_points.front().time + m_time < Clock::Time()) m_points.pop_front();
    const Vec3 now = Owner().Position();
    const std::size_t count = m_points.size();
    // While the newest step is shorter than m_leastStep, the last point moves along with the node
    // instead of another one joining.
    if (count > 1 && Length(m_points[count - 1].place - m_points[count - 2].place) < m_leastStep) m_points.back() = {now, Clock::Time()};
    else if (m_points.empty() || !(m_points.back().place == now)) m_points.push_back({now, Clock::Time()});
}

void TrailRenderer::Draw(DrawList& list) {
    std::vector<Vec3> points;
    for (auto point = m_points.rbegin(); point != m_points.rend(); ++point) points.push_back(point->place);
    constexpr int kSmoothings = 3;
    for (int i = 0; m_leastStep > 0 && i < kSmoothings; ++i) {
        const std::vector<Vec3> rough = points;
        // Both ends stay put; between two zeros a 4 becomes 2.
        for (std::size_t p = 1; p + 1 < rough.size(); ++p) points[p] = (rough[p - 1] + rough[p] * 2 + rough[p + 1]) * 0.25f;
    }
    Band{m_startWidth, m_endWidth, m_startColor, m_endColor}.Build(points, m_mesh);
    DrawItem item = Item();
    item.mesh = &m_mesh;
    // The points are world places already, so only the depth of the node's transform is kept.
    item.world = Affine{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {0, 0, item.world.origin.z}};
    list.Add(item);
}

}  // namespace engine
