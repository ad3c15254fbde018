// What a moving node leaves behind for a while.
#pragma once
#include <deque>

#include "LineRenderer.h"

namespace engine {

class TrailRenderer : public Renderer {
public:
    void Clear() { m_points.clear(); }
    int PositionCount() const { return static_cast<int>(m_points.size()); }

    static void Fields(auto field) {
        Renderer::Fields(field);
        field("time", &TrailRenderer::m_time);
        field("startWidth", &TrailRenderer::m_startWidth);
        field("endWidth", &TrailRenderer::m_endWidth);
        field("leastStep", &TrailRenderer::m_leastStep);
        field("startColor", &TrailRenderer::m_startColor);
        field("endColor", &TrailRenderer::m_endColor);
    }

protected:
    void OnEnable() override { Clear(); }
    void LateUpdate() override;
    void Draw(DrawList& list) override;

private:
    struct Point {
        Vec3 place;
        float time;
    };
    std::deque<Point> m_points;  // the oldest first
    float m_time = 0.5f, m_startWidth = 0.1f, m_endWidth = 0;
    float m_leastStep = 0;  // between two points: a band that turns within its own width folds
    Color m_startColor, m_endColor{1, 1, 1, 0};
    Mesh m_mesh;
};

}  // namespace engine
