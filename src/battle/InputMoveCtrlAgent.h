// Slows somebody down at the edge of a navigation mesh, without turning him. No map has such a mesh yet, so nothing uses this.
#pragma once
#include <functional>
#include <optional>

#include "engine/Math.h"

struct InputMoveCtrlAgent {
    // The normal of the mesh's edge between two places; none: the way is free.
    using Edge = std::function<std::optional<engine::Vec3>(engine::Vec3 from, engine::Vec3 to)>;
    Edge edge = [](engine::Vec3, engine::Vec3) { return std::nullopt; };

    // False: straight into it.
    bool CheckColliderWall(float heroPosX, float heroPosY, float heroPosZ, float prefDirX, float prefDirZ, float& colliderSpeedScale) const {
        constexpr float kAhead = 0.2f, kStraight = 0.03f;
        const engine::Vec3 from{heroPosX, heroPosY, heroPosZ}, wish = Normalized(engine::Vec3{prefDirX, 0, prefDirZ});
        colliderSpeedScale = 1;
        const auto normal = edge(from, from + wish * kAhead);
        if (!normal) return true;
        const engine::Vec3 wall = Normalized(engine::Vec3{normal->x, 0, normal->z});
        const float along = wall.z * wish.x - wall.x * wish.z;
        if (std::abs(along) <= kStraight) return false;
        colliderSpeedScale = std::abs(along);
        return true;
    }
};
