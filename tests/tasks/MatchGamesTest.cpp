// Mini-games in which the match server has a say while they are played.
#include "battle/InMatch.h"
#include "tasks/Bats.h"
#include "tasks/TaskSys.h"

using namespace net;

namespace {

// Plays mini-games, and reads the task list, inside a running match, where the server's state
// decides what the window shows. A test starts the match first; Open then waits until the task may
// be done, stands the player at the npc, sends the request and waits for the window. After that
// the test changes the server's state or tells the player something, lets time run in small steps
// and reads the outcome from the nodes shown.
struct MatchGames : test::InMatch {
    template <class F> void Until(F isSo) {
        // At most 100 steps of 0.05, about five seconds of game time. A condition still false
        // after them fails the test without stopping it.
        for (int i = 0; i < 100 && !isSo(); ++i) Run(0.05);
        EXPECT_TRUE(isSo());
    }
    void Open(std::int32_t npc, const char* window) {
        // The request below is sent once and not repeated, so the task has to be doable before it.
        Until([&] { return battle()->TaskSys().CanDoNpcTask(npc); });
        StandAt(npc);
        battle()->TaskSys().StartMiniGameReq(npc);
        Until([&] { return static_cast<bool>(test::Shown(window)); });
        Run(0.5);
    }
};

TEST_F(MatchGames, TheLaneTakesTwoHands) {
    constexpr std::int32_t kPlate = 1010, kPartnersPlate = 1110, kHeld = 2;
    StartMatch({.startSeconds = 0, .villagersAct = false});
    match->tasks.StartRepair(204, 0);
    Open(kPlate, "CloseWayUI");
    test::Press("CloseWayUI/BG/m_tfEventTrigger");
    EXPECT_TRUE(test::Shown("CloseWayUI/BG/m_imgGem1"));
    // Longer than the 1.6 seconds in which a finished game closes, so a window still there means
    // that one hand alone did not win.
    Run(3);
    ASSERT_TRUE(test::Shown("CloseWayUI"));
    EXPECT_FALSE(test::Shown("CloseWayUI/BG/m_imgGem2"));

    match->SetNpcMode(kPartnersPlate, kHeld);
    Until([] { return static_cast<bool>(test::Shown("CloseWayUI/BG/m_imgGem2")); });
    // Closing is due 1 + 0.6 = 1.6 seconds after the second gem. Until may notice the gem up to
    // 0.05 late, which still leaves this check before the end; 0.5 later it is past.
    Run(1.5);  // a second, and 0.6 of all games
    EXPECT_TRUE(test::Shown("CloseWayUI"));
    Run(0.5);
    EXPECT_FALSE(test::Shown("CloseWayUI"));
}

TEST_F(MatchGames, AsManyBatsFlyAsAreStillToBeHit) {
    constexpr std::int32_t kWatchPost = 1026, kBats = 4, kHits = 6;
    StartMatch({.tasks = {120}, .startSeconds = 0, .villagersAct = false});
    Open(kWatchPost, "ArrowShotGameUI");
    const std::string sky = "ArrowShotGameUI/BG/Sky/m_tfBatNode", words = "ArrowShotGameUI/BG/Progress/m_textProgress";
    for (int hit = 1; hit <= kHits; ++hit) {
        while (!test::FreeBat()) Run(0.05);
        // No time runs between this call and the one in the loop above, so it finds the same bat
        // and not null.
        test::Click(test::ScreenPoint(*test::FreeBat()));
        Run(1.5);  // it falls, and comes back or not
        if (hit == kHits) break;
        EXPECT_EQ(test::TextOf(words), "Bats hit: " + std::to_string(hit) + "/6");
        const auto bats = test::Shown(sky)->Children();
        // Four fly after hits 1 and 2, then three, two and one after hits 3, 4 and 5.
        EXPECT_EQ(std::ranges::count_if(bats, [](const auto& each) { return each->Active(); }), std::min(kBats, kHits - hit));
    }
    EXPECT_EQ(test::TextOf(words), "Well done! 6/6");
    Run(1);
    EXPECT_FALSE(test::Shown("ArrowShotGameUI"));
}

// On a slow network the last hit is not known to be the last.
TEST_F(MatchGames, EndWhenTheServerHasCountedAllBats) {
    constexpr std::int32_t kWatchPost = 1026, kHits = 6;
    StartMatch({.tasks = {120}, .startSeconds = 0, .villagersAct = false});
    Open(kWatchPost, "ArrowShotGameUI");
    // No bat is shot in this test: the notice alone, with the task finished at six, has to end the
    // game.
    CSTaskNotify counted{.TaskNum = 1};
    counted.TaskList[0] = {.TaskID = 120, .State = TASK_STATE_FINISH, .Progress = kHits};
    server::Match::Tell(self(), counted);
    Run(2.5);
    EXPECT_FALSE(test::Shown("ArrowShotGameUI"));
}

// A second tap on "Use" on a slow network.
TEST_F(MatchGames, OpenOnceForTwoTaps) {
    constexpr std::int32_t kShelf = 1015;
    StartMatch({.tasks = {112}, .startSeconds = 0, .villagersAct = false});
    // The first tap; Open sends the second.
    battle()->TaskSys().StartMiniGameReq(kShelf);
    Open(kShelf, "TakeBookGameUI");
    const auto books = test::Shown("TakeBookGameUI/BG/m_tfBookNode")->Children();
    EXPECT_EQ(std::ranges::count_if(books, [](const auto& book) { return book->Find("tfEffect")->ChildCount() > 0; }), 1);
}

// A wolf's list in a running sabotage is the longest there is.
TEST_F(MatchGames, LeaveTheJoystickAndTheNameFree) {
    StartMatch({.wolves = {me->uin}, .tasks = {107, 117, 118, 119, 120, 121}, .startSeconds = 0, .villagersAct = false});
    match->tasks.StartRepair(204, 0);
    Run(0.5);
    const std::string list = "BattleMainUI/m_tfTask/BattleTaskUI/m_rectDetailsNode";
    const auto details = test::Shown(list), stick = test::Shown("BattleMainUI/m_rectTouch/TouchMove/TouchBG");
    ASSERT_TRUE(details && stick);
    // With y growing upwards, the list's lower edge must stay above the stick's upper edge. The
    // list may be shrunk to fit, so its height counts times its scale.
    EXPECT_GT(test::ScreenPoint(*details).y - details->Height() * details->LocalScale().y / 2, test::ScreenPoint(*stick).y + stick->Height() / 2);
    EXPECT_GT(details->LocalScale().y, 0.7f) << "it can still be read";
    constexpr float kHalfALongName = 74;
    engine::Vec3 corners[4], screen[4];
    details->WorldCorners(corners);
    test::Shown("BattleMainUI")->WorldCorners(screen);
    // Corners 0 and 2 lie opposite each other, so their mean is the middle of the screen, around
    // which the name needs its room.
    EXPECT_LT(corners[2].x, (screen[0].x + screen[2].x) / 2 - kHalfALongName);
}

}  // namespace
