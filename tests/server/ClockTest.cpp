// What time it is on the server, and what day for its players.
#include "Game.h"
#include "engine/Clock.h"
#include "server/Caller.h"
#include "server/PublicCard.h"
#include "server/match/Match.h"

namespace {

using server::World;

TEST(ClockTest, FollowsTheMachineBetweenMatchesOnly) {
    test::StartGame();
    World world;
    test::Caller ann(world, "ann");
    ann.LogIn();
    const auto wait = [&] {
        test::StepSeconds(1.1);
        world.Tick();
    };
    // Puts ann into an open match, during which the server's time must not jump.
    world.Of<server::Matches>().Open(world, world.Of<server::Rooms>().StartTestMatch(world, server::PublicCard(ann.player)));
    constexpr int kSlept = 8 * 3600;
    const std::uint32_t before = World::Now();
    // Sets the machine's clock 28,800 seconds ahead, as if it had slept for eight hours.
    engine::Clock::SetWallMilliseconds(engine::Clock::WallMilliseconds() + kSlept * 1000);
    // Empties the list, so that the notification found at the end was sent after the jump.
    ann.Heard();
    wait();
    // Although the wall clock is eight hours ahead, the server has counted only the second or so
    // that was stepped through.
    EXPECT_LT(World::Now(), before + 3);
    server::Matches::LeaveAll(ann.player);
    wait();
    // With the match left, the next tick takes over the machine's time, and ann is told of it.
    EXPECT_GE(World::Now(), before + kSlept);
    EXPECT_THAT(ann.Heard(), testing::Contains(testing::HasSubstr("CSNotifySvrTime SvrTime=" + std::to_string(World::Now()))));
}

TEST(ClockTest, DaysBeginWhereThePlayerLives) {
    setenv("TZ", "Asia/Tokyo", 1);
    // Tokyo is nine hours ahead of Greenwich, so its midnight falls at 15:00 there. The second
    // before belongs to the previous day, and 86,399 seconds later the same day is in its last
    // second.
    constexpr std::uint32_t kMidnight = 1'709'650'800;  // 5 March 2024, 15:00 in Greenwich
    EXPECT_EQ(World::DayOf(kMidnight - 1) + 1, World::DayOf(kMidnight));
    EXPECT_EQ(World::DayOf(kMidnight), World::DayOf(kMidnight + 86399));
}

}  // namespace
