// Friends who play together: who comes into a room, who leaves it, and whose it is.
#include "server/Rooms.h"

#include "Game.h"
#include "core/TextConfigMgr.h"
#include "protocol/Account.h"
#include "protocol/Chat.h"
#include "protocol/Friends.h"
#include "protocol/RoomLogin.h"
#include "server/Caller.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace {

using namespace net;
using testing::Contains, testing::HasSubstr;

// Drives server::Rooms with three logged-in players and follows who is in which room, who is host
// and who gets into a match. Requests go through the callers as in a real game, while the results
// are mostly read directly from the room, which RoomOf finds anew each time. Invite does both
// halves of an invitation, and Wait lets time pass so that villagers, searches and absences take
// effect. A player is made absent by taking his lobby connection away, and is back once he has one
// and logs in.
struct RoomsTest : testing::Test {
    server::World world;
    server::Rooms& rooms = world.Of<server::Rooms>();
    // A member and not a call in the constructor body: members are built in the order of their
    // declaration, so the game is started before ann, bob and cleo are made.
    struct Game {
        Game() { test::StartGame(); }
    } game;
    test::Caller ann{world, "Ann"}, bob{world, "Bob"}, cleo{world, "Cleo"};

    RoomsTest() {
        for (test::Caller* player : {&ann, &bob, &cleo}) player->LogIn();
    }
    // Null if the player is in no room. Tests that read fields through it rely on him being in
    // one.
    server::Room* RoomOf(const test::Caller& player) { return rooms.Of(player.player.uin); }
    // Ticks after each half second, so Wait(7) makes 14 ticks and the world sees the steps in
    // between instead of one big jump.
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= 0.5) {
            test::StepSeconds(0.5);
            world.Tick();
        }
    }
    void Invite(test::Caller& host, test::Caller& guest) {
        EXPECT_EQ(host.Try(CSInviteReq{.TargetUin = guest.player.uin, .InviteType = InviteTypeFriend}), 0);
        // A Result of 1 accepts; left out, it would be a no.
        EXPECT_EQ(guest.Try(CSHandleInviteReq{.InviteUin = host.player.uin, .Result = 1}), 0);
    }
    static std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }
};

TEST_F(RoomsTest, VillagersMakeRoomForFriends) {
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom, .UserParam = {.WolfCnt = 2}});
    Wait(15);
    // Villagers fill the room up to nine. Bob takes the tenth place; when cleo comes the number
    // stays at 10, so a villager has gone for her.
    EXPECT_EQ(RoomOf(ann)->PlayerCount, 9);
    for (test::Caller* guest : {&bob, &cleo}) {
        Invite(ann, *guest);
        EXPECT_EQ(RoomOf(*guest), RoomOf(ann));
        EXPECT_EQ(RoomOf(ann)->PlayerCount, 10);
    }
    // Only villagers do.
    for (CSRoomPlayerEntry& member : RoomOf(ann)->Members())
        if (server::FindVillager(member.PlayerBaseData.Uin)) member.PlayerBaseData.Uin -= 800'000;
    // The members who were villagers now have other numbers, 900003 for example becoming 100003,
    // and no longer count as such. All ten places are held by players, and nobody gives way.
    test::Caller dan(world, "Dan");
    EXPECT_EQ(Text(dan.Try(CSJoinRoomByRoomNoReq{.RoomNo = RoomOf(ann)->RoomNo})), "This place is taken");
}

TEST_F(RoomsTest, WhoLooksForPlayersFindsSome) {
    Invite(ann, bob);
    ann.Ask(CSChatSpeakReq{.ChatType = CS_CHAT_WORLD, .TextType = 2, .Text = "Who plays?"});
    Wait(11);
    // Ann, bob and two who answered the call.
    EXPECT_EQ(RoomOf(ann)->PlayerCount, 4);
}

TEST_F(RoomsTest, NobodyIsAPartyAlone) {
    Invite(ann, bob);
    bob.Ask(CSQuitRoomReq{});
    // With bob gone, ann is not left in a room of one: the room is dissolved and she is told so.
    EXPECT_FALSE(RoomOf(ann));
    EXPECT_THAT(ann.Heard().back(), HasSubstr("CSNotifyRoomDirtyData MatchType=1"));

    // Whose friend leaves during the search plays all the same, and has no party afterwards.
    Invite(ann, bob);
    bob.Ask(CSRoomPlayerReadyReq{.Ready = 1});
    EXPECT_EQ(ann.Try(CSStartMatchReq{.MatchType = MatchTypeMatch}), 0);
    ann.Ask(CSQuitRoomReq{});
    Wait(7);
    const std::uint32_t match = rooms.MatchOf(bob.player.uin);
    // 0 stands for no match. Bob is taken along although the host who began the search has left;
    // ann is not.
    EXPECT_NE(match, 0u);
    EXPECT_EQ(rooms.MatchOf(ann.player.uin), 0u);
    rooms.EndMatch(world, match);
    EXPECT_FALSE(RoomOf(bob));
}

