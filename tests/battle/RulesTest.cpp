// The rules of a running match: meetings, chat, kills, burrows, sabotage.
#include "battle/ActorHelper.h"
#include "battle/BattleChatMgr.h"
#include "battle/BattleClient.h"
#include "battle/BattleConfig.h"
#include "battle/BattleMeetingSys.h"
#include "battle/EventNetMgr.h"
#include "battle/EventSys.h"
#include "battle/GameNpc.h"
#include "battle/InMatch.h"
#include "battle/KillMgr.h"
#include "battle/TargetActorChecker.h"
#include "battle/TransferMgr.h"
#include "events/IBattleUI.h"
#include "server/Villagers.h"

using namespace net;
using testing::ElementsAre;

namespace {

using Lines = std::vector<std::string>;

// Tests the rules of a match from both ends: the client's managers send requests, the server's
// match is moved directly, and Run() lets time pass so that messages arrive. The constructor notes
// window events by name in `told`, and Take() returns and clears them, so their order can be
// checked phase by phase. AsWolf() or AsVillager() must come first, since self(), villager() and
// battle() need a match.
struct RulesTest : test::InMatch {
    Lines told;
    RulesTest() {
        const auto listen = [this](const auto& event, std::string name) {
            // The handler takes whatever arguments an event brings and drops them, so one helper
            // serves events of different signatures.
            GameEvent::AddListener(event, {this, [this, name](auto...) { told.push_back(name); }});
        };
        listen(IBattleUI_Event::ShowMeetingEveUI, "splash");
        listen(IBattleUI_Event::ShowMeetingMainUI, "meeting");
        listen(IBattleUI_Event::StartVote, "vote");
        listen(IBattleUI_Event::EndVote, "votes closed");
        listen(IBattleUI_Event::ShowMeetingResultUI, "result");
        listen(IBattleUI_Event::VoteSuc, "voted");
        listen(IBattleUI_Event::ShowKillUI, "killed");
        listen(IBattleUI_Event::ShowBattleRedMask, "red");
        listen(IBattleUI_Event::CloseBattleRedMask, "clear");
    }
    Lines Take() { return std::exchange(told, {}); }
    void AsWolf() {
        StartMatch({.wolves = {me->uin, Villager(0)}, .startSeconds = 100, .villagersAct = false});
        // The wait is kept on both sides. The server's and the client's are both cleared, or one
        // of them would still hold back the first strike.
        self().mayKillAt = 0;
        battle()->KillMgr().SetCDLeftTime(0);
    }
    void AsVillager() { StartMatch({.wolves = {Villager(0), Villager(1)}, .startSeconds = 100, .villagersAct = false}); }
    static std::uint32_t Villager(std::size_t number) { return server::Villagers()[number].Uin; }
    // Side by side.
    void Meet(server::Avatar& avatar, engine::Vec2 at) {
        // The server moves him; the client learns of it in the tenth of a second that follows.
        match->Place(avatar, at, {1, 0});
        Run(0.1);
    }
    BattleMeetingSys& Meeting() { return battle()->MeetingSys(); }
    Lines Chat(std::int32_t type = CS_BATTLE_CHAT_TYPE_MEETING) {
        Lines lines;
        // No list yet and an empty list both come out as no lines.
        if (const auto* list = battle()->ChatMgr().GetBattleChatList(type))
            for (const auto& line : *list) lines.push_back(line->m_content);
        return lines;
    }
};

TEST_F(RulesTest, AMeetingGoesThroughItsPhases) {
    AsVillager();
    const std::uint32_t wolf = Villager(0), other = Villager(4);
    match->kills.Kill(villager(0), villager(3));
    Meet(self(), villager(3).at);
    // Reporting the body opens the meeting, which also clears the bodies away.
    Meeting().BattleMeetingReq(CS_BATTLE_MEETING_TYPE_NORMAL, match->kills.Bodies()[0].gid);
    Run(0.1);
    EXPECT_EQ(Take(), (Lines{"splash"}));
    EXPECT_TRUE(Meeting().IsMeetingBusy() && Meeting().IsSender(me->uin));
    EXPECT_EQ(Meeting().StstuDuringTime(), 45u);
    EXPECT_EQ(Chat().size(), 1u);
    EXPECT_TRUE(match->kills.Bodies().empty());

    Run(45);
    EXPECT_EQ(Take(), (Lines{"meeting", "vote"}));
    Meeting().BattleVoteReq(false, wolf);
    Meeting().BattleVoteReq(false, other);  // too late, though no answer has come yet
    EXPECT_EQ(Meeting().CurSelectTargetVote(), wolf);
    Run(0.1);
    EXPECT_EQ(Take(), (Lines{"voted"}));
    // These votes are cast on the server, so the client can know them only from what it is told.
    // With the player's own, the wolf has five; number 5 abstains.
    match->meeting.Vote(*match->Find(other), wolf);
    match->meeting.Vote(*match->Find(Villager(5)), 0);
    for (std::size_t i : {1u, 2u, 6u}) match->meeting.Vote(villager(i), wolf);
    Run(0.1);
    EXPECT_THAT(Meeting().GetPlayerVoteList(wolf), testing::UnorderedElementsAre(me->uin, other, Villager(1), Villager(2), Villager(6)));
    EXPECT_TRUE(Meeting().CurPlayerIsVotedDone() && !Meeting().CurPlayerIsGiveUpVote());
    EXPECT_THAT(Meeting().GetGiveUpList(), ElementsAre(Villager(5)));

    Run(30);
    EXPECT_TRUE(Meeting().IsGiveUpVote(Villager(7))) << "who is silent abstains";
    EXPECT_FALSE(Meeting().IsGiveUpVote(Villager(3))) << "the dead do not";
    EXPECT_FALSE(Meeting().IsMeetingBusy());
    Run(5.5);
    // How often the meeting's window is announced again does not matter here, only that the votes
    // close before the result.
    told.erase(std::remove(told.begin(), told.end(), "meeting"), told.end());
    EXPECT_EQ(Take(), (Lines{"votes closed", "result"}));
    EXPECT_TRUE(ActorOf(villager(0))->IsDead());
    Run(6);
    EXPECT_EQ(Meeting().CurMeetingStatu(), MeetingStatu::eNone);
    EXPECT_TRUE(Chat().empty() && Meeting().GetPlayerVoteList(wolf).empty());
}

TEST_F(RulesTest, ChatKeepsWhatWasSaidInItsPlace) {
    AsVillager();
    for (int i = 0; i < 33; ++i) battle()->ChatMgr().BattleChatReq(CS_BATTLE_CHAT_TYPE_PREPARE, std::to_string(i));
    battle()->ChatMgr().BattleChatReq(CS_BATTLE_CHAT_TYPE_MEETING, "");
    me->language = 0;  // Chinese: a ready-made phrase comes to him in his own words
    battle()->ChatMgr().BattleChatReq(CS_BATTLE_CHAT_TYPE_PREPARE, "Good luck!");
    Run(0.2);
    const Lines lines = Chat(CS_BATTLE_CHAT_TYPE_PREPARE);
    // With the phrase, 34 lines were said before the match and 31 are kept: "0", "1" and "2" have
    // dropped out, so "3" comes first and the phrase last.
    ASSERT_EQ(lines.size(), 31u);
    EXPECT_EQ(lines[0] + " " + lines[30], "3 祝你好运！");
    EXPECT_TRUE(battle()->ChatMgr().GetBattleChatList(CS_BATTLE_CHAT_TYPE_PREPARE)->front()->m_isSelf);
    // The empty line sent to the meeting was not kept; there is not even a list for it.
    EXPECT_FALSE(battle()->ChatMgr().GetMeetingChatList());
}

TEST_F(RulesTest, AWolfStrikesWhoIsInReach) {
    AsWolf();
    KillMgr& kills = battle()->KillMgr();
    Meet(self(), {0, 3});
    Meet(villager(0), {0.5f, 3});  // the other wolf
    Meet(villager(1), {0, 4.1f});
    Run(0.6);
    // He stands half a unit away, well within reach, so it is his side that protects him.
    EXPECT_FALSE(kills.CanKillTarget(ActorOf(villager(0))));
    EXPECT_FALSE(kills.CanKillTarget(ActorOf(villager(1)))) << "too far";
    // The reach lies between 1 and 1.1: from (0, 3) a villager at (0, 4) can be struck, one at (0,
    // 4.1) cannot.
    Meet(villager(1), {0, 4});
    EXPECT_TRUE(kills.CanKillTarget(ActorOf(villager(1))));
    Run(0.6);
    // StartKill() is given no target, so the checker needs the moment before it to choose who is
    // near.
    kills.StartKill();
    Run(0.1);
    EXPECT_TRUE(ActorOf(villager(1))->IsDead());
    EXPECT_NEAR(kills.GetCDLeftTime(), 30, 1);
    EXPECT_EQ(battle()->GetCurPlayerInfo()->m_killCnt, 1);
    Meet(villager(2), {0, 3.5f});
    Run(0.6);
    kills.StartKill();
    Run(0.1);
    EXPECT_FALSE(ActorOf(villager(2))->IsDead()) << "it must wait";
    Run(0.6);
    // What can be reported is the victim's body, which is an NPC and no longer the player's actor.
    EXPECT_EQ(battle()->TargetActorChecker().GetReportActor()->GetActorType(), ActorType::eNpc);
}

// The button shines for whoever was in reach a moment ago.
TEST_F(RulesTest, AStrikeHitsWhoRunsPast) {
    AsWolf();
    Meet(self(), {0, 3});
    match->Place(villager(1), {0, 4}, {1, 0});
    // Waits up to a second until the client has chosen its target. He is then moved to a distance
    // of 2, out of reach, and the strike must still count.
    for (int i = 0; i < 20 && !battle()->TargetActorChecker().GetKillActor(); ++i) Run(0.05);
    match->Place(villager(1), {0, 5}, {1, 0});
    self().mayKillAt = server::Match::Time() + 1;  // the button counts whole seconds, and is lit
    Run(0.05);
    battle()->KillMgr().StartKill();
    Run(0.1);
    EXPECT_TRUE(villager(1).isDead);
}

TEST_F(RulesTest, AWolfPretendsToWorkByStandingThere) {
    AsWolf();
    // A copy, so that the progress at the start is still there to compare with.
    const CSTaskEntry task = self().tasks.at(0);
    match->Place(self(), match->plan.Find(task.ActiveNpcID[0])->at, {1, 0});
    // Four seconds at the place are too short for any progress; six are enough.
    Run(4);
    EXPECT_EQ(self().tasks.at(0).Progress, task.Progress);
    Run(2);
    EXPECT_GT(self().tasks.at(0).Progress, task.Progress);
}

TEST_F(RulesTest, TheVictimSeesWhoItWas) {
    AsVillager();
    match->kills.Kill(villager(0), self());
    Run(0.1);
    EXPECT_EQ(Take(), Lines{"killed"});
    EXPECT_TRUE(BattleContext::CtrlActor()->IsDead());
    EXPECT_EQ(BattleConfig::GetActorVision(BattleContext::CtrlActor()), BattleConfig::MaxVision);
}

TEST_F(RulesTest, BurrowsStopTheKillClock) {
    AsWolf();
    constexpr std::int32_t kBurrow = 1204;
    StandAt(kBurrow);
    KillMgr& kills = battle()->KillMgr();
    TransferMgr& burrows = battle()->TransferMgr();
    kills.SetCDLeftTime(8);
    burrows.ReqWolfUsePipeline(kBurrow);
    burrows.ReqWolfUsePipeline(kBurrow);  // too soon: not sent
    Run(0.1);
    EXPECT_EQ(self().burrow, kBurrow);
    EXPECT_TRUE(BattleContext::CtrlActor()->IsInPipeline());
    Run(20);
    burrows.ReqWolfUsePipeline(kBurrow);  // out
    Run(0.1);
    EXPECT_FALSE(BattleContext::CtrlActor()->IsInPipeline());
    // Set to 8 before going in, it still shows 8 after 20 s inside.
    EXPECT_EQ(kills.GetCDLeftTime(), 8);

    // A clock that was set inside goes on as it is.
    Run(1.1);
    burrows.ReqWolfUsePipeline(kBurrow);
    Run(0.1);
    // Set to 10 s while he is inside; about 4 s later some 6 are left, so this clock did not stand
    // still.
    match->kills.StartClock(2, 10);
    Run(4);
    burrows.ReqWolfUsePipeline(kBurrow);
    Run(0.1);
    EXPECT_NEAR(kills.GetCDLeftTime(), 6, 1);
}

TEST_F(RulesTest, BurrowsLeadToEachOther) {
    AsWolf();
    constexpr std::int32_t kBurrow = 1204, kOther = 1205, kThird = 1206;
    StandAt(kBurrow);
    TransferMgr& burrows = battle()->TransferMgr();
    burrows.ReqWolfUsePipeline(kBurrow);
    Run(1.1);
    // The three requests follow each other with no time between them. The way out must already
    // start from the second burrow, and the touch on the third must change nothing; the position
    // at the end proves both.
    burrows.ReqChangePipeline(kOther);
    burrows.ReqChangePipeline(kThird);  // a double touch: its arrow lies at the same place
    burrows.GoIntoPipeline();           // out
    Run(0.1);
    EXPECT_FALSE(BattleContext::CtrlActor()->IsInPipeline());
    EXPECT_NEAR(BattleContext::CtrlActor()->VyxPosition().x, match->plan.Find(kOther)->at.x, 0.01f);
}

TEST_F(RulesTest, CandlesDimTheSightOfVillagersOnly) {
    AsVillager();
    constexpr std::int32_t kCandles = 401;
    const engine::Ref<GameActor> villager = BattleContext::CtrlActor(), wolf = ActorOf(this->villager(0));
    EXPECT_EQ(BattleConfig::GetActorVision(villager), 5);
    // Looked up while the candles burn and held on to, so that it can be asked afterwards whether
    // it was switched off.
    const auto lamps = engine::Node::FindInScenes("Candle");
    ASSERT_TRUE(lamps && match->sabotage.Start(this->villager(0), kCandles));
    Run(1);
    // Sight glides from 5 to 2 in about two seconds, so half way it is near 3.5. After 2.5 s it
    // has arrived.
    EXPECT_NEAR(BattleConfig::GetActorVision(villager), 3.5f, 0.2f) << "on its way";
    Run(1.5);
    EXPECT_FLOAT_EQ(BattleConfig::GetActorVision(villager), 2);
    EXPECT_FALSE(lamps->Active());
    EXPECT_TRUE(battle()->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_CANDLE));

