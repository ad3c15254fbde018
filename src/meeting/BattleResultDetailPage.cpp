/*
 * Deals the players out to two rows of cards. Wolves are collected before civilians, and each card
 * learns whether its player's side has won.
 */
#include "BattleResultDetailPage.h"

#include <algorithm>
#include <span>

#include "ui/AudioSys.h"

void BattleResultDetailPage::ScriptGenerator() {
    Bind(m_tfPlayer1, "m_tfPlayer/m_tfPlayer1");
    Bind(m_tfPlayer2, "m_tfPlayer/m_tfPlayer2");
    Bind(m_itemPlayer, "m_tfPlayer/m_tfPlayer1/m_itemPlayer");
    m_itemPlayer->SetActive(false);
}

void BattleResultDetailPage::Init(const net::CSBattleEndNotify& notify) {
    constexpr std::size_t kFirstRow = 5;
    const bool civilianWin = notify.WinSide == net::CS_PLAYER_SIDE_CIVILIAN;
    AudioSys::GameMgr().PlayUISoundEffect(civilianWin ? SysEffectSoundID::BattleResultGuardWinSoundID : SysEffectSoundID::BattleResultWolfWinSoundID);

    // These pointers reach into the notification and are used only within this call.
    std::vector<const net::CSBattlePlayerData*> players;
    const auto add = [&](std::int32_t side) {
        for (const net::CSBattlePlayerData& player : notify.UsedPlayerList())
            if (player.BattleSide == side) players.push_back(&player);
    };
    add(net::CS_PLAYER_SIDE_WOLF);
    const std::size_t wolves = players.size();
    add(net::CS_PLAYER_SIDE_CIVILIAN);

    // The first row takes five players, or more if there are more wolves, so wolves never spill
    // into the second. With 2 wolves and 8 civilians it holds 5 and the second row 5; with 6
    // wolves it holds 6.
    const std::size_t first = std::max(wolves, std::min(players.size(), kFirstRow));
    AdjustIconNum(m_woldModeList, static_cast<int>(first), m_tfPlayer1, m_itemPlayer);
    AdjustIconNum(m_guardModeList, static_cast<int>(players.size() - first), m_tfPlayer2, m_itemPlayer);
    for (std::size_t i = 0; i < players.size(); ++i) {
        const Ref<BattleResultPlayerInfoItem>& card = i < first ? m_woldModeList[i] : m_guardModeList[i - first];
        card->Init(*players[i], players[i]->BattleSide == notify.WinSide);
    }
}
