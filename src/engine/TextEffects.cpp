#include "TextEffects.h"

namespace engine {
namespace {

const RegisterComponent<Shadow> registeredShadow;
const RegisterComponent<Outline> registeredOutline;

}  // namespace

// The own triangles stay in front and in their order; effects after this one still find each character's four vertices
// first.
void Shadow::AddBehind(Mesh& mesh, const std::vector<Vec2>& offsets) const {
    const std::size_t count = mesh.vertices.size();
    const std::vector<std::uint32_t> own = mesh.indices;
    mesh.vertices.reserve(count * (offsets.size() + 1));
    mesh.indices.clear();
    mesh.indices.reserve(own.size() * (offsets.size() + 1));
    for (Vec2 offset : offsets) {
        auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (std::size_t i = 0; i < count; ++i) {
            Vertex copy = mesh.vertices[i];
            copy.position = copy.position + Vec3(offset);
            float alpha = m_color.a * static_cast<float>(copy.color.a) / 255;
            copy.color = engine::Color{m_color.r, m_color.g, m_color.b, alpha};
            mesh.vertices.push_back(copy);
        }
        for (std::uint32_t index : own) mesh.indices.push_back(first + index);
    }
    mesh.indices.insert(mesh.indices.end(), own.begin(), own.end());
}

void Outline::Modify(Mesh& mesh) {
    float x = m_distance.x, y = m_distance.y;
    AddBehind(mesh, {{x, 0}, {-x, 0}, {0, y}, {0, -y}, {x * 0.7f, y * 0.7f}, {-x * 0.7f, y * 0.7f}, {x * 0.7f, -y * 0.7f}, {-x * 0.7f, -y * 0.7f}});
}

}  // namespace engine
