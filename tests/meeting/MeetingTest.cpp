// The windows of a meeting, as the server drives them.
#include "NativeRecorder.h"
#include "meeting/MeetingUI.h"

#include "battle/BattleChatMgr.h"
#include "battle/BattleMeetingSys.h"
#include "battle/InMatch.h"
#include "core/ClientSaveData.h"
#include "core/SystemSaveData.h"
#include "core/TimeUtil.h"
#include "engine/AudioSource.h"
#include "engine/Image.h"
#include "engine/InputField.h"
#include "engine/RecyclingList.h"
#include "events/IBattleUI.h"
#include "meeting/BattleResultUI.h"
#include "meeting/BattleTrueEyeUI.h"
#include "meeting/KillUI.h"
#include "meeting/MeetingEveUI.h"
#include "meeting/MeetingVoteResultUI.h"
#include "meeting/MicItem.h"
#include "meeting/MiniMapUI.h"
#include "meeting/RoleDistributionUI.h"
#include "meeting/UrgencyMeetingUI.h"
#include "server/Villagers.h"
#include "ui/AudioSys.h"

using namespace net;

namespace {

// Votes() puts this before a path, so the tests name nodes relative to the page of votes.
constexpr std::string_view kVotes = "MeetingUI/m_itemVotePage/";

// A meeting is driven in two ways here. Through match->meeting the server runs it with its own
// times, as a player would see it; Tell sends the client one state made by hand, without a meeting
// on the server. A test that asks HasVoted therefore needs the first way.
struct MeetingTest : test::InMatch {
    static std::string Votes(std::string_view path) { return std::string(kVotes) + std::string(path); }
    static UIManager& Windows() { return UISys::Mgr(); }

