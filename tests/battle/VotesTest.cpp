// How votes are counted, and what a room lets its players know.
#include "battle/BattleMeetingSys.h"
#include "battle/InMatch.h"
#include "tasks/TaskSys.h"

using namespace net;

namespace {

// Casts votes on the server and compares the result with what the client was told. Vote calls a
// meeting and drives it on by taking away its time, with a short run after each step so that
// messages arrive. It returns while the meeting may still be on, so a caller who votes again must
// first let it end. StartCustomRoom takes the place of StartMatch where a room's own settings
// matter.
struct VotesTest : test::InMatch {
    // Seats from 0; -1: a skipped vote. Returns what the players see.
    CSNotifyBattleMeeting Vote(const std::vector<std::pair<std::size_t, int>>& votes) {
        match->meeting.Call(self(), nullptr);
        match->meeting.SetTimeLeft(0);
        Run(0.3);
        // Votes go in after the first stage has run out and before the next one does. A suspect
        // below 0 is sent as player 0, which is a skipped vote.
        for (const auto& [voter, suspect] : votes)
            match->meeting.Vote(*match->avatars[voter], suspect < 0 ? 0 : match->avatars[static_cast<std::size_t>(suspect)]->Uin());
        match->meeting.SetTimeLeft(0);
        Run(0.3);
        match->meeting.SetTimeLeft(0);
        Run(0.3);
        return battle()->MeetingSys().BattleMeeting();
    }
    void StartCustomRoom(const CustomRoomUserParam& settings) {
        // The rules are put in place before the room starts its match, with the wolves named so
        // that chance does not deal the roles.
        server.world.Of<server::MatchRules>() = {.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false};
        server::Rooms& rooms = server.world.Of<server::Rooms>();
        server::Room& room = rooms.Open(server::PublicCard(*me), MatchTypeCustom, settings);
        for (std::size_t i = 0; i < 9; ++i) rooms.Join(server.world, room, server::Villagers()[i]);
        rooms.StartMatch(server.world, room);
        for (int i = 0; i < 100 && !IsOnMap(); ++i) Run(0.1);
        match = server::Matches::Of(*me);
        Run(0.5);
        // A failed ASSERT leaves only this method; the test that called it goes on.
        ASSERT_TRUE(match->IsRunning());
    }
};

TEST_F(VotesTest, OutIsWhoHasMoreThanAnybodyAndMoreThanTheSilent) {
    constexpr std::int32_t kOut = 0, kTie = 1, kMostSilent = 2;
    // A skipped vote counts as silent: in the third case seat 1 has five votes, four seats send
    // nothing and one skips, so five stand against five. The last case needs no majority, as four
    // votes beat three, two and one silent seat.
    struct {
        std::vector<std::pair<std::size_t, int>> votes;
        std::int32_t result;
        int out;
    } cases[] = {
        {{}, kMostSilent, -1},
        {{{0, 1}, {2, 1}, {3, 1}, {4, 1}}, kMostSilent, -1},                           // six are silent
        {{{0, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, -1}}, kTie, -1},                 // five of ten
        {{{0, 1}, {2, 1}, {3, 1}, {4, 2}, {5, 2}, {6, 2}, {7, 3}, {8, 3}}, kTie, -1},  // two have three, two are silent
        {{{0, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 2}, {6, 2}, {7, 2}, {8, 3}, {9, 3}}, kOut, 1},
    };
    StartMatch();
    for (const auto& [votes, result, out] : cases) {
        SCOPED_TRACE(votes.size());
        const CSNotifyBattleMeeting seen = Vote(votes);
        EXPECT_EQ(seen.VoteResult, result);
        EXPECT_EQ(seen.OutPlayer, out < 0 ? 0 : match->avatars[static_cast<std::size_t>(out)]->Uin());
        while (match->meeting.IsOn()) Run(1, 1.0 / 10);
    }
}

TEST_F(VotesTest, ARoomMayKeepSidesAndProgressSecret) {
    constexpr std::uint8_t kAtMeetings = 2;
    StartCustomRoom({.MapID = 1, .WolfCnt = 2, .OutPlayerShowSide = 0, .MeetingTalkTime = 10, .TaskProgressRefreshType = kAtMeetings});
    // A copy is enough for the task's id. State and place are read from the live entry on every
    // turn, because each step can change them.
    const CSTaskEntry task = self().tasks.at(0);
    while (self().tasks.at(0).State != TASK_STATE_FINISH) ASSERT_TRUE(match->tasks.Do(self(), task.TaskID, self().tasks.at(0).ActiveNpcID[0]));
    Run(0.2);
    // The task is finished on the server, but the client must not learn of it before a meeting.
    EXPECT_EQ(battle()->TaskSys().GetFinTaskNum(), 0);
    const CSNotifyBattleMeeting seen = Vote({{0, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}});
    EXPECT_EQ(seen.OutPlayer, match->avatars[1]->Uin());
    EXPECT_EQ(seen.OutPlayerSide, CS_PLAYER_SIDE_NONE);
    // Two wolves began and one player went out, so at least one wolf is left. 0 is what a room
    // that keeps sides secret tells.
    EXPECT_EQ(seen.LeftWolfCnt, 0);
    EXPECT_EQ(battle()->TaskSys().GetFinTaskNum(), 1);
}

}  // namespace
