/*
 * Turns places of the scene into places on the map picture by a single factor, and finds the room
 * around a point by asking physics which room collider covers it.
 */
#include "MiniMapHelper.h"

#include <algorithm>

#include "battle/GameLayer.h"
#include "engine/Node.h"
#include "engine/Physics2D.h"
#include "match/MapConfigMgr.h"

void MiniMapHelper::Init(std::int32_t mapId) {
    // An unknown map leaves the scale as it was, 1 at first.
    if (const auto map = MapConfigMgr::Instance().GetMapConfig(mapId)) m_mapScale = map->MiniMapScale * 100;
}

engine::Ref<const ResDef::MapRoomConfig> MiniMapHelper::CheckMapRoomInfo(std::int32_t mapId, const VyxVector3& position) {
    const auto rooms = MapConfigMgr::Instance().GetAllMapRoomCfgs(mapId);
    if (rooms.empty()) return nullptr;
    const auto area = engine::Physics2D::Instance().OverlapPoint({position.x, position.y}, GameLayer::RoomAreaColliderLayerMask);
    if (!area) return nullptr;
    // The row's name need only begin the node's name, so a collider may carry a suffix. The first
    // row that fits wins.
    const auto room = std::ranges::find_if(rooms, [&](const auto& row) { return area->Owner().Name().starts_with(row->ColliderName); });
    return room == rooms.end() ? nullptr : *room;
}
