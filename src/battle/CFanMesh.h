// Fills the mesh that an object shows with a strip or a quad between points of the world.
#pragma once
#include <vector>

#include "engine/Node.h"
#include "ui/RectSection.h"

struct FanSection {
    engine::Vec3 point0, point1;  // one step of the strip
};

class CFanMesh {
public:
    // False, and nothing changes, with fewer than two sections or without a mesh.
    static bool BuildFan(const engine::Node& object, const std::vector<FanSection>& sections);
    static bool BuildRect(const engine::Node& object, const RectSection& section);
};
