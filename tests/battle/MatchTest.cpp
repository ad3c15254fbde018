// The road through a whole match, against the practice server.
#include "NativeRecorder.h"
#include "battle/BattleMeetingSys.h"
#include "battle/InMatch.h"
#include "battle/RealTimeTalkMgr.h"
#include "battle/SceneSys.h"
#include "events/IBattleUI.h"
#include "platform/SDKCallback.h"
#include "ui/Tip_NetDisconn.h"

using namespace net;
using testing::Contains;

namespace {

using Lines = std::vector<std::string>;

// The windows a match asks for are written down in told, in the order of their events. The tests
// read from it what the player would have been shown.
struct MatchTest : test::InMatch {
    Lines told;
    MatchTest() {
        // The listeners are added in the constructor, because the main window is already announced
        // while StartMatch runs.
        GameEvent::AddListener(IBattleUI_Event::ShowBattleMainUI, {this, [this] { told.push_back("main window"); }});
        GameEvent::AddListener(IBattleUI_Event::ShowBattleResultUI,
                               {this, [this](auto result) { told.push_back("won by " + std::to_string(result->WinSide)); }});
        GameEvent::AddListener(IBattleUI_Event::OnCtrlActorDie, {this, [this] { told.push_back("dead"); }});
    }
    // Valid while there is a room; after LeaveRoom there is nothing left to refer to.
    static BattleRoom& Room() { return *BattleSys::Instance().CurrBattleRoom(); }
};

TEST_F(MatchTest, RunsFromTheLobbyToItsEnd) {
    // These rules leave villagersAct at its own default and name no wolves, so StartMatch puts in
    // the first two villagers.
    StartMatch({.startSeconds = 1});
    EXPECT_EQ(told, Lines{"main window"});
    EXPECT_EQ(SceneSys::Instance().CurrentSceneName(), "SceneVillage");
    EXPECT_EQ(battle()->GetAllRoomPlayerInfo().size(), 10u);
    ASSERT_TRUE(BattleContext::CtrlActor());
    EXPECT_EQ(BattleContext::CtrlActor()->OwnUin(), me->uin);

    // Copied now, because the server drops the match later and the pointer must not be used after
    // that.
    const std::uint32_t id = match->id;
    for (int minute = 0; minute < 30 && match->IsRunning(); ++minute) {
        // Once a minute is often enough: the test about idle players shows the warning at about
        // two minutes and the dismissal at about three.
        match->Hear(self());  // who does nothing for long must go
        Run(60, 1.0 / 10);
    }
    EXPECT_THAT(told.back(), testing::StartsWith("won by"));
    test::ExpectLog("logout room resout reason: 16");
    Run(70, 1.0 / 10);
    EXPECT_FALSE(server.world.Of<server::Matches>().Find(id));
    // The server's match is gone, but the client keeps its room and waits for the player to leave.
    EXPECT_EQ(Room().Status(), BattleRoomStatus::StatusWaitLeave);

    BattleSys::Instance().LeaveRoom();
    // All of this holds right after LeaveRoom, without a run in between.
    EXPECT_FALSE(BattleContext::CurBattle());
    EXPECT_TRUE(ActorManager::Instance().GetAllActor().empty());
    EXPECT_EQ(SceneSys::Instance().CurrentSceneName(), "SceneHome");
}

TEST_F(MatchTest, GoesOnAfterALoss) {
    StartMatch();
    Run(6);  // the picture with the role
    // Kept to prove that coming back goes on with the same Battle and builds no new one.
    const engine::Ref<Battle> before = battle();
    match->kills.Kill(villager(0), villager(1));
    server.CloseAll();
    Run(0.1);
    match->kills.Kill(villager(0), villager(2));  // unheard
    Run(5);
    ASSERT_TRUE(IsOnMap());
    EXPECT_EQ(battle(), before);
    // The main window is announced a second time on the return.
    EXPECT_EQ(told, (Lines{"main window", "main window"}));
    EXPECT_FALSE(test::Shown("RoleDistributionUI")) << "it has begun long ago";
    // Ten players less two dead. The second death happened without a connection, so the client
    // knows of it from the state it got on its return.
    EXPECT_EQ(battle()->GetSurvivePlayerUinList().size(), 8u);
    EXPECT_TRUE(ActorOf(villager(1))->IsDead() && ActorOf(villager(2))->IsDead());
    EXPECT_FALSE(ActorOf(villager(3))->IsDead());
}

// The one who gives up a loading map must not find it over the lobby later.
TEST_F(MatchTest, LeavesWhileTheMapLoads) {
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    rooms.StartMatch(server.world, rooms.Open(server::PublicCard(*me), MatchTypeMatch));
    while (!SceneSys::Instance().IsSceneLoading()) Run(1.0 / 60);
    // A little further into the loading, so that he leaves in the middle of it.
    Run(0.05);
    BattleSys::Instance().LeaveRoom();
    Run(2);
    // The engine's world and SceneSys each keep a scene name; both must say home after two seconds
    // in which a late map could have turned up.
    EXPECT_EQ(engine::World::Instance().SceneName(), "SceneHome");
    EXPECT_EQ(SceneSys::Instance().CurrentSceneName(), "SceneHome");
}

// An outdated client does not wait behind the loading window for good.
TEST_F(MatchTest, LeavesWhenItDoesNotKnowTheMap) {
    server.switches.silent = true;  // the room waits for its login
    for (const std::string scene : {"", "SceneNowhere"}) {
        test::ExpectLog("no scene " + scene + " for map");
        BattleSys::Instance().StartEnterRoom({.SvrAddr = {1, "127.0.0.1", server.MatchPort()}, .RoomID = 1});
        // A load is started first, so that the failure arrives while the client is busy loading.
        SceneSys::Instance().ChangeScene("SceneVillage", false);
        if (scene.empty()) SceneSys::Instance().OnSceneFailedCallback.Send(scene);
        else SceneSys::Instance().ChangeScene(scene, true);
        Run(1);
        EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
        EXPECT_EQ(engine::World::Instance().SceneName(), "SceneHome");
    }
}

TEST_F(MatchTest, TriesThreeTimesToConnectAndThenAsks) {
    const std::string where = "127.0.0.1:1";
    test::ExpectLog("retry connect battle: " + where);
    BattleSys::Instance().StartEnterRoom({.SvrAddr = {1, "127.0.0.1", 1}, .RoomID = 77});
    Run(1);
    ASSERT_TRUE(UISys::Mgr().GetWindow<Tip_NetDisconn>());
    // The first try is no retry, so three tries make two retries. Each is expected in the log
    // twice, which gives 2 * 2 = 4 lines.
    EXPECT_EQ(std::ranges::count_if(test::Logged(), [](const std::string& line) { return line.find("retry connect battle") != line.npos; }), 2 * 2);
    BattleSys::Instance().LeaveRoom();
    test::Click("Tip_NetDisconn/m_goContanier/m_btnReconnect");  // left over: the room it asks for is gone
    Run(1);
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
}

TEST_F(MatchTest, AsksAgainWhenTheNextTryFailsAtOnce) {
    test::ExpectLog("retry connect battle: 127.0.0.1:0");
    BattleSys::Instance().StartEnterRoom({.SvrAddr = {1, "127.0.0.1", 0}, .RoomID = 77});
    Run(1);
    // The second click finds its button only if the question came back after the first failure, so
    // the loop tests the asking again.
    for (int i = 0; i < 2; ++i) {
        test::Click("Tip_NetDisconn/m_goContanier/m_btnReconnect");
        Run(1);
    }
    SDKCallback::OnBackBtnClick();  // the other way out
    // The back button gives up the room and closes the question at once; no run is needed.
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
    EXPECT_FALSE(UISys::Mgr().GetWindow<Tip_NetDisconn>());
}

// Else every vote waits for him.
TEST_F(MatchTest, WhoDoesNothingIsWarnedAndSentAway) {
    constexpr const char* kWarning = "BattleMainUI/m_textKickCountDown";
    StartMatch({.wolves = {me->uin}, .startSeconds = 0, .villagersAct = true});
    Run(7, 0.1);
    // Sets the server's count of idle seconds instead of playing for minutes. From 119, two more
    // seconds make 121 and bring the warning; from 179 they make 181 and end his stay.
    const auto wait = [&](double soFar, double seconds) {
        self().idle = soFar;
        Run(seconds, 0.1);
    };
    wait(119, 2);
    EXPECT_TRUE(test::Shown(kWarning));
    // Any such request counts as a sign of life: the server starts counting anew and the warning
    // goes away.
    battle()->MeetingSys().CheckBattleMeetingReq();  // a touch
    Run(0.2, 0.1);
    EXPECT_FALSE(test::Shown(kWarning));
    // The warning must work again after it was once called off.
    wait(119, 2);
    EXPECT_TRUE(test::Shown(kWarning));
    test::ExpectLog("logout room resout reason: 7");
    wait(179, 2);
    EXPECT_FALSE(server::Matches::Of(*me));
    ASSERT_TRUE(test::Shown("ConfirmUI"));
    // The back button closes the message, and a second later the client is home.
    SDKCallback::OnBackBtnClick();
    Run(1);
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom());
    EXPECT_EQ(engine::World::Instance().SceneName(), "SceneHome");
}