    // The window with the roles is closed at once, so it neither covers the map nor has to be
    // waited for.
    void StartDay() {
        StartMatch();
        Windows().CloseWindow<RoleDistributionUI>();
    }
    // The state begins now by the server's clock. A duration of 0 is replaced by 30 seconds, so a
    // test that needs another one gives it, as GhostsWatchTheVote does with 8.
    void Tell(std::int32_t status, CSNotifyBattleMeeting state = {}) {
        state.MeetingStatus = status;
        state.StatusTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
        if (!state.StatusDurTime) state.StatusDurTime = 30;
        match->Tell(state);
        Run(0.1);
    }
    // The tip after a touch on a card.
    std::string Touch(std::size_t card) {
        // Every touch thus costs 3.1 seconds of the running state, which counts where a test looks
        // at the time left.
        Run(3);  // the last tip has gone
        test::Click(test::ScreenPoint(*Cards().at(card)));
        Run(0.1);
        return Tip();
    }
    // Hidden children are left out, so an index is a place on the page and not a seat: one's own
    // card is 0, and a death moves the cards behind it. The result is a snapshot; ask again after
    // the players were told anew.
    static std::vector<engine::Ref<engine::Node>> Cards() {
        auto cards = test::Shown(Votes("m_tfContent"))->Children();
        std::erase_if(cards, [](const auto& card) { return !card->Active(); });
        return cards;
    }
};

TEST_F(MeetingTest, EndsWhatPlayersAreBusyWith) {
    StartDay();
    GameEvent::Get<IBattleUI>()->ShowMiniMap(MiniMapType::NormalMap, false);
    GameEvent::Get<IBattleUI>()->ShowUrgencyMeetingUI();
    Run(0.1);
    // A call with a victim shows the normal splash, hence the two checks of m_goNormal and
    // m_goEmergency below.
    match->meeting.Call(villager(1), &villager(2));
    Run(0.1);
    EXPECT_FALSE(Windows().GetWindow<MiniMapUI>());
    EXPECT_FALSE(Windows().GetWindow<UrgencyMeetingUI>());
    EXPECT_TRUE(test::Shown("MeetingEveUI/m_goNormal"));
    EXPECT_FALSE(test::Shown("MeetingEveUI/m_goEmergency"));
    const auto splash = Windows().GetWindow<MeetingEveUI>();
    // A second call while the splash is up must leave the same window standing, not open another
    // or start it afresh.
    GameEvent::Get<IBattleUI>()->ShowMeetingEveUI(CS_BATTLE_MEETING_TYPE_URGENT, 0);
    EXPECT_EQ(Windows().GetWindow<MeetingEveUI>(), splash);
    EXPECT_FALSE(MeetingUI::HasInstance());
    Run(3);
    EXPECT_FALSE(MeetingEveUI::HasInstance());
    EXPECT_TRUE(MeetingUI::HasInstance());
}

// The splash goes with the connection, and the screen of the match comes back over everything.
TEST_F(MeetingTest, IsThereAgainAfterALoss) {
    StartDay();
    Run(5, 0.1);  // who has hardly seen his role is told again
    match->meeting.Call(villager(1), nullptr);
    Run(0.5);
    // The ASSERT inside leaves only this lambda, not the test. It runs twice: first with the
    // splash half a second old, then with the meeting open and a text begun.
    const auto comeBack = [&] {
        server.CloseAll();
        Run(5);
        ASSERT_TRUE(IsOnMap());
        EXPECT_EQ(Windows().GetTopWindowOfPlayer()->ClassName(), "MeetingUI");
    };
    comeBack();
    EXPECT_FALSE(battle()->MeetingSys().IsMeetingEve());
    // Looked up anew each time, because a reference taken before the loss could belong to a window
    // that is gone.
    const auto line = [] { return test::Shown("MeetingUI/m_itemChatPage/m_inputChat")->Get<engine::InputField>(); };
    line()->SetText("It was Wr");
    comeBack();
    EXPECT_EQ(line()->Text(), "It was Wr") << "so is what he was writing";
}

TEST_F(MeetingTest, APlayerVotesOnce) {
    constexpr std::int32_t kIsOut = 20530024, kHasVoted = 20530026, kNotYet = 20530028, kIsOver = 20530015;
    StartDay();
    // The victim is villager 1, so his card goes to the end: the living have 0 to 8 and he has 9.
    match->kills.Kill(villager(0), villager(1));
    match->meeting.Call(villager(3), &villager(1));
    // By now the splash has gone and the talk is on, but no vote is open yet; that is why the
    // touch below gets kNotYet and there is no button to skip.
    Run(4);
    ASSERT_EQ(Cards().size(), 10u);
    EXPECT_EQ(Touch(1), Text(kNotYet));
    EXPECT_FALSE(test::Shown(Votes("m_goBtn")));

    Run(45, 0.1);
    EXPECT_TRUE(test::Shown(Votes("m_goBtn")));
    EXPECT_EQ(Touch(9), Text(kIsOut)) << "the dead come last";
    // An empty tip means the touch was accepted and the card offers its button. The next touch
    // moves that button from card 1 to card 2, as only one card may offer it.
    EXPECT_EQ(Touch(1), "");
    EXPECT_EQ(Touch(2), "");
    EXPECT_FALSE(Cards()[1]->Find("m_goVoteBtn")->Active()) << "another one was touched";
    // Only 0.1 seconds after the touch on the card, so the click is taken for a double tap. The
    // same click 0.4 seconds later, half a second after that touch, counts.
    test::Click(Votes("m_tfContent/m_itemVote/m_goVoteBtn/m_btnOk"));
    Run(0.2);
    EXPECT_FALSE(match->meeting.HasVoted(self())) << "this was the second touch of a double tap";
    Run(0.2);
    test::Click(Votes("m_tfContent/m_itemVote/m_goVoteBtn/m_btnOk"));
    // Nothing runs between these two clicks, so the server has not answered yet. The card must not
    // offer its button again in that gap, or a second vote could be sent.
    test::Click(test::ScreenPoint(*Cards()[2]));  // lies below the button
    EXPECT_FALSE(Cards()[2]->Find("m_goVoteBtn")->Active()) << "his vote is on its way";
    Run(0.2);
    EXPECT_TRUE(match->meeting.HasVoted(self()));
    EXPECT_FALSE(test::Shown(Votes("m_tfContent/m_itemVote/m_goVoteBtn")));
    const auto votes = Cards()[2]->Find("m_goInfo/m_goVoters");
    ASSERT_EQ(votes->ChildCount(), 1) << "he sees his own vote";
    EXPECT_TRUE(votes->Child(0)->Find("m_imgNum")->Active()) << "colours alone tell some people nothing";
    EXPECT_EQ(Touch(3), Text(kHasVoted));
    // Once the vote has ended that is the answer, even to somebody who has voted: kIsOver goes
    // before kHasVoted.
    Tell(NORMAL_TYPE_STATE_VOTE_END);
    EXPECT_EQ(Touch(3), Text(kIsOver));
}

TEST_F(MeetingTest, WhoStillTapsWhenTheVoteBeginsSkipsNothing) {
    StartDay();
    // The finger holds the stick 60 to the right and stays down through the call, so the player is
    // running when the meeting begins.
    test::Press(engine::Vec2{200, 150});
    test::Move(engine::Vec2{260, 150});
    match->meeting.Call(villager(3), nullptr);
    Run(0.1);
    // Taken after the call has arrived. The comparison is exact, so even a small step during the
    // next 3.2 seconds would show.
    const float at = BattleContext::CtrlActor()->VyxPosition().x;
    Run(3.2);
    EXPECT_EQ(BattleContext::CtrlActor()->VyxPosition().x, at) << "nor does he run on with the stick in his hand";
    test::Release();
    // Stops within 0.1 seconds of the button's appearance, and gives up after 600 rounds, a
    // minute. The click below must come that early to be the one that is ignored.
    for (int i = 0; i < 600 && !test::Shown(Votes("m_goBtn")); ++i) Run(0.1);
    test::Click(Votes("m_goBtn/m_btnNoVote"));
    Run(0.3);
    EXPECT_FALSE(match->meeting.HasVoted(self()));
    Run(0.1);
    // The same click about 0.4 seconds after the button came. Skipping counts as a vote, so
    // HasVoted is true from here on.
    test::Click(Votes("m_goBtn/m_btnNoVote"));
    Run(0.1);
    EXPECT_TRUE(match->meeting.HasVoted(self()));
}

TEST_F(MeetingTest, MusicThatIsSwitchedOffStaysSilentAfterwards) {
    // Both rounds share one match. The second cannot start the day again, so INIT brings the
    // meeting back to its beginning instead.
    for (const bool isOn : {false, true}) {
        ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[1] = isOn;
        if (isOn) Tell(NORMAL_TYPE_STATE_INIT);
        else StartDay();
        Tell(NORMAL_TYPE_STATE_VOTE);
        Tell(NORMAL_TYPE_STATE_MEETING_END);
        int sources = 0;
        for (const auto& source : AudioSys::Instance().GetAudioSourceRoot()->GetAllInChildren<engine::AudioSource>()) {
            // Music that is switched off goes on playing but muted, so a source counts here when
            // it plays in the music group, whatever is heard of it.
            if (source->Group() != "Master/Bgm" || !source->IsPlaying()) continue;
            ++sources;
            EXPECT_EQ(source->Mute(), !isOn);
        }
        // Without a playing source the loop would have checked nothing and the test would pass for
        // no reason.
        EXPECT_GT(sources, 0);
    }
}

TEST_F(MeetingTest, AVoteIsForWhomItWasOffered) {
    // Villager 3 sits on card 4, as one's own card comes first and nobody is dead yet.
    constexpr std::size_t kCaller = 4;
    StartDay();
    Tell(NORMAL_TYPE_STATE_VOTE, {.SponsorsUin = villager(3).Uin()});
    EXPECT_EQ(Touch(kCaller), "");
    // The players are told again without any change: the cards are filled anew, and the button
    // offered must survive that.
    match->TellPlayers();
    Run(0.1);
    EXPECT_TRUE(Cards()[kCaller]->Find("m_goVoteBtn")->Active());
    EXPECT_FALSE(Cards()[kCaller]->Find("m_goSender")->Active()) << "his bell would lie over a button";
    // Set directly, so no meeting or kill gets in the way. The dead go last, so the cards behind
    // villager 0 move up by one and card 4 belongs to another player. A button left there would
    // give him a vote meant for villager 3.
    villager(0).isDead = true;
    match->TellPlayers();
    Run(0.1);
    EXPECT_FALSE(Cards()[kCaller]->Find("m_goVoteBtn")->Active()) << "this is somebody else's card now";
}

TEST_F(MeetingTest, GhostsWatchTheVote) {
    constexpr std::int32_t kGhost = 20530029;
    StartDay();
    match->kills.Kill(villager(0), self());
    Run(0.1);
    // Short on purpose. After Tell 7.9 seconds are left, shown as 8; the touch takes 3.1 and the
    // run 2, so the last check sees 2.8 seconds, which is within the red ones.
    Tell(NORMAL_TYPE_STATE_VOTE, {.StatusDurTime = 8});
    EXPECT_EQ(test::TextOf(Votes("m_textTitle")), Text(kGhost));
    EXPECT_FALSE(test::Shown(Votes("m_goBtn")));
    EXPECT_EQ(test::TextOf(Votes("m_goTime/m_textTime")), "8 s");
    EXPECT_EQ(Touch(1), Text(kGhost));
    Run(2);
    EXPECT_THAT(test::TextOf(Votes("m_goTime/m_textTime")), testing::HasSubstr("#D70000")) << "the last seconds are red";
}

TEST_F(MeetingTest, TheBellSaysWhenItMayRing) {
    constexpr std::int32_t kNoneLeft = 20530020, kSabotage = 20530021, kWait = 20530022, kLeft = 20530023;
    StartDay();
    GameEvent::Get<IBattleUI>()->ShowUrgencyMeetingUI();
    const auto tip = [] { return test::TextOf("UrgencyMeetingUI/m_textTip"); };
    const auto canRing = [] { return static_cast<bool>(test::Shown("UrgencyMeetingUI/m_btnStart")); };
    // Until the server has answered, the window neither promises a bell nor gives a reason.
    EXPECT_EQ(tip(), "");
    EXPECT_FALSE(canRing());
    // The order of the reasons is tested too: with none left, the wait of 9 seconds is not
    // mentioned, and a sabotage forbids the bell though two are left. The case with 3 seconds has
    // to stay last, as the countdown after the loop goes on from it.
    const struct {
        CSCheckUrgentMeetingRes answer;
        std::string tip;
        bool canRing;
    } cases[] = {
        {{.SponsoredNum = 2}, Text(kLeft, 2), true},
        {{.SponsoredNum = 0, .CDEndTime = 9}, Text(kNoneLeft), false},
        {{.SponsoredNum = 2, .IsUrgent = 1}, Text(kSabotage), false},
        {{.SponsoredNum = 1, .CDEndTime = 3}, Text(kWait, 3), false},
    };
    for (const auto& expected : cases) {
        match->Tell(expected.answer);
        Run(0.1);
        EXPECT_EQ(tip(), expected.tip);
        EXPECT_EQ(canRing(), expected.canRing) << expected.tip;
    }
    // 1.2 seconds after the answer 1.8 are left, which are rounded up to 2. After two more the
    // wait is over, and the window must notice that by itself, as no further answer comes.
    Run(1.1);
    EXPECT_EQ(tip(), Text(kWait, 2));
    Run(2);
    EXPECT_EQ(tip(), Text(kLeft, 1));
    EXPECT_TRUE(canRing());
}

TEST_F(MeetingTest, TheBellTellsWhoRingsTooSoonHowLongToWait) {
    constexpr std::int32_t kBell = 1303, kWait = 20530022;
    StartDay();
    // The loop below takes the time from one state after another until there is none left to
    // shorten. The meeting is then over and the wait for the next bell has begun.
    match->meeting.Call(villager(3), nullptr);
    while (match->meeting.SetTimeLeft(0)) Run(0.1);
    StandAt(kBell);
    // Asked without the window, which would hide its button during the wait. So it is the server
    // that refuses, and the client has to turn its answer into a tip.
    battle()->MeetingSys().BattleMeetingReq(CS_BATTLE_MEETING_TYPE_URGENT, 0);
    Run(0.1);
    // The seconds are taken from the server, since they depend on how long the loop above took.
    EXPECT_EQ(Tip(), Text(kWait, match->meeting.Bell(self()).CDEndTime));
}

TEST_F(MeetingTest, TellsWhoIsOut) {
    constexpr std::int32_t kWolf = 20530017, kVillager = 20530018, kUnknown = 20530032, kNobodyOf = 20530019, kNobody = 20530033, kTie = 20530030;
    StartDay();
    const std::string name = villager(1).card.RoleName;
    const std::uint32_t uin = villager(1).Uin();
    // The side of the player who is out chooses the text, and without a side it is kUnknown. With
    // nobody out, the number of wolves left decides between kNobodyOf and kNobody. Only a tie has
    // a second line; "not shown" is what TextOf gives for a hidden text.
    const struct {
        CSNotifyBattleMeeting state;
        std::string text, more;
    } cases[] = {
        {{.SponsorsUin = uin, .OutPlayer = uin, .OutPlayerSide = CS_PLAYER_SIDE_WOLF, .LeftWolfCnt = 1}, Text(kWolf, name, 1), "not shown"},
        {{.OutPlayer = uin, .OutPlayerSide = CS_PLAYER_SIDE_CIVILIAN, .LeftWolfCnt = 2}, Text(kVillager, name, 2), "not shown"},
        {{.OutPlayer = uin}, Text(kUnknown, name), "not shown"},
        {{.LeftWolfCnt = 2, .VoteResult = 1}, Text(kNobodyOf, 2), Text(kTie)},
        {{}, Text(kNobody), "not shown"},
    };
    for (const auto& expected : cases) {
        // Each case begins from INIT, so none of them builds on the result told before it.
        Tell(NORMAL_TYPE_STATE_INIT);
        Tell(NORMAL_TYPE_STATE_MEETING_END, expected.state);
        const bool isKicked = expected.state.OutPlayer != 0;
        // Somebody who is thrown out gets a scene first, and the text waits until it is over; with
        // nobody out the text is there at once. Exactly one of the two may be visible.
        EXPECT_EQ(static_cast<bool>(test::Shown("MeetingVoteResultUI/m_goScene")), isKicked);
        EXPECT_NE(static_cast<bool>(test::Shown("MeetingVoteResultUI/m_goResult")), isKicked);
        // Together with Tell this makes 3.2 seconds, just past the scene. The text then has its
        // own 3 seconds before the window closes.
        if (isKicked) Run(3.1);
        EXPECT_EQ(test::TextOf("MeetingVoteResultUI/m_goResult/m_textResult"), expected.text);
        EXPECT_EQ(test::TextOf("MeetingVoteResultUI/m_goResult/m_textSubResult"), expected.more) << expected.text;
        Run(3.1);
        EXPECT_FALSE(Windows().GetWindow<MeetingVoteResultUI>());
    }
}

TEST_F(MeetingTest, ClosesWhatWasOpenedFromIt) {
    constexpr std::int32_t kThatsYou = 20070019;
    StartDay();
    Tell(NORMAL_TYPE_STATE_VOTE);
    // The head is a target of its own on the card: it opens the panel of that player, where the
    // rest of the card offers a vote.
    const auto touchHead = [](std::size_t card) { test::Click(test::ScreenPoint(*Cards().at(card)->Find("m_tfHead"))); };
    touchHead(0);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(kThatsYou));
    touchHead(1);
    Run(0.3);
    EXPECT_TRUE(Windows().GetUIWindowByType("PlayerOperatorPanel"));
    // The panel was opened from the meeting and would otherwise stay on the map without it.
    Tell(NORMAL_TYPE_STATE_MEETING_END);
    EXPECT_FALSE(Windows().GetUIWindowByType("PlayerOperatorPanel"));
    EXPECT_FALSE(MeetingUI::HasInstance());
}

