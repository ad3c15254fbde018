// A line through points, in the plane of the map and of the windows.
#pragma once
#include "Renderer.h"

namespace engine {

// Fills the mesh with a band through the points; width and colour change from the first point to the last.
struct Band {
    float startWidth = 0.1f, endWidth = 0.1f;
    Color startColor, endColor;
    float softRim = 0;  // beside it, where it fades
    void Build(const std::vector<Vec3>& points, Mesh& mesh) const;
};

class LineRenderer : public Renderer {
public:
    int PositionCount() const { return static_cast<int>(m_points.size()); }
    void SetPositionCount(int count);
    // A wrong index sets nothing and gives zero.
    void SetPosition(int index, Vec3 point);
    Vec3 GetPosition(int index) const;
    void SetPositions(std::vector<Vec3> points);
    const std::vector<Vec3>& Positions() const { return m_points; }

    // Whether the points are the world's or the node's own.
    void SetUseWorldSpace(bool world) { m_useWorldSpace = world; }
    void SetWidth(float start, float end);
    void SetColors(Color start, Color end);

    static void Fields(auto field) {
        Renderer::Fields(field);
        field("positions", &LineRenderer::m_points);
        field("useWorldSpace", &LineRenderer::m_useWorldSpace);
        field("startWidth", &LineRenderer::m_startWidth);
        field("endWidth", &LineRenderer::m_endWidth);
        field("startColor", &LineRenderer::m_startColor);
        field("endColor", &LineRenderer::m_endColor);
        field("softRim", &LineRenderer::m_softRim);
    }

protected:
    void Draw(DrawList& list) override;

private:
    std::vector<Vec3> m_points;
    bool m_useWorldSpace = true, m_dirty = true;
    float m_startWidth = 0.1f, m_endWidth = 0.1f, m_softRim = 0;
    Color m_startColor, m_endColor;
    Mesh m_mesh;
};

}  // namespace engine
