// Numbers of matchmaking, the settings of a custom room, and the maps that one can be played on.
#pragma once
#include "core/Singleton.h"
#include "resources/Maps.h"
#include "resources/ResDictionary.h"

// Ids of match parameters.
enum class MatchParam : std::int32_t {
    CustomRoomPlayers = 2,
    InviteSeconds = 7,  // until an invitation or a request to join is dropped
    MatchPlayers = 8,   // in the party of a normal match
};

class MatchConfigMgr : public Singleton<MatchConfigMgr> {
public:
    MatchConfigMgr();

    // 0 when the table does not hold it.
    float GetMatchParam(MatchParam id);
    std::int32_t GetMatchIntParam(MatchParam id);

    TableList<ResDef::RoomSettingParamConfig> GetAllParamCfg() { return m_settingParamCfgDic.RawList(); }
    engine::Ref<const ResDef::RoomSettingParamConfig> GetParamCfg(ResDef::RoomSettingParamType type) { return m_settingParamCfgDic.Get(type); }
    TableList<ResDef::RoomMapConfig> GetRoomMapCfg() { return m_roomMapCfgDic.RawList(); }
    engine::Ref<const ResDef::RoomMapConfig> GetMapCfg(std::int32_t mapId) { return m_roomMapCfgDic.Get(static_cast<std::uint32_t>(mapId)); }

private:
    ResDictionary<std::int32_t, ResDef::MatchParamConfig> m_dictMatchParamCfg;
    ResDictionary<std::uint32_t, ResDef::RoomSettingParamConfig> m_settingParamCfgDic;
    ResDictionary<std::uint32_t, ResDef::RoomMapConfig> m_roomMapCfgDic;
};
