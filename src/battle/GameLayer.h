// The layers of the scene that a match asks for.
#pragma once
#include "engine/Layer.h"

class GameLayer {
public:
    static constexpr std::int32_t EffectLayer = engine::NameToLayer("Effect");
    static constexpr std::int32_t PlayerLayer = engine::NameToLayer("Player");
    static constexpr std::int32_t UIActorLayer = engine::NameToLayer("UI_Actor");  // figures in windows

    static constexpr std::uint32_t RoomAreaColliderLayerMask = engine::LayerMask("Collider_RoomArea");
    static constexpr std::uint32_t LightColliderLayerMask = engine::LayerMask("Collider_Vision");  // stops light and sight
    static constexpr std::uint32_t GateColliderLayerMask = engine::LayerMask("Collider_Gate");
    static constexpr std::uint32_t WalkColliderLayerMask = engine::LayerMask("Collider_Boundary") | GateColliderLayerMask;  // stops the living
    static constexpr std::uint32_t BounderGhostLayerMask = engine::LayerMask("Collider_Boundary_Ghost");                    // stops the dead
};