// The last vote may end the match: its result waits for that of the vote.
TEST_F(MeetingTest, TheEndOfTheMatchWaits) {
    StartDay();
    Tell(NORMAL_TYPE_STATE_MEETING_END, {.SponsorsUin = villager(2).Uin(), .OutPlayer = villager(1).Uin()});
    // The match ends 0.1 seconds after the result of the vote came. At 4.1 seconds that is still
    // on the screen; at 6.6 its scene and text are over, and the result of the match follows.
    match->End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_ALL_TASK_FIN);
    Run(4);
    EXPECT_TRUE(Windows().GetWindow<MeetingVoteResultUI>());
    EXPECT_FALSE(Windows().GetWindow<BattleResultUI>());
    Run(2.5);
    EXPECT_FALSE(Windows().GetWindow<MeetingVoteResultUI>());
    EXPECT_TRUE(Windows().GetWindow<BattleResultUI>());
    // The server claims that the match is running and then announces a meeting. The client has to
    // keep to the end it was told before.
    match->phase = CS_ROOM_STATUS_START_BATTLE;  // a confused server
    match->TellStatus();
    Tell(NORMAL_TYPE_STATE_MEETING);
    Run(6);
    EXPECT_FALSE(Windows().GetUIWindowByType("MeetingUI")) << "it would cover the result for good";
}

