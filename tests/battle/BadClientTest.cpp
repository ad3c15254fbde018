// A client that lies harms nobody but itself.
#include <limits>

#include "battle/BattleClient.h"
#include "battle/InMatch.h"
#include "protocol/Chat.h"
#include "protocol/RoomLogin.h"

using namespace net;

namespace {

// NaN is unequal to everything, itself included, and each comparison by size with it is false.
// Checks have to be worded with that in mind.
constexpr float kNoNumber = std::numeric_limits<float>::quiet_NaN();

struct BadClientTest : test::InMatch {
    // One lie: its name for the failure message, the sending, and the question whether it did
    // harm. The question is asked before and after sending, so it has to look at the live state
    // and not at a copy.
    struct Case {
        const char* what;
        std::function<void()> send;
        std::function<bool()> harms;
    };
    void Try(const std::vector<Case>& cases) {
        for (const Case& attempt : cases) {
            // If the harm were there beforehand, the case would prove nothing. The assertion
            // leaves Try but not the test, so the remaining cases of this list are skipped.
            ASSERT_FALSE(attempt.harms()) << attempt.what;
            attempt.send();
            // Time for the request to reach the server and be dealt with.
            Run(0.15);
            EXPECT_FALSE(attempt.harms()) << attempt.what;
        }
    }
    // The request is copied into the function, because it is sent later, when the argument is long
    // gone. This one takes the connection to the match, InLobby the one to the lobby.
    template <class Request> static std::function<void()> InMatch(Request request) {
        return [request] { BattleClient::Instance().SendCSMsg(request); };
    }
    template <class Request> static std::function<void()> InLobby(Request request) {
        return [request] { GameClient::Instance().SendCSMsg(request); };
    }
};

TEST_F(BadClientTest, DoesNothingFromAfarOrWithNonsense) {
    constexpr std::int32_t kBurrow = 1204, kFarBurrow = 1211, kCandles = 1001;
    StartMatch({.wolves = {me->uin, server::Villagers()[0].Uin}, .startSeconds = 100, .villagersAct = false});
    // Without a rest to wait for, a refused strike is refused for its distance or its target and
    // not for its timing.
    self().mayKillAt = 0;
    match->Place(self(), match->plan.Find(kBurrow)->at, {1, 0});
    match->Place(villager(1), match->plan.Find(kFarBurrow)->at, {1, 0});
    // Leaves a body behind for the case of the report out of sight, and a dead player for the vote
    // further down.
    match->kills.Kill(villager(0), villager(2));
    const engine::Vec2 before = self().at;
    // Both halves are negated on purpose. A position of NaN is not equal to the old one, and a
    // length of NaN is not below 2, so either counts as harm. Written as "length >= 2", a NaN
    // direction would slip through.
    const auto moved = [&] { return !(self().at == before) || !(Length(self().forward) < 2); };
    const auto hides = [this] { return self().burrow != 0; };
    const auto meets = [this] { return match->meeting.IsOn(); };
    CSMapSyncMoveDataReq lost{.ActorGID = self().gid}, turned = lost, other = lost;
    lost.MoveData.CurTrans.Pos = {kNoNumber, 0, 0};
    // The position stays the true one, so that the direction is the single thing wrong with this
    // request.
    turned.MoveData.CurTrans = {.Pos = {before.x, before.y, 0}, .Forward = {kNoNumber, 1}};
    other.ActorGID = villager(1).gid;
    const engine::Vec2 place = villager(1).at;
    // The task is copied along with its progress, since the cases compare against the state before
    // any of them was sent.
    const CSTaskEntry task = self().tasks.at(0);
    const std::int32_t progress = task.Progress;
    Try({{"a burrow far away", InMatch(CSWolfUsePipeReq{kFarBurrow}), hides},
         {"candles are no burrow", InMatch(CSWolfUsePipeReq{kCandles}), hides},
         {"nowhere", InMatch(lost), moved},
         {"no direction", InMatch(turned), moved},
         {"somebody else's legs", InMatch(other), [&] { return !(villager(1).at == place); }},
         {"a strike from afar", InMatch(CSWolfKillCivilianReq{villager(1).gid}), [this] { return villager(1).isDead; }},
         {"a strike at nobody", InMatch(CSWolfKillCivilianReq{77777}), [this] { return self().kills != 0; }},
         {"an unknown sabotage", InMatch(CSTriggleEventReq{.EventID = -1}), [this] { return match->sabotage.IsUrgent(); }},
         {"a task elsewhere", InMatch(CSTaskCompleteReq{.TaskID = task.TaskID, .NpcID = static_cast<std::uint32_t>(task.ActiveNpcID[0])}),
          [&] { return self().tasks.at(0).Progress != progress; }},
         {"a body out of sight", InMatch(CSBattleMeetingReq{CS_BATTLE_MEETING_TYPE_NORMAL, match->kills.Bodies()[0].gid}), meets},
         {"the bell from afar", InMatch(CSBattleMeetingReq{.Type = CS_BATTLE_MEETING_TYPE_URGENT}), meets},
         {"a vote without a meeting", InMatch(CSBattleVoteReq{.BallotUin = villager(1).Uin()}), [this] { return match->meeting.HasVoted(self()); }}});

    // An honest request this time: he stands at this burrow, so he gets in. The next case needs
    // him inside.
    BattleClient::Instance().SendCSMsg(CSWolfUsePipeReq{kBurrow});
    Run(0.1);
    ASSERT_EQ(self().burrow, kBurrow);
    Try({{"out where no way leads", InMatch(CSWolfUsePipeReq{kFarBurrow}), [this] { return self().burrow == 0; }}});

    match->meeting.Call(villager(1), nullptr);
    // Ends the talk at once, so that the vote opens without waiting for it.
    match->meeting.SetTimeLeft(0);
    Run(0.2);
    ASSERT_TRUE(match->meeting.IsVoting());
    const auto voted = [this] { return match->meeting.HasVoted(self()); };
    // Neither 4711 nor the dead villager can be voted for, and a refused ballot must not count as
    // cast.
    Try({{"a vote for a stranger", InMatch(CSBattleVoteReq{.BallotUin = 4711}), voted},
         {"a vote for the dead", InMatch(CSBattleVoteReq{.BallotUin = villager(2).Uin()}), voted}});
}

// Late steps come all at once, and nobody is held up by that. Seven-league boots lead back to where they were put on.
TEST_F(BadClientTest, WalksNoFasterThanItsLegs) {
    StartMatch();
    match->Place(self(), {0, 3}, {1, 0});
    // Standing still for four seconds builds up an allowance, as if the steps of that time were
    // merely late.
    Run(4);
    const auto step = [this](engine::Vec2 to) {
        CSMapSyncMoveDataReq request{.ActorGID = self().gid};
        request.MoveData.CurTrans.Pos = {to.x, to.y, 0};
        BattleClient::Instance().SendCSMsg(request);
        Run(0.05);
        // The server moves him to exactly the place asked for or refuses, so equality tells
        // whether the step was taken.
        return self().at == to;
    };
    // The steps are 3 and about 3.6 long, 6.6 together within 0.1 s. They pass on the time saved
    // up before.
    EXPECT_TRUE(step({0, 6}) && step({3, 8}));
    // From {3, 8} this is a leap of about 27.7, more than the allowance holds.
    EXPECT_FALSE(step({30, 14}));
    Run(0.1);
    EXPECT_EQ(ActorOf(self())->VyxPosition().x, 3) << "he sees it, too";
    // Forty steps of 1 in two seconds would be a speed of 20 and lead from x = 3 to -37. A refused
    // step adds nothing, since the next one starts from the server's position, so he must stay
    // above -25.
    for (int i = 0; i < 40; ++i) step(self().at + engine::Vec2{-1, 0});
    EXPECT_GT(self().at.x, -25);
}

TEST_F(BadClientTest, GetsIntoNobodysRoomAndFetchesNobody) {
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    server::Player& bea = *server.world.SignIn("bea", "hush");
    server::GiveRole(bea, "Bea", 2);
    const std::uint64_t hers = rooms.Open(server::PublicCard(bea), MatchTypeMatch).RoomID;
    const auto isTogether = [&] { return rooms.Of(me->uin) && rooms.Of(me->uin)->Has(bea.uin); };
    Try({{"never invited", InLobby(CSHandleInviteReq{.InviteUin = bea.uin, .Result = 1}), isTogether},
         {"never asked to come", InLobby(CSAdmitApplyJoinRoomReq{.ApplyUin = bea.uin, .IsAdmit = 1}), isTogether},
         {"no such kind of match", InLobby(CSStartMatchReq{.MatchType = 77}), [&] { return rooms.Of(me->uin) != nullptr; }}});
    // The lies must not have pulled her out of her own room either.
    EXPECT_TRUE(rooms.Find(hers)->Has(bea.uin));

    constexpr std::int32_t kHuge = std::numeric_limits<std::int32_t>::max();
    // InLobby merely builds the function; the last pair of brackets sends the request.
    InLobby(CSCreateRoomReq{.MatchType = MatchTypeCustom, .UserParam = {.MapID = 99, .WolfCnt = -5, .MeetingTalkTime = kHuge, .WolfKillCD = -1}})();
    Run(0.2);
    const CustomRoomUserParam& settings = rooms.Of(me->uin)->UserParam;
    // The room is opened all the same, with each bad value replaced: map 99 becomes 1, -5 wolves
    // become 1, the endless talk 120, and the negative rest between kills 10.
    EXPECT_EQ(settings.MapID, 1);
    EXPECT_EQ(settings.WolfCnt, 1);
    EXPECT_EQ(settings.MeetingTalkTime, 120);
    EXPECT_EQ(settings.WolfKillCD, 10);
    Try({{"a match against nobody", InLobby(CSStartCustomRoomReq{}), [&] { return rooms.MatchOf(me->uin) != 0; }}});
}

// Claims to be somebody else at the match server, who is not asked for a password there.
class Stranger : public GameClientBase {
public:
    static engine::Own<Stranger> Create() { return GameClientBase::Create<Stranger>(); }
    CSLoginRoomReq claim;
    std::int32_t refusal = 0;

protected:
    // Lets the claim go out whatever state the client believes it is in.
    bool IsStatusCanSendMsg(std::int32_t) override { return true; }
    void SetHeatbeatParam() override { m_heartBeatDurTime = 5; }
    void OnConnectFailed(std::int32_t, bool) override {}
    void OnShowReconnectConfirm(std::int32_t) override {}
    void OnConnected(bool) override { SendCSMsg(claim, {this, &Stranger::OnAnswer}); }

private:
    // Create in the base class builds the object through the private constructor.
    friend class GameClientBase;
    Stranger() = default;
    // Zero means no answer yet and -1 an answer without a message. The test asks for more than
    // zero, so a lost answer does not pass for a refusal.
    void OnAnswer(CSMsgResult, std::shared_ptr<const CSLoginRoomRes> msg) { refusal = msg ? msg->Result.Ret : -1; }
};

TEST_F(BadClientTest, CannotPlayForSomebodyElse) {
    StartMatch();
    // Kept to compare with later: the true player's connection must not be replaced by the
    // stranger's.
    const auto connection = me->match.lock();
    server::Player& visitor = *server.world.SignIn("visitor", "hush");
    visitor.address = std::exchange(me->address, "192.0.2.1");  // the one is not in the match, the other one elsewhere
    // First the visitor's own number, which comes from the right address but has no place in the
    // match, then the player's number, which has a place but is expected from another address.
    for (const std::uint32_t uin : {visitor.uin, me->uin}) {
        const engine::Own<Stranger> stranger = Stranger::Create();
        stranger->SetEncryptKey("practice");
        stranger->claim = {.UinInfo = {uin}, .RoomID = static_cast<std::int32_t>(match->id)};
        stranger->Connect("127.0.0.1", server.MatchPort(), false);
        // Waits up to 40 * 0.05 = 2 s. The stranger is updated by hand after each run, and the
        // loop ends early once there is an answer.
        for (int i = 0; i < 40 && !stranger->refusal; ++i) {
            Run(0.05);
            stranger->OnUpdate();
        }
        EXPECT_GT(stranger->refusal, 0);
        EXPECT_EQ(me->match.lock(), connection);
    }
}

}  // namespace
