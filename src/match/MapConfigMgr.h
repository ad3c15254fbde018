// The maps of the game, their named rooms and their scenes.
#pragma once
#include "core/Singleton.h"
#include "resources/Maps.h"
#include "resources/ResDictionary.h"
#include "resources/ResDictionaryList.h"

class MapConfigMgr : public Singleton<MapConfigMgr> {
public:
    MapConfigMgr();

    engine::Ref<const ResDef::MapConfig> GetMapConfig(std::int32_t mapID) { return m_dictMapCfgs.Get(static_cast<std::uint32_t>(mapID)); }
    // An empty row when there are no maps.
    engine::Ref<const ResDef::MapConfig> GetFirstMapCfg();

    // Empty when the map has no rooms.
    TableList<ResDef::MapRoomConfig> GetAllMapRoomCfgs(std::int32_t mapID);
    engine::Ref<const ResDef::MapRoomConfig> GetRoomCfg(std::int32_t mapID, std::int32_t roomID);
    std::string GetRoomName(std::int32_t mapID, std::int32_t roomID);

    engine::Ref<const ResDef::SceneConfig> GetSceneCfg(std::uint32_t sceneID) { return m_dictSceneCfgs.Get(sceneID); }
    // Empty when map or scene are missing.
    std::string GetSceneResNameByMapID(std::int32_t mapID);

private:
    ResDictionary<std::uint32_t, ResDef::MapConfig> m_dictMapCfgs;
    ResDictionary<std::uint64_t, ResDef::MapRoomConfig> m_dictMapRoomCfgs;
    ResDictionaryList<std::uint32_t, ResDef::MapRoomConfig> m_dictMapRoomCfgsList;
    ResDictionary<std::uint32_t, ResDef::SceneConfig> m_dictSceneCfgs;
};