TEST_F(MeetingTest, TheVictimSeesWhoItWas) {
    StartDay();
    Windows().ShowWindow<BattleTrueEyeUI>();
    match->kills.Kill(villager(0), self());
    // Half a second is enough to close the mirrors and open the window of the kill, which has
    // closed itself 5.2 seconds after the kill.
    Run(0.5);
    EXPECT_FALSE(BattleTrueEyeUI::HasInstance());
    EXPECT_TRUE(Windows().GetWindow<KillUI>());
    Run(4.7);
    EXPECT_FALSE(Windows().GetWindow<KillUI>());
}

TEST_F(MeetingTest, WhoLooksIntoTheMirrorsGoesHomeWithoutAWarning) {
    StartDay();
    Windows().ShowWindow<BattleTrueEyeUI>();
    Run(0.2);
    match->End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_ALL_TASK_FIN);
    // Nothing runs between the end and the leaving, so the mirrors are still open when the room
    // goes. They must close without a tip.
    BattleSys::Instance().LeaveRoom();
    Run(0.5);
    EXPECT_FALSE(BattleTrueEyeUI::HasInstance());
    EXPECT_EQ(Tip(), "");
}

TEST_F(MeetingTest, MirrorsAreDarkWhileTheMemoryBallIsBroken) {
    constexpr std::int32_t kMemoryBall = 402;
    StartDay();
    Windows().ShowWindow<BattleTrueEyeUI>();
    EXPECT_TRUE(test::Shown("BattleTrueEyeUI/m_itemView4/m_goView"));
    const auto wolf = std::ranges::find_if(match->avatars, [](const auto& avatar) { return avatar->IsWolf(); });
    // Start says whether the sabotage took place; if it did not, the views would stay clear for
    // another reason and the checks below would mislead.
    ASSERT_TRUE(match->sabotage.Start(**wolf, kMemoryBall));
    Run(0.3);
    for (const char* view : {"m_itemView1", "m_itemView4"}) EXPECT_TRUE(test::Shown(engine::Format("BattleTrueEyeUI/{0}/m_goBlock", view)));
}

