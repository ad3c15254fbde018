// The area that can be seen from a point: a fan of triangles between the walls.
#pragma once
#include <vector>

#include "engine/Mesh.h"

class BattleLightUtil {
public:
    // In units from the origin. `layerMask` holds what stops the view; 0: nothing does. `offset` is how far beside a
    // wall's corner a ray passes, so that one stops there and one goes on behind it.
    static void RebuildLightMesh(engine::Vec2 origin, float distance, float offset, std::uint32_t layerMask, engine::Mesh& mesh);
    // Whether a place, as seen from the mesh's middle, lies on it.
    static bool Covers(const engine::Mesh& mesh, engine::Vec2 place);
};
