// How many players a custom room needs before it can start.
#pragma once
#include "core/Singleton.h"
#include "resources/Maps.h"
#include "resources/ResDictionary.h"

class RoomConfigMgr : public Singleton<RoomConfigMgr> {
public:
    RoomConfigMgr() {
        m_customRoomMinPlayerCfg.Init([](const auto& row) { return row.WolfCount; });
    }
    engine::Ref<const ResDef::CustomRoomMinPlayerConfig> GetMinPlayerCfg(std::int32_t wolfCnt) { return m_customRoomMinPlayerCfg.Get(wolfCnt); }

private:
    ResDictionary<std::int32_t, ResDef::CustomRoomMinPlayerConfig> m_customRoomMinPlayerCfg;
};
