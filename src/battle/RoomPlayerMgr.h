// The players of the match by their seats, which are the order in which they first appeared.
#pragma once
#include <vector>

#include "BattlePlayerInfo.h"

class RoomPlayerMgr {
public:
    using Player = engine::Ref<BattlePlayerInfo>;

    void UpdatePlayerData(const net::CSBattleNotifyPlayerData& data);  // who is not in it has gone
    void UpdatePlayerData(const net::CSBattleNotifyBattleRunData& data);

    std::vector<Player> GetAllPlayerInfo() const;
    Player GetPlayerInfo(std::uint32_t uin) const;
    std::int32_t GetWolfCnt() const { return m_wolfCnt; }
    std::vector<std::uint32_t> GetSurvivePlayerUinList() const;

private:
    std::vector<engine::Own<BattlePlayerInfo>> m_allPlayers;
    std::int32_t m_wolfCnt = 0;
};
