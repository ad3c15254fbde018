/*
 * Checks the rules by which MatchSys keeps the room, the invitations and the waiting times.
 * Messages are built by hand and passed straight to its methods, so a test decides what comes and
 * when. Time still passes through Run, which lets invitations expire and waits end. The fixture
 * notes the events of rooms and invitations as short lines, and Take hands them over and starts a
 * new record.
 */
#include "match/MatchSys.h"

#include "core/TimeUtil.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "match/InLobby.h"
#include "social/ContactsData.h"

namespace {

using namespace net;

// The state rules, fed without a server's help.
struct MatchSysTest : test::InLobby {
    MatchSys& match = MatchSys::Instance();
    std::vector<std::string> told;
    // The base constructor has finished the login by now, so me is set.
    const std::uint32_t self = me->uin;

    MatchSysTest() {
        GameEvent::AddListener(IMatchLogic_Event::OnRoomInfoChange, {this, &MatchSysTest::OnRoom});
        GameEvent::AddListener(IMatchLogic_Event::OnInviteInfoChange, {this, &MatchSysTest::OnInvites});
        GameEvent::AddListener(IMatchUI_Event::ShowInviteUI, {this, &MatchSysTest::OnShow});
        GameEvent::AddListener(IMatchUI_Event::CloseInviteUI, {this, &MatchSysTest::OnClose});
    }
    // Writes the last room before the current one. "room 8>0" means that room 8 has been left and
    // no other has followed.
    void OnRoom() { told.push_back("room " + std::to_string(match.LastRoomId()) + ">" + std::to_string(match.GetCurRoomId())); }
    void OnInvites() { told.push_back("invites " + std::to_string(match.GetAllInviteDatas().Count())); }
    void OnShow() { told.push_back("show"); }
    void OnClose() { told.push_back("close"); }
    std::vector<std::string> Take() { return std::exchange(told, {}); }

