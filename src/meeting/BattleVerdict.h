// How a match went for the player himself.
#pragma once
#include <algorithm>
#include <string>

#include "core/TextConfigMgr.h"
#include "login/DataCenterSys.h"
#include "protocol/Battle.h"

struct BattleVerdict {
    bool isWon = false;
    std::string text;

    // The player counts as a winner only if the list has him on the winning side. Without player
    // data, or if he is not listed, it is a loss.
    explicit BattleVerdict(const net::CSBattleEndNotify& notify) {
        constexpr std::int32_t kWonAsWolf = 20540011, kWonAsVillager = 20540012, kLostToWolves = 20540013, kLostToVillage = 20540014;
        const auto self = DataCenterSys::Instance().CurPlayerData();
        const auto players = notify.UsedPlayerList();
        isWon = std::ranges::any_of(
            players, [&](const net::CSBattlePlayerData& player) { return self && player.UinInfo.Uin == self->roleid && player.BattleSide == notify.WinSide; });
        const bool villageWins = notify.WinSide == net::CS_PLAYER_SIDE_CIVILIAN;
        // The winning side and the player's own result pick one of four texts: a villager whose
        // side loses to the wolves reads 20540013.
        text = TextConfigMgr::Instance().GetText(isWon ? (villageWins ? kWonAsVillager : kWonAsWolf) : villageWins ? kLostToVillage : kLostToWolves);
    }
};