TEST_F(RoomsTest, AGuestOfAVillagerCancelsTheSearchForGood) {
    constexpr double kHostWaits = 3;
    // Built directly through rooms, because here a villager is host and ann only the guest.
    rooms.Join(world, rooms.Open(server::Villagers()[0], MatchTypeMatch), server::PublicCard(ann.player));
    // The second round shows that a cancelled search leaves the room usable. She has to get ready
    // again each time, and until she does the host starts nothing, even after the same wait.
    for (int search = 0; search < 2; ++search) {
        ann.Ask(CSRoomPlayerReadyReq{.Ready = 1});
        Wait(kHostWaits);
        EXPECT_EQ(RoomOf(ann)->RoomStatus, MATCH_ROOM_STATUS_MATCH);
        EXPECT_EQ(ann.Try(CSCancelMatchReq{}), 0);
        Wait(kHostWaits);
        // Stops the test here if the room is gone, as the next line reads from it.
        ASSERT_TRUE(RoomOf(ann));
        EXPECT_EQ(RoomOf(ann)->RoomStatus, MATCH_ROOM_STATUS_INIT);
    }
}

TEST_F(RoomsTest, WhoIsRemovedHearsWhy) {
    Invite(ann, bob);
    ann.Ask(CSKickRoomPlayerReq{.TargetUin = bob.player.uin});
    EXPECT_THAT(bob.Heard(), Contains(HasSubstr("Ann has removed you from the party")));
    // The kick left ann alone and ended the party, so a new room is needed for the second try.
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom});
    Invite(ann, bob);
    // The text follows the language of the one who is removed, not that of the host.
    bob.player.language = 0;
    ann.Ask(CSKickRoomPlayerReq{.TargetUin = bob.player.uin});
    EXPECT_THAT(bob.Heard(), Contains(HasSubstr("Ann 将你移出了房间")));
}

TEST_F(RoomsTest, WhoIsRemovedStaysAwayUntilHeIsInvited) {
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom});
    // Keeps a copy of the number, so the same request can be sent before the kick, after it and
    // after leaving.
    const CSJoinRoomByRoomNoReq byNumber{.RoomNo = RoomOf(ann)->RoomNo};
    EXPECT_EQ(bob.Try(byNumber), 0);
    ann.Ask(CSKickRoomPlayerReq{.TargetUin = bob.player.uin});
    EXPECT_THAT(Text(bob.Try(byNumber)), HasSubstr("You need a new invitation"));
    EXPECT_FALSE(RoomOf(bob));
    Invite(ann, bob);
    EXPECT_EQ(RoomOf(bob), RoomOf(ann));
    // Leaving of his own accord does not shut him out; only a kick does, and the invitation has
    // lifted that.
    bob.Ask(CSQuitRoomReq{});
    EXPECT_EQ(bob.Try(byNumber), 0);
}

TEST_F(RoomsTest, TheBlockedNeitherInviteNorAskToJoin) {
    ann.Ask(CSAddBlackListReq{.Uin = bob.player.uin});
    EXPECT_THAT(Text(bob.Try(CSInviteReq{.TargetUin = ann.player.uin})), HasSubstr("cannot play right now"));
    EXPECT_THAT(Text(bob.Try(CSApplyJoinRoomReq{.TargetUin = ann.player.uin})), HasSubstr("cannot play right now"));
    // She is not even told of the attempts.
    EXPECT_TRUE(ann.Heard().empty());

    const std::uint32_t villager = server::Villagers()[0].Uin;
    ann.Ask(CSAddBlackListReq{.Uin = villager});
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom});
    Wait(15);
    EXPECT_EQ(RoomOf(ann)->PlayerCount, 9);
    // The others still fill the room up to nine, just without the one she has blocked.
    EXPECT_FALSE(RoomOf(ann)->Has(villager));
}

TEST_F(RoomsTest, AHostWhoStaysAwayHandsItOn) {
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom});
    Invite(ann, bob);
    // Takes the connection away and keeps it, so that the same one can be given back.
    const auto lobby = std::exchange(ann.player.lobby, {});
    Wait(20);
    ann.player.lobby = lobby;  // back in time
    ann.LogIn();
    // 20 + 15 = 35 seconds since she first left, yet she stays host: her return ends the absence,
    // and the times before and after it are not added up.
    Wait(15);
    EXPECT_EQ(RoomOf(bob)->HostUin, ann.player.uin);

    ann.player.lobby.reset();
    bob.player.lobby.reset();
    // As long as she needs to be away, but bob is away as well, and the host does not change to
    // somebody absent.
    Wait(35);
    EXPECT_EQ(RoomOf(bob)->HostUin, ann.player.uin) << "nobody is there to take it";
    bob.player.lobby = lobby;  // any will do
    bob.LogIn();
    Wait(31);
    EXPECT_EQ(RoomOf(bob)->HostUin, bob.player.uin);
    // The new host counts as ready, so the party does not wait for a sign from him.
    EXPECT_EQ(RoomOf(bob)->Member(bob.player.uin)->Ready, 1);
}