TEST_F(MeetingTest, TalksWithinLimits) {
    constexpr std::int32_t kTooLong = 20070025;
    const std::string page = "MeetingUI/m_itemChatPage/", input = page + "m_inputChat";
    const auto voiceRooms = test::InstallRecorder("engine.VoiceRooms");
    StartDay();
    Tell(NORMAL_TYPE_STATE_VOTE);
    const auto lines = [] { return battle()->ChatMgr().GetMeetingChatList()->size(); };
    const auto say = [&](const std::string& words) {
        test::Shown(input)->Get<engine::InputField>()->SetText(words);
        test::Click(page + "m_btnSend");
        Run(0.2);
    };
    // Lines are counted from here, so the test does not depend on what the chat already holds.
    const std::size_t before = lines();
    say("");
    EXPECT_EQ(Tip(), "");
    // One above the limit: 256 letters are refused with a tip, 255 are sent. An empty text is
    // dropped without a word.
    say(std::string(256, 'a'));
    EXPECT_EQ(Tip(), Text(kTooLong));
    EXPECT_EQ(lines(), before);
    say(std::string(255, 'a'));
    EXPECT_EQ(lines(), before + 1);
    EXPECT_EQ(test::Shown(input)->Get<engine::InputField>()->Text(), "");

    // An expression joins the text; the list makes room for the panel.
    const float height = test::Shown(page + "m_btnChat")->Height();
    test::Click(page + "m_btnEmoji");
    Run(0.1);
    EXPECT_LT(test::Shown(page + "m_btnChat")->Height(), height);
    test::Click(page + "m_goEmoji/m_tfEmojiRoot/m_itemEmoji");
    EXPECT_EQ(test::Shown(input)->Get<engine::InputField>()->Text(), "[happy]");
    // A click on the list closes the panel, and the list must get back exactly the height it had.
    test::Click(page + "m_btnChat");
    EXPECT_FALSE(test::Shown(page + "m_goEmoji"));
    EXPECT_EQ(test::Shown(page + "m_btnChat")->Height(), height);
    test::Click(page + "m_btnEmoji");
    // True means that the key was used up here. The second time there is nothing left to close, so
    // the window lets it pass.
    EXPECT_TRUE(UISys::Mgr().GetTopWindowOfPlayer()->OnBackKey()) << "the back key closes them too";
    EXPECT_FALSE(test::Shown(page + "m_goEmoji"));
    EXPECT_FALSE(UISys::Mgr().GetTopWindowOfPlayer()->OnBackKey());

    constexpr std::int32_t kLetGo = 20530008, kHold = 20530009;
    test::Click(page + "m_btnToVoice");
    EXPECT_FALSE(test::Shown(input));
    test::Press(page + "m_goVoiceGroup");
    EXPECT_EQ(test::TextOf(page + "m_goVoiceGroup/m_textVoice"), Text(kLetGo));
    test::Release();
    EXPECT_EQ(test::TextOf(page + "m_goVoiceGroup/m_textVoice"), Text(kHold));
}

