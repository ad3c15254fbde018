/*
 * Sends the requests of MatchNetMgr to the practice server and checks the state that MatchSys and
 * BattleSys have after the answers. A test makes a request, runs frames until the server and its
 * villagers have reacted, and then looks. The fixture records match events in the order in which
 * they arrive and keeps the last question shown, so that a test can answer it without a window.
 */
#include "match/MatchNetMgr.h"

#include "battle/BattleSys.h"
#include "events/ICommUI.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "match/InLobby.h"
#include "server/Rooms.h"
#include "server/Villagers.h"
#include "ui/ConfirmParam.h"

namespace {

using namespace net;

struct MatchNetMgrTest : test::InLobby {
    MatchNetMgr& requests = MatchNetMgr::Instance();
    MatchSys& match = MatchSys::Instance();
    std::vector<std::string> told;

    MatchNetMgrTest() {
        GameEvent::AddListener(IMatchUI_Event::RefreshMatchStatus, {this, &MatchNetMgrTest::OnMatching});
        GameEvent::AddListener(IMatchLogic_Event::OnRoomInfoChangeByDirty, {this, &MatchNetMgrTest::OnRoomComes});
        GameEvent::AddListener(ICommUI_Event::ShowConfirmUI, {this, &MatchNetMgrTest::OnQuestion});
    }
    void OnMatching(bool on) { told.push_back(on ? "matching" : "not matching"); }
    // Compares the message with the room MatchSys holds at this moment. "other room" therefore
    // means that the event comes before MatchSys has taken the message over.
    void OnRoomComes(std::shared_ptr<const CSNotifyRoomDirtyData> next) { told.push_back(match.GetCurRoomId() == next->RoomID ? "room" : "other room"); }
    std::shared_ptr<ConfirmParam> question;
    // Keeps the latest question. Its callbacks can be called as long as the fixture holds it.
    void OnQuestion(std::shared_ptr<ConfirmParam> param) { question = param; }
    std::vector<std::string> Take() { return std::exchange(told, {}); }
};
using Lines = std::vector<std::string>;

TEST_F(MatchNetMgrTest, SearchesAMatchAndCancels) {
    requests.ReqStartMatch(MatchTypeMatch);
    Run(0.1);
    EXPECT_TRUE(match.IsMatching() && match.IsNormalRoom());
    EXPECT_EQ(Take(), (Lines{"matching", "other room"}));

    requests.ReqCancelMatch();
    Run(0.1);
    EXPECT_FALSE(match.IsInRoom());
    EXPECT_EQ(Take(), (Lines{"not matching", "other room"}));

    // Too soon after the cancelled search: the request is held back for 3 seconds and a tip says
    // so.
    requests.ReqStartMatch(MatchTypeMatch);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_CLICK_CD, 3));
    EXPECT_FALSE(match.IsMatching());
    Run(3);
    // The search has run for 5.5 seconds when no battle is expected yet, and for 7.5 seconds when
    // one is. The clock starts only with StartTimer and counts whole seconds, so 2.5 seconds show
    // as 2.
    requests.ReqStartMatch(MatchTypeRank);
    Run(3);
    EXPECT_TRUE(match.IsMatching() && match.IsMasterRankingRoom());
    match.StartTimer();
    Run(2.5);
    EXPECT_EQ(match.MasterRankingTime(), 2);
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());

    Run(2);  // found
    ASSERT_TRUE(BattleSys::Instance().CurrBattleRoom());
    EXPECT_TRUE(match.IsInBattle());
    EXPECT_EQ(match.MasterRankingTime(), 0);
}

