/*
 * Keys the map, room and scene tables in the constructor and answers lookups from them. Rooms are
 * indexed twice: under one 64-bit key made of map and room for a single row, and grouped by map
 * for a whole list. The text getters go through the row lookups and turn a missing row into an
 * empty string.
 */
#include "match/MapConfigMgr.h"

MapConfigMgr::MapConfigMgr() {
    m_dictMapCfgs.Init([](const auto& row) { return row.MapID; });
    m_dictMapRoomCfgs.Init([](const auto& row) { return ResBinUtil::Make64Key(row.MapID, row.RoomID); });
    m_dictMapRoomCfgsList.Init([](const auto& row) { return row.MapID; });
    m_dictSceneCfgs.Init([](const auto& row) { return row.SceneId; });
}

engine::Ref<const ResDef::MapConfig> MapConfigMgr::GetFirstMapCfg() {
    // Static, because the returned reference points at it and must stay valid after the call.
    static const ResDef::MapConfig none;
    const auto& maps = m_dictMapCfgs.RawList();
    return maps.empty() ? engine::Ref<const ResDef::MapConfig>(&none) : maps.front();
}

TableList<ResDef::MapRoomConfig> MapConfigMgr::GetAllMapRoomCfgs(std::int32_t mapID) {
    const auto* rooms = m_dictMapRoomCfgsList.Data().Find(static_cast<std::uint32_t>(mapID));
    return rooms ? *rooms : TableList<ResDef::MapRoomConfig>();
}

engine::Ref<const ResDef::MapRoomConfig> MapConfigMgr::GetRoomCfg(std::int32_t mapID, std::int32_t roomID) {
    return m_dictMapRoomCfgs.Get(ResBinUtil::Make64Key(static_cast<std::uint32_t>(mapID), static_cast<std::uint32_t>(roomID)));
}

std::string MapConfigMgr::GetRoomName(std::int32_t mapID, std::int32_t roomID) {
    auto room = GetRoomCfg(mapID, roomID);
    return room ? room->RoomName : "";
}

std::string MapConfigMgr::GetSceneResNameByMapID(std::int32_t mapID) {
    auto map = GetMapConfig(mapID);
    // A missing map skips the scene lookup and falls into the same empty result as a missing
    // scene.
    auto scene = map ? GetSceneCfg(map->SceneId) : nullptr;
    return scene ? scene->SceneName : "";
}