TEST_F(MeetingTest, TheTalkStaysAtItsEndUnlessOneReadsBack) {
    StartDay();
    Tell(NORMAL_TYPE_STATE_MEETING);
    Run(3.5);
    const auto list = test::Shown("MeetingUI/m_itemChatPage/m_btnChat/List")->Get<engine::RecyclingList>();
    const auto talk = [&](int lines) {
        for (int i = 0; i < lines; ++i) {
            match->Say(villager(static_cast<std::size_t>(i) % 4), std::string("Somebody was at the Village Square shortly before"),
                       CS_BATTLE_CHAT_TYPE_MEETING);
            if (i % 3) Run(0.2);
        }
        Run(0.2);
        return static_cast<bool>(list->ShownEntry(list->Count() - 1));
    };
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(talk(2)) << i;
    const engine::Vec2 middle = test::ScreenPoint(list->Owner());
    test::Press(middle);
    // Nine steps, 180 in all, as a finger would drag; a single jump would be no drag. The second
    // after the release lets the list come to rest.
    for (int i = 1; i < 10; ++i) test::Move(middle - engine::Vec2{0, 20.f * static_cast<float>(i)});
    test::Release();
    Run(1);
    EXPECT_FALSE(talk(2));
}

TEST_F(MeetingTest, ARoleKnowsItsOwn) {
    // Rules of its own instead of StartDay: the player has to be a wolf here, and the window of
    // the roles must stay open.
    StartMatch({.wolves = {me->uin, server::Villagers()[3].Uin}, .startSeconds = 0, .villagersAct = false});
    Run(3.1);
    const auto row = test::Shown("RoleDistributionUI/m_goReveal/m_rectContent/m_hlayPlayer");
    ASSERT_TRUE(row);
    EXPECT_EQ(row->ChildCount(), 1 + 2) << "the template and the wolves";
    // A wolf sees who the wolves are, so their number is not shown to him.
    EXPECT_FALSE(test::Shown("RoleDistributionUI/m_goReveal/m_imgWolfCount"));
    Run(3);
    EXPECT_FALSE(RoleDistributionUI::HasInstance());
}

TEST_F(MeetingTest, AnIconMovesWhileSomebodyTalks) {
    // The splash only lends the widget a node to sit on.
    const auto icon = Windows().ShowWindow<MeetingEveUI>()->CreateWidgetByType<MicItem>("m_tfEffect");
    const auto shown = [&] { return icon->node()->Get<engine::Image>()->SpriteName(); };
    icon->Init({"mic_talk1", "mic_talk2", "mic_talk3"}, 0.1f, false);
    Run(0.5);
    EXPECT_EQ(shown(), "mic_talk1") << "nobody talks";
    icon->state = true;
    // Each picture stands for 0.1 seconds, so 0.15 lies in the middle of the second. After 0.65
    // all three are through, the last one stays, and the icon takes back its own state.
    Run(0.15);
    EXPECT_EQ(shown(), "mic_talk2");
    Run(0.5);
    EXPECT_EQ(shown(), "mic_talk3");
    EXPECT_FALSE(icon->state) << "once through";
    // Without pictures there is nothing to show, and an interval of 0 must do no harm.
    icon->Init({}, 0, true);
    EXPECT_FALSE(icon->Visible());
}

}  // namespace