TEST_F(MatchNetMgrTest, FillsACustomRoomAndStartsIt) {
    requests.ReqCreateRoom(MatchTypeCustom, {.MapID = 1, .WolfCnt = 2});
    Run(0.1);
    ASSERT_TRUE(match.IsCustomRoom() && match.IsHost());
    EXPECT_EQ(match.Players().size(), 1u);
    // Time for the villagers to come in one after another. Eight of them join the host, which
    // makes nine players.
    Run(14);
    EXPECT_EQ(match.Players().size(), 9u);

    // Three requests go out without a frame between them, and one short run has to settle them
    // all.
    requests.ExchangeRoomPosReq(9);
    requests.SetRoomUserParamReq({.MapID = 1, .WolfCnt = 3});
    // Read before the kick, since the first of the others is somebody else afterwards.
    const std::uint32_t other = match.GetOtherPlayers()[0].PlayerBaseData.Uin;
    requests.ReqKickRoomPlayer(other);
    Run(0.1);
    EXPECT_EQ(match.GetSelfEntry()->Pos, 9);
    EXPECT_EQ(match.RoomDirtyData().UserParam.WolfCnt, 3);
    EXPECT_FALSE(match.IsInMyRoom(other));

    Run(5);
    EXPECT_FALSE(match.IsInMyRoom(other)) << "he stays away";

    requests.ReqStartCustomRoom();
    Run(0.1);
    ASSERT_TRUE(BattleSys::Instance().CurrBattleRoom());
    EXPECT_TRUE(match.IsInBattle());

    requests.RequestGiveupBattleRoom();
    Run(4);  // until the tips are gone
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
    // A join that fails shows its tip and must not cost the player the room he is in.
    requests.JoinRoomByRoomNoReq(1);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20900820));
    EXPECT_TRUE(match.IsCustomRoom()) << "whoever leaves a match keeps his room";
    requests.ReqStartCustomRoom();
    Run(0.1);
    EXPECT_TRUE(BattleSys::Instance().CurrBattleRoom()) << "and villagers alone do not keep it busy";
}

TEST_F(MatchNetMgrTest, AVillagerAsHostStarts) {
    requests.ReqCreateRoom(MatchTypeCustom, {.MapID = 1, .WolfCnt = 1});
    Run(14);
    // From here on the client sends nothing more. The start within 3 seconds is the new host's
    // doing.
    requests.ReqTransferRoomHost(match.GetOtherPlayers()[0].PlayerBaseData.Uin);
    Run(3);
    EXPECT_TRUE(BattleSys::Instance().CurrBattleRoom());
}

TEST_F(MatchNetMgrTest, InvitesIntoAPartyWhichSearchesTogether) {
    const CSRoleBaseShowData& friendly = server::Villagers()[3];
    requests.ReqInvite(friendly.Uin, InviteTypeFriend);
    // The villager needs some seconds to accept. He then counts as ready without a further step,
    // so the party can search at once.
    Run(4);
    ASSERT_TRUE(match.IsInMyRoom(friendly.Uin));
    EXPECT_TRUE(match.IsNormalRoom() && match.IsHost());
    EXPECT_EQ(match.GetOtherPlayers()[0].Ready, 1);
    requests.ReqStartMatch(MatchTypeMatch);
    Run(7);
    EXPECT_TRUE(BattleSys::Instance().CurrBattleRoom());

    // The others' questions.
    match.ClearData();
    me->Send(CSNotifyRoomInvite{.InvitePlayerData = friendly});
    me->Send(CSNotifyApplyJoinRoom{.ApplyPlayerData = server::Villagers()[4]});
    me->Send(CSNotifyRefuseInvite{.RefuseRoleName = "Bea", .RefuseReason = "Not now, thanks"});
    Run(0.1);
    // The invitation and the request to join share one list. The refusal is no entry there and
    // shows up as a tip.
    EXPECT_EQ(match.GetAllInviteDatas().Count(), 2);
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_TEAM_REFUSE_REASON, "Bea", "Not now, thanks"));
}

TEST_F(MatchNetMgrTest, OffersTheWayBackIntoARunningMatch) {
    const CSNotifyReconnectBattleRoom running{.RoomInfo = {.SvrAddr = {1, "127.0.0.1", server.MatchPort()}, .RoomID = 77, .MapID = 1}};
    me->Send(running);
    Run(0.1);
    ASSERT_TRUE(question);
    // Calls both answers of the same question one after the other: yes enters the battle at once,
    // and no gives it up again.
    question->m_confirmCallback();
    ASSERT_TRUE(BattleSys::Instance().CurrBattleRoom());
    question->m_cancelCallback();
    Run(0.1);
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
}

TEST_F(MatchNetMgrTest, CallsTheQuitterBackOnceAndOnlyAfterSuccess) {
    // While the server is silent the first request gets no answer, so its callback must not run,
    // not even when the answer to the second one arrives.
    server.switches.silent = true;
    requests.QuitRoomReq({this, [this] { told.push_back("never"); }});
    Run(0.1);
    server.switches.silent = false;
    requests.QuitRoomReq({this, [this] { told.push_back("left"); }});
    Run(0.1);
    EXPECT_EQ(Take(), Lines{"left"});
}

}  // namespace