TEST_F(RoomsTest, WhoLeavesAMatchKeepsHisFriends) {
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom, .UserParam = {.WolfCnt = 1}});
    Invite(ann, bob);
    Wait(15);
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), 0);
    constexpr const char* kMatchOn = "Their match is still on";
    EXPECT_EQ(Text(cleo.Try(CSJoinRoomByRoomNoReq{.RoomNo = RoomOf(ann)->RoomNo})), kMatchOn);
    ann.Ask(CSGiveupBattleRoomReq{});
    // Giving up the match does not take her out of the room, where she remains host.
    ASSERT_EQ(RoomOf(ann), RoomOf(bob));
    EXPECT_EQ(RoomOf(ann)->HostUin, ann.player.uin);
    EXPECT_EQ(Text(ann.Try(CSStartCustomRoomReq{})), kMatchOn) << "he plays on";
    bob.Ask(CSGiveupBattleRoomReq{});
    // Ann and bob have both given up, so the match no longer holds up the room.
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), 0) << "only villagers were left in it";
}

TEST_F(RoomsTest, NobodyWaitsForWhoIsNotThere) {
    constexpr std::int32_t kNotReady = 20900819, kLeaveFirst = 20580017;
    const auto start = [&] { return ann.Try(CSStartMatchReq{.MatchType = MatchTypeMatch}); };
    Invite(ann, bob);
    Invite(ann, cleo);
    EXPECT_EQ(start(), kNotReady);
    // Each guest has to be ready; with ann alone willing, the start above was refused.
    for (test::Caller* guest : {&bob, &cleo}) guest->Ask(CSRoomPlayerReadyReq{.Ready = 1});
    EXPECT_EQ(start(), 0);
    Wait(7);
    EXPECT_EQ(start(), kLeaveFirst);
    rooms.EndMatch(world, rooms.MatchOf(ann.player.uin));

    // The others still look at the result. One gets ready again, one puts his phone away.
    EXPECT_EQ(start(), kNotReady);
    cleo.Ask(CSRoomPlayerReadyReq{.Ready = 1});
    bob.player.lobby.reset();
    // Bob no longer holds up the start once the room has noticed his absence. He keeps his place
    // in the party but is not taken into the match.
    Wait(2);
    EXPECT_EQ(start(), 0);
    Wait(7);
    const std::uint32_t match = rooms.MatchOf(ann.player.uin);
    EXPECT_EQ(rooms.MatchOf(cleo.player.uin), match);
    EXPECT_EQ(rooms.MatchOf(bob.player.uin), 0u) << "he would stand there motionless";
    EXPECT_EQ(RoomOf(bob), RoomOf(ann));

    // A villager who is host does not wait either.
    rooms.EndMatch(world, match);
    // Puts a villager in charge by hand. The match then begins without a start request from ann.
    RoomOf(ann)->HostUin = server::Villagers()[0].Uin;
    cleo.player.lobby.reset();
    Wait(10);
    EXPECT_NE(rooms.MatchOf(ann.player.uin), 0u);
}

TEST_F(RoomsTest, WhoIsNotThereIsNoPlayer) {
    constexpr std::int32_t kNotReady = 20900819;
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom, .UserParam = {.WolfCnt = 1}});
    // Marked as removed, the villagers stay away, so the count of four depends on the players
    // alone.
    for (const CSRoleBaseShowData& villager : server::Villagers()) RoomOf(ann)->kicked.push_back(villager.Uin);
    test::Caller dan(world, "Dan");
    dan.LogIn();
    for (test::Caller* guest : {&bob, &cleo, &dan}) {
        Invite(ann, *guest);
        guest->Ask(CSRoomPlayerReadyReq{.Ready = 1});
    }
    const auto lobby = std::exchange(dan.player.lobby, {});
    // Lets the members know the state of the room after dan has lost his connection.
    server::Rooms::Tell(world, *RoomOf(ann));
    Wait(16);
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), kNotReady) << "a wolf needs four";
    dan.player.lobby = lobby;
    dan.LogIn();
    // Four again: ann, bob, cleo and dan. He does not have to say once more that he is ready.
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), 0);
}