    match->sabotage.Repaired();
    Run(2.5);
    EXPECT_FLOAT_EQ(BattleConfig::GetActorVision(villager), 5);
    EXPECT_TRUE(battle()->EventSys().HaveUrgentEventInCD());
    // The pause after a repair is over by now, 32.5 s after it.
    Run(30);
    EXPECT_FALSE(battle()->EventSys().HaveUrgentEventInCD());
}

TEST_F(RulesTest, SabotageWaitsItsTurn) {
    AsWolf();
    constexpr std::int32_t kGas = 403, kBall = 402, kDoors = 301, kOtherDoors = 302;
    EventSys& events = battle()->EventSys();
    EXPECT_TRUE(events.CheckCanOperate(kGas, false) && events.CheckCanOperate(kDoors, false));
    EventNetMgr::Instance().TriggleEventReq(kDoors);
    Run(0.1);
    // Closing one pair of doors blocks that pair and the urgent events for a while, but not the
    // other doors. Eleven seconds later the gas can be started.
    EXPECT_FALSE(events.CheckCanOperate(kDoors, false));
    EXPECT_TRUE(events.CheckCanOperate(kOtherDoors, false));
    EXPECT_FALSE(events.CheckCanOperate(kGas, false)) << "doors have just been closed";
    Run(11);
    EventNetMgr::Instance().TriggleEventReq(kGas);
    Run(0.1);
    EXPECT_EQ(events.GetUrgentEventEndTime(kGas), TimeUtil::GetServerSeconds() + 60);
    // While the gas is on, doors cannot be closed; the repair frees them at once.
    EXPECT_FALSE(events.CheckCanOperate(kOtherDoors, false));
    EXPECT_EQ(Take(), Lines{}) << "wolves see no red";
    match->sabotage.Repaired();
    Run(0.1);
    // Urgent events share their pause: repairing the gas makes the ball wait just as long.
    EXPECT_EQ(events.GetCDEndTime(kBall), events.GetCDEndTime(kGas));
    EXPECT_FALSE(events.CheckCanOperate(kBall, false));
    EXPECT_TRUE(events.CheckCanOperate(kOtherDoors, false));
}

