// The effects that run in the scene.
#pragma once
#include "GameActor.h"
#include "core/ILogicSys.h"

class EffectSys : public BaseLogicSys<EffectSys> {
public:
    // The number of the effect; 0 when the table has none of this id.
    std::uint64_t CreateFollowingEffect(std::uint32_t /*effectId*/, engine::Ref<GameActor> /*actor*/, engine::Vec3 /*forward*/) { return 0; }
};
