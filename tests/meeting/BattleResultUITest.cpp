// The end of a match, as its players see it.
#include "Game.h"
#include "battle/InMatch.h"
#include "engine/Image.h"
#include "platform/SDKCallback.h"
#include "server/Villagers.h"
#include "social/FriendMgr.h"
#include "tasks/TaskSys.h"
#include "ui/UICommonCfg.h"

using namespace net;

namespace {

// Ends a match on the server and follows the player through what comes after: the reason, the page
// of winners, the page with cards and rewards, and the lobby. The pages follow each other by time,
// so the seconds a test lets run decide which one it sees; a touch on the continue button shortens
// the way. In matches started by End the player is no wolf, so he wins with the civilians and
// loses with the wolves. Paths here are full ones, because several windows take part.
struct BattleResultUITest : test::InMatch {
    void End(std::int32_t winner, std::int32_t reason) {
        StartMatch({.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false});
        match->End(winner, reason);
        Run(0.2);
    }
    static bool See(std::string_view path) { return static_cast<bool>(test::Shown(path)); }
};

TEST_F(BattleResultUITest, LeadsFromTheReasonOverTheWinnersToTheLobby) {
    End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_ALL_WOLF_DIED);
    EXPECT_EQ(test::TextOf("BattleResultWinReasonUI/m_tfWin/m_textWinTip"), Text(20510052));
    // The result window must not show its pages while the reason is still on the screen.
    EXPECT_FALSE(See("BattleResultUI/m_tfTransferPage") || See("BattleResultUI/m_tfNormal"));
    SDKCallback::OnBackBtnClick();  // does not cut it off from what follows

    Run(3);
    EXPECT_FALSE(See("BattleResultWinReasonUI"));
    const std::string page = "BattleResultUI/m_tfTransferPage/BattleResultTransferPage/";
    EXPECT_EQ(test::TextOf(page + "m_textGuardWin"), Text(20540012));
    // Eight winners, ten players without the two wolves, in two rows of 4. The template sits in
    // the first row and adds one there.
    EXPECT_EQ(test::Shown(page + "Rows/m_gridModleNode1")->ChildCount(), 1 + 4) << "and their template";
    EXPECT_EQ(test::Shown(page + "Rows/m_gridModleNode2")->ChildCount(), 4);
    Run(5);
    // The button counts down to the next page: 5 s are left here, and after 5 more the page has
    // gone without a touch.
    EXPECT_EQ(test::TextOf(page + "m_btnContinue/m_textContinue"), Text(20540004, 5));

    Run(5);
    EXPECT_FALSE(See(page + "m_btnContinue"));
    EXPECT_EQ(test::TextOf("BattleResultUI/m_tfNormal/m_textMap"), "Lantern Village");
    // The number of wolves this match was started with.
    EXPECT_EQ(test::TextOf("BattleResultUI/m_tfNormal/m_rectWolfGuardNum/m_textConfigWolf"), "×2");
    test::Click("BattleResultUI/m_tfNormal/m_btnQuit");
    Run(2);
    EXPECT_TRUE(See("GameMainUI"));
    EXPECT_FALSE(See("BattleResultUI") || See("BattleMainUI"));
    // Leaving must also let go of the battle room, not just close its windows.
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
}

TEST_F(BattleResultUITest, EndsTheGameThatIsPlayed) {
    constexpr std::uint32_t kBath = 103;
    constexpr std::int32_t kTub = 1004;
    // One task is dealt, so that its mini game can be opened at the tub.
    StartMatch({.tasks = {kBath}, .startSeconds = 0, .villagersAct = false});
    Run(7);
    StandAt(kTub);
    battle()->TaskSys().StartMiniGameReq(kTub);
    Run(0.5);
    ASSERT_TRUE(See("WashBodyGameUI"));
    // The match ends while the mini game is still open, and in the 5 s that follow no tip may
    // appear.
    match->End(CS_PLAYER_SIDE_WOLF, BATTLE_FIN_WOLF_EXCEED_CIVIL);
    Run(5);
    EXPECT_EQ(Tip(), "") << "no complaint that it comes too late";
}

