// The bats of the tower's mini-game, for a finger.
#pragma once
#include "Support.h"
#include "engine/Node.h"

namespace test {

// One that no other can slide over while it is touched; none at the moment, perhaps.
inline engine::Ref<engine::Node> FreeBat() {
    constexpr float kEdge = 150, kNear = 100;
    std::vector<engine::Ref<engine::Node>> flying = Shown("ArrowShotGameUI/BG/Sky/m_tfBatNode")->Children();
    std::erase_if(flying, [](const auto& bat) { return !bat->Active(); });
    for (const auto& bat : flying) {
        const auto isNear = [&](const auto& other) { return other != bat && Length(other->LocalPosition() - bat->LocalPosition()) < kNear; };
        if (std::abs(bat->LocalPosition().x) < kEdge && std::ranges::none_of(flying, isNear)) return bat;
    }
    return nullptr;
}

}  // namespace test
