#include "RoomPlayerMgr.h"

#include <algorithm>

std::vector<RoomPlayerMgr::Player> RoomPlayerMgr::GetAllPlayerInfo() const {
    std::vector<Player> players;
    for (const auto& player : m_allPlayers) players.push_back(player.get());
    return players;
}

RoomPlayerMgr::Player RoomPlayerMgr::GetPlayerInfo(std::uint32_t uin) const {
    const auto found = std::ranges::find_if(m_allPlayers, [=](const auto& player) { return player->m_uin.Uin == uin; });
    return found == m_allPlayers.end() ? nullptr : Player(found->get());
}

std::vector<std::uint32_t> RoomPlayerMgr::GetSurvivePlayerUinList() const {
    std::vector<std::uint32_t> uins;
    for (const auto& player : m_allPlayers)
        if (!player->m_isDead) uins.push_back(player->m_uin.Uin);
    return uins;
}
