// Copies of a graphic in another colour behind it.
#pragma once
#include "Graphic.h"

namespace engine {

// The own triangles stay in front, with the four vertices of each character still first.
void AddBehind(Mesh& mesh, Color color, const std::vector<Vec2>& offsets);
void AddOutline(Mesh& mesh, Color color, Vec2 width);

class Shadow : public MeshEffect {
public:
    engine::Color Color() const { return m_color; }
    void SetColor(engine::Color color) { m_color = color, SetDirty(); }
    Vec2 Distance() const { return m_distance; }
    void SetDistance(Vec2 distance) { m_distance = distance, SetDirty(); }
    void Modify(Mesh& mesh) override { AddBehind(mesh, m_color, {m_distance}); }

    static void Fields(auto field) {
        field("color", &Shadow::m_color);
        field("distance", &Shadow::m_distance);
    }

protected:
    engine::Color m_color{0, 0, 0, 0.5f};
    Vec2 m_distance{1, -1};
};

// The distance is its width.
class Outline : public Shadow {
public:
    void Modify(Mesh& mesh) override { AddOutline(mesh, m_color, m_distance); }
};

}  // namespace engine
