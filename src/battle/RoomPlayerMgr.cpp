/*
 * Keeps the list of the match's players in step with two messages of the server. The one with
 * player data adds, refreshes and removes players, the one with run data only sets the kills of
 * those already known. The list owns the records; callers get references to them, looked up by
 * Uin.
 */
#include "RoomPlayerMgr.h"

#include <algorithm>

#include "ActorManager.h"
#include "GamePlayer.h"

void RoomPlayerMgr::UpdatePlayerData(const net::CSBattleNotifyPlayerData& data) {
    m_wolfCnt = data.WolfCnt;
    const auto players = data.AllPlayerData.UsedPlayerData();
    for (const net::CSBattlePlayerData& player : players) {
        Player info = GetPlayerInfo(player.UinInfo.Uin);
        if (!info) {
            // Newcomers go to the end, which leaves the seats of the others alone.
            m_allPlayers.push_back(engine::Make<BattlePlayerInfo>());
            info = m_allPlayers.back().get();
            info->m_uin = player.UinInfo;
        }
        info->m_side = player.BattleSide;
        info->m_resID = player.ActorResId;
        info->m_petID = player.RoleBaseShowData.PetID;
        info->m_color = player.Color;
        info->m_isDead = player.IsDied == 1;
        info->m_isOutLine = player.IsOffline == 1;
        info->m_isLeaveRoom = player.IsLeaveRoom == 1;
        info->m_baseShowData = player.RoleBaseShowData;
        // Told last, since the actor reads the finished record. A player without an actor is just
        // stored.
        if (auto actor = ActorManager::Instance().GetGamePlayerByUin(info->m_uin.Uin)) actor->OnPlayerInfoUpdate(*info);
    }
    // Whoever the message leaves out is removed and the rest move up in the same order: with A, B,
    // C known and A, C sent, C takes the second seat. A message without players empties the list.
    std::erase_if(m_allPlayers,
                  [&](const auto& known) { return std::ranges::none_of(players, [&](const auto& player) { return player.UinInfo.Uin == known->m_uin.Uin; }); });
}

void RoomPlayerMgr::UpdatePlayerData(const net::CSBattleNotifyBattleRunData& data) {
    const auto& run = data.BattleRunData;
    for (const net::CSBattlePlayerStatData& player : run.UsedJoinPlayerData())
        if (Player info = GetPlayerInfo(player.UinInfo.Uin)) info->m_killCnt = player.KillCount;
}

std::vector<RoomPlayerMgr::Player> RoomPlayerMgr::GetAllPlayerInfo() const {
    std::vector<Player> players;
    for (const auto& player : m_allPlayers) players.push_back(player.get());
    return players;
}

RoomPlayerMgr::Player RoomPlayerMgr::GetPlayerInfo(std::uint32_t uin) const {
    const auto found = std::ranges::find_if(m_allPlayers, [=](const auto& player) { return player->m_uin.Uin == uin; });
    // Null for an unknown Uin, which both updates rely on to tell known players from new ones.
    return found == m_allPlayers.end() ? nullptr : Player(found->get());
}

std::vector<std::uint32_t> RoomPlayerMgr::GetSurvivePlayerUinList() const {
    std::vector<std::uint32_t> uins;
    // Only death counts here: players who are offline or have left are still listed while m_isDead
    // is false.
    for (const auto& player : m_allPlayers)
        if (!player->m_isDead) uins.push_back(player->m_uin.Uin);
    return uins;
}