TEST_F(MatchTest, TheDeadHearTheLivingButSpeakAmongThemselves) {
    auto voices = test::InstallRecorder("engine.VoiceRooms");
    // The recorder stands in for the voice service and notes each call as text. The answers have
    // to be there before Init makes the first calls.
    for (const char* method : {"UnInit", "SetReceiver", "Init", "JoinChannel", "LeaveAllChannel", "SetMicrophoneMute", "SetSpeakerMute"})
        voices->answers[method] = 0;
    RealTimeTalkMgr::Instance().Init();
    StartMatch();
    // A match with the id 5 gives "1X5X". The living join it with a 1 at the end, "1X5X1", and the
    // dead with a 2, "1X5X2".
    const std::string channel = engine::Format("1X{0}X", match->id);
    EXPECT_THAT(voices->calls, Contains(engine::Format("JoinChannel(text 1#{0}, text {1}1, int 1, bool False)", me->uin, channel)));
    // Villager 0 is a wolf and the player is none, by the rules StartMatch fills in.
    match->kills.Kill(villager(0), self());
    Run(0.1);
    EXPECT_EQ(told.back(), "dead");
    // Joining the channel of the dead is the very last call, so no call to leave the living
    // follows it.
    EXPECT_EQ(voices->calls.back(), engine::Format("JoinChannel(text 1#{0}, text {1}2, int 1, bool False)", me->uin, channel));
}

}  // namespace