    // The first player of the list becomes the host, so the list must not be empty. The flag of a
    // pair says whether that player is ready.
    static CSNotifyRoomDirtyData Room(std::uint64_t id, std::int32_t type, std::vector<std::pair<std::uint32_t, bool>> players, std::int32_t status = 0) {
        CSNotifyRoomDirtyData room{.RoomID = id, .RoomStatus = status, .HostUin = players[0].first, .MatchType = type};
        for (auto [uin, ready] : players) {
            CSRoomPlayerEntry& entry = room.PlayerList[static_cast<std::size_t>(room.PlayerCount++)];
            entry.PlayerBaseData = {.Uin = uin, .RoleName = "P" + std::to_string(uin)};
            entry.Ready = ready;
        }
        return room;
    }
    static CSNotifyRoomInvite Invitation(std::uint32_t uin) { return {.MatchType = 1, .InviteType = 1, .InvitePlayerData = {.Uin = uin}, .RoomPlayerCnt = 2}; }
};
using Lines = std::vector<std::string>;

TEST_F(MatchSysTest, KnowsTheRoomFromItsLastNotification) {
    match.UpdateRoomDirtyData(Room(7, MatchTypeCustom, {{self, true}, {5, false}}));
    EXPECT_TRUE(match.IsInRoom() && match.IsCustomRoom() && match.IsHost() && match.IsConfirm());
    EXPECT_TRUE(match.IsInMyRoom(5));
    EXPECT_EQ(match.GetCustomRoomName(), Text(ID_LABEL_CUSTOM_MATCH_ROOM_NAME, "P" + std::to_string(self)));
    ASSERT_EQ(match.GetOtherPlayers().size(), 1u);
    EXPECT_EQ(match.GetOtherPlayers()[0].PlayerBaseData.Uin, 5u);

    match.UpdateRoomDirtyData(Room(8, MatchTypeRank, {{5, false}}));
    EXPECT_FALSE(match.IsHost());
    EXPECT_TRUE(match.IsConfirm()) << "a room that does not list the player says nothing about that";
    // A player who is missing from the list gets an empty entry and no null. Null comes only when
    // there is no player data, as at the end of this test.
    EXPECT_EQ(match.GetSelfEntry()->PlayerBaseData.Uin, 0u);

    match.ClearData();
    EXPECT_FALSE(match.IsInRoom() || match.IsCustomRoom() || match.IsConfirm());
    EXPECT_TRUE(match.IsMasterRankingRoom()) << "still told of the last room";
    EXPECT_EQ(Take(), (Lines{"room 0>7", "room 7>8", "room 8>0"}));

    DataCenterSys::Instance().SetCurPlayerData(nullptr);
    EXPECT_FALSE(match.GetSelfEntry());
    EXPECT_TRUE(match.GetOtherPlayers().empty());
}

TEST_F(MatchSysTest, KeepsRoomAndInvitationsOverALostConnection) {
    const CSNotifyRoomDirtyData room = Room(7, MatchTypeMatch, {{self, true}, {5, false}});
    match.UpdateRoomDirtyData(room);
    match.AddInviteData(Invitation(6));
    // Drops the lines of the preparation, so that the comparison below covers the return alone.
    Take();
    // The room comes again after 2 seconds, which ends the wait: the 10 seconds that follow must
    // not clear it. The second wait gets no message and does give the room up.
    match.AwaitRoom();
    Run(2);
    match.UpdateRoomDirtyData(room);
    Run(10);
    // Equal numbers on both sides tell a listener that this is the same room as before.
    EXPECT_EQ(Take(), Lines{"room 7>7"}) << "its chat would be emptied";
    EXPECT_TRUE(match.IsAlreadyInvite(6));
    match.AwaitRoom();
    Run(10);
    EXPECT_FALSE(match.IsInRoom()) << "the server knows of none";
}

TEST_F(MatchSysTest, SaysWhatThePlayerMayDo) {
    ContactsData free, inRoom, searching;
    free.status = net::MATCH_PLAYER_STATUS_FREE;
    inRoom.status = searching.status = net::MATCH_PLAYER_STATUS_ROOM;
    searching.roomStatus = net::MATCH_ROOM_STATUS_MATCH;
    struct Case {
        std::int32_t type, status;
        bool normal, ranked, invite, follow;
    };
    // In state 1 a room can go on only with its own type of match, and in state 3 with both, but
    // neither state allows invitations. Following is out of the question from within a room.
    for (const Case& c : {Case{MatchTypeMatch, 0, true, true, true, false}, Case{MatchTypeMatch, 1, true, false, false, false},
                          Case{MatchTypeRank, 1, false, true, false, false}, Case{MatchTypeMatch, 3, true, true, false, false}}) {
        SCOPED_TRACE(std::to_string(c.type) + " " + std::to_string(c.status));
        match.UpdateRoomDirtyData(Room(7, c.type, {{self, true}}, c.status));
        EXPECT_EQ(match.CheckCanMatch(MatchTypeMatch, false), c.normal);
        EXPECT_EQ(match.CheckCanMatch(MatchTypeRank, false), c.ranked);
        EXPECT_EQ(match.CanInvite(free), c.invite);
        EXPECT_FALSE(match.CanInvite(inRoom));
        EXPECT_EQ(match.CanFollow(inRoom), c.follow);
    }
    match.ClearData();
    EXPECT_TRUE(match.CanFollow(inRoom));
    // Without a room of his own the player can follow a friend into a room, but not into one that
    // is searching.
    EXPECT_FALSE(match.CanFollow(searching));
}

TEST_F(MatchSysTest, KeepsOneInvitationAPlayerUntilItExpires) {
    match.AddInviteData(Invitation(5));
    match.AddInviteData(Invitation(5));
    match.AddJoinRoomData({.ApplyPlayerData = {.Uin = 6}});
    // The second invitation of player 5 shows the window again without adding an entry. The
    // request of player 6 does add one.
    EXPECT_EQ(Take(), (Lines{"invites 1", "show", "show", "invites 2", "show"}));
    EXPECT_EQ(match.GetAllInviteList()[1]->m_inviteItemType, InviteItemType::ApplyJoinRoom);
    match.RemoveInviteData(6);
    Run(59);
    EXPECT_TRUE(match.IsAlreadyInvite(5));
    // 59 + 1.2 seconds pass the limit of a minute. The first line below comes from the removal of
    // player 6, the other two from the expiry.
    Run(1.2);
    EXPECT_EQ(Take(), (Lines{"invites 1", "invites 0", "close"}));
    EXPECT_EQ(Tip(), Text(ID_LABEL_FRIEND_INVITE_OUTTIME));

    // The clock of a dropped invitation does not end the next one.
    match.AddInviteData(Invitation(5));
    // The two runs add up to 80 seconds. The new invitation is only 40 seconds old at the end, but
    // the clock of the old one would have struck after 20 of them.
    Run(40);
    match.RemoveDataAcceptInvite();
    match.AddInviteData(Invitation(5));
    Run(40);
    EXPECT_TRUE(match.IsAlreadyInvite(5));

    match.ClearData();
    match.UpdateRoomDirtyData(Room(7, MatchTypeMatch, {{self, true}}, MATCH_ROOM_STATUS_MATCH));
    match.AddInviteData(Invitation(5));
    EXPECT_FALSE(match.IsAlreadyInvite(5)) << "while a match is searched";
}

TEST_F(MatchSysTest, CountsTheTimesInWhichAPlayerIsLeftAlone) {
    match.AddIgnore(5, 1000);  // for 10 minutes
    // 1000 + 10 * 60 is 1600. The last second before it still counts and 1600 itself does not.
    EXPECT_TRUE(match.IsInIgnore(5, 1599));
    EXPECT_FALSE(match.IsInIgnore(5, 1600));
    EXPECT_FALSE(match.IsInIgnore(6, 1000));
    // AddInviteData is given no time, so this entry has to start at the server's present time to
    // take effect.
    match.AddIgnore(7, TimeUtil::GetServerSeconds());
    match.AddInviteData(Invitation(7));
    EXPECT_FALSE(match.IsAlreadyInvite(7));

    float left = 0;
    match.AddInviteJoinCdData(5, 500);  // for 10 seconds
    // The wait ends at 500 + 10 = 510, so 5 seconds are left at 505 and none at 510. Another
    // player's wait is not affected.
    EXPECT_TRUE(match.IsInInviteCd(left, 5, 505, true));
    EXPECT_EQ(left, 5);
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_CLICK_CD, 5));
    EXPECT_FALSE(match.IsInInviteCd(left, 5, 510, true));
    EXPECT_FALSE(match.IsInInviteCd(left, 6, 505, true));
}

TEST_F(MatchSysTest, WritesTheRoomIntoARecruitMessage) {
    // The third and the fourth argument stand before the first two in the text. A third argument
    // of 0 gives no text at all.
    EXPECT_EQ(MatchSys::GetTeamChatInfo(3, 4, 1234, 20510064), "[2|empty|1234|20510064|3|4]");
    EXPECT_EQ(MatchSys::GetTeamChatInfo(3, 4, 0, 20510064), "");
    EXPECT_EQ(MatchSys::GetMatchTypcMaxCnt(MatchTypeCustom), 10);
    // A type without a size of its own yields 0 and no error.
    EXPECT_EQ(MatchSys::GetMatchTypcMaxCnt(MatchTypeRank), 0);
}

}  // namespace
