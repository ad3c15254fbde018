// The data of the lobby.
#pragma once
#include "PlayerData.h"
#include "WorldDirMgr.h"
#include "core/ILogicSys.h"

class DataCenterSys : public BaseLogicSys<DataCenterSys> {
public:
    // None before a role is logged in.
    engine::Ref<PlayerData> CurPlayerData() const { return m_curPlayerData.get(); }
    void SetCurPlayerData(engine::Own<PlayerData> player) { m_curPlayerData = std::move(player); }
    WorldDirMgr& DirMgr() { return m_dirMgr; }

private:
    WorldDirMgr m_dirMgr;
    engine::Own<PlayerData> m_curPlayerData;
};