TEST_F(RulesTest, TheGhostOfAWolfStillBreaksThings) {
    constexpr std::int32_t kGas = 403;
    AsWolf();
    // He dies on the server, and the request then goes out from the client, so both must accept it
    // from a ghost.
    match->kills.Die(self());
    EventNetMgr::Instance().TriggleEventReq(kGas);
    Run(0.1);
    EXPECT_TRUE(match->sabotage.IsUrgent());
}

TEST_F(RulesTest, GasIsRedUntilItIsOver) {
    AsVillager();
    constexpr std::int32_t kGas = 403, kSecretRoom = 404;
    ASSERT_TRUE(match->sabotage.Start(villager(0), kGas));
    Run(0.1);
    match->sabotage.Repaired();
    // Long enough for the pause after the repair to pass, so that the next urgent event can start.
    // The red screen must have come and gone just once.
    Run(31);
    EXPECT_EQ(Take(), (Lines{"red", "clear"}));
    ASSERT_TRUE(match->sabotage.Start(villager(0), kSecretRoom));
    // This time nobody repairs anything, and the match ends. The red must clear then too, not only
    // after a repair.
    Run(61);
    EXPECT_EQ(match->phase, CS_ROOM_STATUS_FINISH) << "nobody repaired it";
    EXPECT_EQ(Take(), (Lines{"red", "clear"}));
}

}  // namespace
