// The layers of nodes, by name. A mask holds one bit for each.
#pragma once
#include <cstdint>
#include <iterator>
#include <string_view>

namespace engine {

inline constexpr std::string_view kLayers[] = {
    "Default",       "UI",           "Effect", "Player", "UI_Actor", "Collider_RoomArea", "Collider_Boundary", "Collider_Boundary_Ghost", "Collider_Vision",
    "Collider_Item", "Collider_Gate"};

// -1 when unknown.
constexpr std::int32_t NameToLayer(std::string_view name) {
    for (std::size_t i = 0; i < std::size(kLayers); ++i)
        if (kLayers[i] == name) return static_cast<std::int32_t>(i);
    return -1;
}
constexpr std::uint32_t LayerMask(std::int32_t layer) { return 1u << (layer & 31); }
constexpr std::uint32_t LayerMask(std::string_view name) { return LayerMask(NameToLayer(name)); }

}  // namespace engine
