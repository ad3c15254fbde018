// Copies of a graphic in another colour behind it.
#pragma once
#include "Graphic.h"

namespace engine {

class Shadow : public MeshEffect {
public:
    engine::Color Color() const { return m_color; }
    void SetColor(engine::Color color) { m_color = color, SetDirty(); }
    Vec2 Distance() const { return m_distance; }
    void SetDistance(Vec2 distance) { m_distance = distance, SetDirty(); }
    void Modify(Mesh& mesh) override { AddBehind(mesh, {m_distance}); }

    static void Fields(auto field) {
        field("color", &Shadow::m_color);
        field("distance", &Shadow::m_distance);
    }

protected:
    void AddBehind(Mesh& mesh, const std::vector<Vec2>& offsets) const;

    engine::Color m_color{0, 0, 0, 0.5f};
    Vec2 m_distance{1, -1};
};

// The distance is its width.
class Outline : public Shadow {
public:
    void Modify(Mesh& mesh) override;
};

}  // namespace engine
