/*
 * Ends an invented match of ten and leads the result window through its pages. End builds the
 * notice for a winning side; ShowWinners gives it to the window and turns to the winners, and the
 * first state goes on to the award and the details. The window that tells the reason of the win is
 * filled from the same notice.
 */
#include "meeting/BattleResultUI.h"

#include "events/IBattleUI.h"
#include "gallery/Sample.h"
#include "match/SampleRoom.h"
#include "meeting/BattleResultWinReasonUI.h"
#include "meeting/SampleMatch.h"
#include "protocol/Battle.h"
#include "ui/UISys.h"

namespace {

// Any winner other than the civilians gets the failed urgent event as the reason.
std::shared_ptr<const net::CSBattleEndNotify> End(std::uint8_t winner) {
    auto end = std::make_shared<net::CSBattleEndNotify>();
    end->WinSide = winner;
    end->WinReason = winner == net::CS_PLAYER_SIDE_CIVILIAN ? net::BATTLE_FIN_ALL_TASK_FIN : net::BATTLE_FIN_URGENT_EVENT_FAIL;
    const char* names[] = {"Old Tom", "Mira", "Bo", "Ines", "Wilhelmina", "Jakub", "Hanna", "Pele", "Sanna", "Otto"};
    for (std::uint32_t seat = 1; seat <= 10; ++seat) {
        // Two wolves against eight civilians.
        const bool isWolf = seat == 6 || seat == 9;
        // Seat 1 goes to index 0; the count grows with the list.
        net::CSBattlePlayerData& player = end->PlayerList[static_cast<std::size_t>(end->PlayerNum++)];
        const std::uint32_t uin = seat == 7 ? 10001 : 20000 + seat;
        // Seats 3, 6 and 9 died, and 3 has left too. The best player is on the winning side: seat
        // 2 for civilians, seat 6 for wolves. Scores fall by half a point a seat, from 9.54 to
        // 5.04, which shows how fractions are rounded.
        player = {.UinInfo = {.Uin = uin},
                  .RoleBaseShowData = sample::Card(uin, names[seat - 1], seat % 2 ? 1 : 2),
                  .BattleSide = static_cast<std::uint8_t>(isWolf ? net::CS_PLAYER_SIDE_WOLF : net::CS_PLAYER_SIDE_CIVILIAN),
                  .Color = static_cast<std::int32_t>(seat),
                  .IsDied = seat % 3 == 0,
                  .IsLeaveRoom = seat == 3,
                  .IsMvp = seat == (winner == net::CS_PLAYER_SIDE_CIVILIAN ? 2 : 6),
                  .Score = 10.04f - static_cast<float>(seat) / 2};
        // Seats 1, 5 and 9 bring a pet, so both sides have one.
        player.RoleBaseShowData.PetID = seat % 4 == 1 ? 201 : 0;
        // Only the details of the player's own side are filled. Seat 2 has a full rate of votes,
        // the others a fraction.
        if (isWolf) player.DetailData.WolfData = {.TriggleEventNum = 12, .KillNum = 3};
        else player.DetailData.CivilianData = {.FinTaskNum = 6, .VoteSuccRate = seat == 2 ? 1 : 0.666f};
    }
    return end;
}

// Experience comes twice, as AddExp and as an award item, with different numbers so that they can
// be told apart in the picture.
std::shared_ptr<const net::CSBattleEndBootyNotify> Booty() {
    auto booty = std::make_shared<net::CSBattleEndBootyNotify>();
    booty->AddExp = 20;
    booty->BootyAwardList.AwardItemCnt = 2;
    booty->BootyAwardList.AwardItem[0] = {.AwardItemType = net::BOOTY_ITEM_TYPE_EXP, .AwardItemCnt = 120};
    booty->BootyAwardList.AwardItem[1] = {.AwardItemType = net::BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = 1080};
    return booty;
}

// The notice goes in first, since the pages show what it holds. The reason window is closed so
// that it cannot lie over the winners.
void ShowWinners(BattleResultUI& result, std::uint8_t winner) {
    result.Init(End(winner));
    UISys::Mgr().CloseWindow<BattleResultWinReasonUI>();
    GameEvent::Get<IBattleUI>()->OnShowBattleTransferPage();
}

const gallery::Sample<BattleResultUI> results({
    {"",
     [](BattleResultUI& result) {
         // The three steps follow the order of play: winners, award, details.
         ShowWinners(result, net::CS_PLAYER_SIDE_CIVILIAN);
         GameEvent::Get<IBattleUI>()->UpdateBattleResultAward(Booty());
         GameEvent::Get<IBattleUI>()->OnShowBattleDetailResult();
     },
     [] { sample::Match::Start(); }},
    {"winners", [](BattleResultUI& result) { ShowWinners(result, net::CS_PLAYER_SIDE_CIVILIAN); }},
    {"wolves", [](BattleResultUI& result) { ShowWinners(result, net::CS_PLAYER_SIDE_WOLF); }},
});

// This window takes the notice straight from Init, without the result window.
const gallery::Sample<BattleResultWinReasonUI> reasons({
    {"", [](BattleResultWinReasonUI& reason) { reason.Init(End(net::CS_PLAYER_SIDE_CIVILIAN)); }},
    {"wolves", [](BattleResultWinReasonUI& reason) { reason.Init(End(net::CS_PLAYER_SIDE_WOLF)); }},
});

}  // namespace
