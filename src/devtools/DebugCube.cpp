// A cube of one unit around its node, for marking places.
#include "engine/MeshRenderer.h"

namespace {

std::shared_ptr<engine::Mesh> MakeCube() {
    auto cube = std::make_shared<engine::Mesh>();
    // Bits 1, 2 and 4 of the number choose the positive side of x, y and z: corner 5 is (0.5,
    // -0.5, 0.5).
    const auto corner = [](int number) { return engine::Vertex{{number & 1 ? 0.5f : -0.5f, number & 2 ? 0.5f : -0.5f, number & 4 ? 0.5f : -0.5f}, {}, {}}; };
    // Each row goes round its side in the same direction as seen from outside; a changed row must
    // keep that.
    constexpr int kSides[][4] = {{2, 3, 1, 0}, {7, 6, 4, 5}, {6, 2, 0, 4}, {3, 7, 5, 1}, {6, 7, 3, 2}, {0, 1, 5, 4}};
    for (const auto& side : kSides) cube->AddQuad(corner(side[0]), corner(side[1]), corner(side[2]), corner(side[3]));
    return cube;
}

class DebugCube : public engine::MeshFilter {
public:
    DebugCube() { SetSharedMesh(MakeCube()); }
};
const engine::RegisterComponent<DebugCube> registered;

}  // namespace