TEST_F(RoomsTest, ACustomRoomStartsWhenAllHaveReadTheResult) {
    constexpr std::int32_t kNotReady = 20900819;
    ann.Ask(CSCreateRoomReq{.MatchType = MatchTypeCustom, .UserParam = {.WolfCnt = 1}});
    Invite(ann, bob);
    Wait(15);
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), 0);
    // Bob enters the match itself, whose number is cast because RoomID is signed. Only then does
    // Matches::Of find a match for him.
    bob.Ask(CSLoginRoomReq{.UinInfo = {bob.player.uin}, .RoomID = static_cast<std::int32_t>(rooms.MatchOf(bob.player.uin))});
    server::Match* match = server::Matches::Of(bob.player);
    ASSERT_TRUE(match);
    match->Begin();
    // The match is over, but bob is still connected to it, and so the host must wait.
    match->End(CS_PLAYER_SIDE_WOLF, BATTLE_FIN_WOLF_EXCEED_CIVIL);
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), kNotReady);
    // Closing that connection is enough; he sends no ready request.
    bob.player.match.reset();
    EXPECT_EQ(ann.Try(CSStartCustomRoomReq{}), 0);
}

TEST_F(RoomsTest, ALateAnswerMovesNobody) {
    const std::int32_t expired = 20190018;
    const auto admit = [&](const test::Caller& applicant) { return ann.Try(CSAdmitApplyJoinRoomReq{.ApplyUin = applicant.player.uin, .IsAdmit = 1}); };
    // Leaves two requests to join open, and ann's invitation to bob comes on top. All three are
    // answered only after bob or cleo has gone elsewhere.
    for (test::Caller* applicant : {&bob, &cleo}) EXPECT_EQ(applicant->Try(CSApplyJoinRoomReq{.TargetUin = ann.player.uin}), 0);
    ann.Ask(CSInviteReq{.TargetUin = bob.player.uin});
    bob.Ask(CSStartMatchReq{.MatchType = MatchTypeMatch});
    Wait(7);
    const std::uint32_t match = rooms.MatchOf(bob.player.uin);
    ASSERT_NE(match, 0u);
    EXPECT_EQ(admit(bob), expired);
    EXPECT_NE(bob.Try(CSHandleInviteReq{.InviteUin = ann.player.uin, .Result = 1}), 0);
    // Neither late answer may pull him out of the match he is in.
    EXPECT_EQ(RoomOf(bob)->matchId, match);

    test::Caller dan(world, "Dan");
    Invite(dan, cleo);
    EXPECT_EQ(admit(cleo), expired);
    EXPECT_EQ(RoomOf(cleo), RoomOf(dan));
}

// Who comes home alone from a match hears from somebody whom he met there, now and then. Only friends write: the chat lists
// no other letters.
TEST_F(RoomsTest, AVillagerSpeaksFirstAndTakesANo) {
    // Plays one match and returns which of the two kinds of message reach ann in the eight seconds
    // after it. Both are gathered in one string, so an exact comparison also fails if a second
    // message comes.
    const auto heardAtHome = [&](double minutesLater) {
        test::StepSeconds(60 * minutesLater);
        ann.Ask(CSStartMatchReq{.MatchType = MatchTypeMatch});
        Wait(7);
        // Any connection will do to make her count as being in the match; the reset below brings
        // her home.
        ann.player.match = ann.player.lobby;
        Wait(4);
        rooms.EndMatch(world, rooms.MatchOf(ann.player.uin));
        // Drops what came during the match, so that only words spoken at home are counted.
        ann.Heard();
        ann.player.match.reset();
        Wait(8);
        std::string heard;
        for (const std::string& line : ann.Heard())
            for (const char* word : {"Shall we play again", "CSNotifyRoomInvite"})
                if (line.find(word) != line.npos) heard += word;
        return heard;
    };
    EXPECT_EQ(heardAtHome(6), "CSNotifyRoomInvite");
    // One minute plus 7 + 4 + 8 seconds of match and waiting is too soon for another message.
    EXPECT_EQ(heardAtHome(1), "");
    ann.Ask(CSFriendApplyReq{.ApplyUin = server::Villagers()[3].Uin});
    EXPECT_EQ(heardAtHome(10), "CSNotifyRoomInvite");
    EXPECT_EQ(heardAtHome(10), "Shall we play again");
    EXPECT_EQ(ann.Try(CSHandleInviteReq{.InviteUin = server::Villagers()[0].Uin}), 0);  // no
    // After her no, even twenty minutes bring nothing more.
    EXPECT_EQ(heardAtHome(20), "");
}

TEST_F(RoomsTest, WhoLogsOutSearchesNoMore) {
    EXPECT_EQ(ann.Try(CSStartMatchReq{.MatchType = MatchTypeMatch}), 0);
    ann.Ask(CSActLogoutReq{});
    // In the tests above seven seconds are enough for a search to find a match, so a 0 here means
    // that the logout ended it.
    Wait(7);
    EXPECT_EQ(rooms.MatchOf(ann.player.uin), 0u);
}

}  // namespace
