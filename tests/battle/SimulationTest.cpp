// Matches of scripted players, as a player would meet them.
#include "server/match/Simulation.h"

#include "battle/InMatch.h"

using namespace net;

namespace {

// Checks whole matches by their totals over many runs, and two single rules by direct calls. The
// single matches have startSeconds 0, and their tests act on the server's match without letting
// time pass.
struct SimulationTest : test::InMatch {};

TEST_F(SimulationTest, LeavesTimeToPlayAndReasonsToVote) {
    constexpr int kMatches = 30;  // with fewer, chance alone decides who is voted out
    const auto sum = server::Simulation::Run(kMatches, 1);
    SCOPED_TRACE(sum.Report());
    // The middle entry is a median only if Run returns played in ascending order, as front() below
    // needs for firstKill. Of 30 entries it would take index 15, the upper of the two middle ones.
    const double median = sum.played[sum.played.size() / 2];
    EXPECT_TRUE(median > 200 && median < 540);
    EXPECT_GE(sum.firstKill.front(), 30);
    EXPECT_GT(sum.wonByWolves, 0);
    EXPECT_LT(sum.wonByWolves, kMatches);
    EXPECT_GE(sum.sabotages, 10);
    EXPECT_GT(sum.wolvesVotedOut, sum.chance) << "listening pays";
    // More than half must be repaired: of 10 sabotages, 6 repairs pass and 5 do not.
    EXPECT_GT(sum.repairs * 2, sum.sabotages);
    EXPECT_GT(sum.claims, 0);
    EXPECT_EQ(sum.untrue, 0);
}

TEST_F(SimulationTest, TakesTheLettersAsTheBoxIsOpened) {
    constexpr std::uint32_t kLetters = 102;
    constexpr std::int32_t kBox = 1024;
    StartMatch({.tasks = {kLetters}, .startSeconds = 0, .villagersAct = false});
    match->tasks.TakeLetters(self(), kBox);
    EXPECT_EQ(self().tasks.at(0).Progress, 1);
    // The box has given its letters, so it must not start the task a second time.
    EXPECT_FALSE(match->tasks.MayStart(self(), kBox));
}

TEST_F(SimulationTest, AMeetingEndsASabotage) {
    constexpr std::int32_t kGas = 403;
    StartMatch({.startSeconds = 0, .villagersAct = true});
    ASSERT_TRUE(match->sabotage.Start(villager(0), kGas));
    match->meeting.Call(self(), nullptr);
    EXPECT_FALSE(match->sabotage.IsUrgent());
    EXPECT_TRUE(match->tasks.RepairPlaces().empty());
}

}  // namespace
