/*
 * Rewrites the mesh behind a node's MeshFilter from points of the world, which are first turned
 * into the node's local space. BuildFan joins a row of sections into a strip of quads, BuildRect
 * makes a single quad.
 */
#include "CFanMesh.h"

#include "engine/MeshRenderer.h"

namespace {

std::shared_ptr<engine::Mesh> MeshOf(const engine::Node& object) {
    const auto filter = object.Get<engine::MeshFilter>();
    return filter ? filter->SharedMesh() : nullptr;
}

}  // namespace

bool CFanMesh::BuildFan(const engine::Node& object, const std::vector<FanSection>& sections) {
    const auto mesh = MeshOf(object);
    if (!mesh || sections.size() < 2) return false;
    mesh->Clear();
    // At least 1 after the check above, so the division that gives `along` is never by zero.
    const auto last = static_cast<std::uint32_t>(sections.size() - 1);
    for (std::uint32_t k = 0; k <= last; ++k) {
        const float along = static_cast<float>(k) / static_cast<float>(last);
        mesh->vertices.push_back({object.ToLocal(sections[k].point1), {}, {along, 0}});
        mesh->vertices.push_back({object.ToLocal(sections[k].point0), {}, {along, 1}});
    }
    // Section k holds vertices 2k (point1) and 2k + 1 (point0). Quad 1 therefore gets the
    // triangles 2, 3, 4 and 4, 3, 5, both wound the same way.
    for (std::uint32_t j = 0; j < last; ++j)
        for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 1u, 3u}) mesh->indices.push_back(2 * j + corner);
    return true;
}

bool CFanMesh::BuildRect(const engine::Node& object, const RectSection& section) {
    const auto mesh = MeshOf(object);
    if (!mesh) return false;
    mesh->Clear();
    mesh->vertices = {{object.ToLocal(section.LeftDown), {}, {0, 0}},
                      {object.ToLocal(section.RightDown), {}, {1, 0}},
                      {object.ToLocal(section.LeftUp), {}, {0, 1}},
                      {object.ToLocal(section.RightUp), {}, {1, 1}}};
    mesh->indices = {0, 1, 2, 1, 3, 2};
    return true;
}
