/*
 * Puts shifted, recoloured copies of a mesh behind it. Shadow hands AddBehind one offset, Outline
 * eight. The copies' vertices go after the originals, but their indices come first, because later
 * triangles cover earlier ones.
 */
#include "TextEffects.h"

#include <cmath>

namespace engine {
namespace {

const RegisterComponent<Shadow> registeredShadow;
const RegisterComponent<Outline> registeredOutline;

}  // namespace

// The copies lie over each other: together they are as faint as a text that fades.
void AddBehind(Mesh& mesh, Color color, const std::vector<Vec2>& offsets) {
    const float part = 1 / static_cast<float>(offsets.size());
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
            // Before the colour's own alpha, n copies get 1 - (1 - a)^(1/n) each: for a = 0.5 and
            // 8 copies about 0.083, which pile up to 0.5 again.
            copy.color = Color{color.r, color.g, color.b, color.a * (1 - std::pow(1 - static_cast<float>(copy.color.a) / 255, part))};
            mesh.vertices.push_back(copy);
        }
        for (std::uint32_t index : own) mesh.indices.push_back(first + index);
    }
    mesh.indices.insert(mesh.indices.end(), own.begin(), own.end());
}

void AddOutline(Mesh& mesh, Color color, Vec2 width) {
    auto [x, y] = width;
    // 0.7 is about 1/√2: with equal x and y the diagonal copies lie about as far out as the
    // straight ones.
    AddBehind(mesh, color, {{x, 0}, {-x, 0}, {0, y}, {0, -y}, {x * 0.7f, y * 0.7f}, {-x * 0.7f, y * 0.7f}, {x * 0.7f, -y * 0.7f}, {-x * 0.7f, -y * 0.7f}});
}

}  // namespace engine