TEST_F(BattleResultUITest, ShowsEverybodyAndThanksWhoDeservesIt) {
    End(CS_PLAYER_SIDE_WOLF, BATTLE_FIN_WOLF_EXCEED_CIVIL);
    Run(3);
    // Goes straight to the cards instead of waiting for the page to turn by itself.
    test::Click("BattleResultUI/m_tfTransferPage/BattleResultTransferPage/m_btnContinue");
    Run(0.1);
    const std::string page = "BattleResultUI/m_tfNormal/m_rectPageNode/BattleResultDetailPage/m_tfPlayer/";
    const auto cards = test::Shown(page + "m_tfPlayer1")->Children();
    // Child 0 is the template, so the players' cards count from 1. Five in this row and five in
    // the other make ten.
    ASSERT_EQ(cards.size(), 1u + 5u) << "and their template";
    EXPECT_EQ(test::Shown(page + "m_tfPlayer2")->ChildCount(), 5);
    const auto isWolf = [&](std::size_t card) { return cards[card]->Find("m_goWolf")->Active(); };
    // The two wolves come first and the player is third, in the same row though he is a villager.
    // The row therefore does not tell who has won; the mark on the card does.
    EXPECT_TRUE(isWolf(1) && isWolf(2) && !isWolf(3));
    EXPECT_TRUE(cards[1]->Find("m_goWin")->Active());
    EXPECT_FALSE(cards[3]->Find("m_goWin")->Active()) << "a villager in the wolves' row has lost";
    EXPECT_TRUE(cards[3]->Find("m_goSelf")->Active());
    // Nobody can thank or report himself.
    EXPECT_FALSE(cards[3]->Find("m_btnCommunication")->Active());

    // Reads the picture anew at each call, since the two toggles change what the same button on a
    // card stands for.
    const auto sprite = [&] { return cards[1]->Get<engine::Image>("m_btnCommunication/m_imgCommunication")->SpriteName(); };
    test::Click("BattleResultUI/m_tfNormal/Actions/m_toggleThumbUp");
    EXPECT_EQ(sprite(), "ty_anniu_dianzan");
    // The cards have children of the same names, so the touch goes to the place of this card's
    // button and not to a path.
    test::Click(test::ScreenPoint(*cards[1]->Find("m_btnCommunication")));
    Run(0.1);
    EXPECT_EQ(sprite(), "ty_anniu_dianzan_click");
    test::Click("BattleResultUI/m_tfNormal/Actions/m_toggleReport");
    // A thank already given must not make the report button look used.
    EXPECT_EQ(sprite(), "ty_anniu_jubao");
    test::Click("BattleResultUI/m_tfNormal/Actions/m_toggleThumbUp");
    EXPECT_EQ(sprite(), "ty_anniu_dianzan_click") << "it remembers";
}

TEST_F(BattleResultUITest, ShowsTheRewardsOfThisMatchOnly) {
    // Sent before the new match starts, so its 3 awards are left over when StartMatch runs and
    // must be back to 0 afterwards.
    me->Send(CSBattleEndBootyNotify{.BootyAwardList = {.AwardItemCnt = 3}, .MatchType = MatchTypeRank});  // of the last one
    Run(0.1);
    StartMatch();
    EXPECT_EQ(FriendMgr::Instance().GetBattleEndBootyNotify()->BootyAwardList.AwardItemCnt, 0);
    match->End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_TIMEOUT);
    Run(0.1);
    // The page with the rewards is not on the screen so soon after the end, so the row is taken
    // from the window itself.
    const auto row = UISys::Mgr().GetUIWindowByType("BattleResultUI")->FindChild("m_tfNormal/m_hlayReward");
    // Two rewards of this match, not the three told before it.
    ASSERT_EQ(row->ChildCount(), 1 + 2) << "and their template";
    EXPECT_EQ(row->Child(1)->Get<engine::Label>("m_textReward")->Text(), "60");  // experience
    EXPECT_EQ(row->Child(2)->Get<engine::Label>("m_textReward")->Text(), "40");
}

TEST_F(BattleResultUITest, NothingIsReplayedYet) {
    // Set before the match ends, so that it holds when the result window opens.
    UICommonCfg::ShowsComingSoon = true;
    End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_TIMEOUT);
    Run(3);
    const auto tabs = test::Shown("BattleResultUI/m_tfTab")->Children();
    // The second tab answers with a tip alone; the first must stay the chosen one.
    test::Click(test::ScreenPoint(*tabs.at(1)));
    Run(0.1);
    EXPECT_EQ(Tip(), Text(ID_TIPS_NOT_OPEN));
    EXPECT_TRUE(tabs[0]->Find("SelectNode")->Active());
    EXPECT_FALSE(tabs[1]->Find("SelectNode")->Active());
}

}  // namespace
