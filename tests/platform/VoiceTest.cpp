/*
 * Checks team voice rooms and voice messages against recorded native services. Rooms and Service
 * install recorders whose answers the tests can change, Event feeds room events in as
 * comma-separated text, and message results come back through the listener object given to the
 * service. Ears writes the game's callbacks down as strings, so their order and values are
 * compared together.
 */
#include "NativeRecorder.h"
#include "Support.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/GameEvent.h"
#include "engine/Paths.h"
#include "events/IBattleUI.h"
#include "login/DataCenterSys.h"
#include "platform/BaseLibMgr.h"
#include "platform/DVoiceIm.h"
#include "platform/DVoiceTalk.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

struct Ears : engine::Ending {
    std::vector<std::string> heard;
    void Start(std::int32_t world, std::uint64_t role, std::uint32_t uin) { heard.push_back(engine::Format("start {0} {1} {2}", world, role, uin)); }
    void Over(std::int32_t world, std::uint64_t role, std::uint32_t uin) { heard.push_back(engine::Format("over {0} {1} {2}", world, role, uin)); }
    void Stop() { heard.push_back("stop"); }
    void Played(bool success) { heard.push_back(success ? "played" : "failed"); }
    void Recorded(std::int32_t error, std::uint64_t id, std::string url, std::int32_t seconds, std::int32_t size, std::string path, std::string text) {
        heard.push_back(engine::Format("{0} {1} {2} {3} {4} {5} {6}", error, id, url, seconds, size, path, text));
    }
};

struct VoiceTest : testing::Test {
    VoiceTest() {
        BaseLibMgr::InitLib();
        GameEvent::Init();
        // The selected world 12 stands in for the own player's world, as room events about oneself
        // do not name it.
        WorldDirMgr& servers = DataCenterSys::Instance().DirMgr();
        EXPECT_TRUE(servers.ReadDir(R"({"world_list":[{"world_id":12}]})"));
        servers.SetSelectWorldId(12);
    }
    static void LogIn(std::uint64_t role) {
        auto player = engine::Make<PlayerData>();
        player->roleid = role;
        DataCenterSys::Instance().SetCurPlayerData(std::move(player));
    }
    // The listed methods answer the int 0 until a test stores something else.
    static std::shared_ptr<test::NativeRecorder> Service(std::string name, std::initializer_list<const char*> methods) {
        auto service = test::InstallRecorder(std::move(name));
        for (const char* method : methods) service->answers[method] = 0;
        return service;
    }
    static std::shared_ptr<test::NativeRecorder> Rooms() {
        return Service("engine.VoiceRooms",
                       {"UnInit", "SetReceiver", "Init", "JoinChannel", "LeaveAllChannel", "SetSpeakToChannel", "SetMicrophoneMute", "SetVadCallbackEnabled",
                        "SetListenOtherVoice", "PauseChannel", "ResumeChannel", "ReleaseMicSync", "ResumeMicSync"});
    }
    static void Event(const std::string& text) {
        engine::World::Instance().SendMessage("VoiceTalkBehaviour", "OnEvent", text);
        test::Frames(1);
    }
    RealTimeTalkMgr& talk = RealTimeTalkMgr::Instance();
    Ears ears;
};

}  // namespace

TEST_F(VoiceTest, RoomsAreHarmlessWithoutAService) {
    LogIn(34);
    talk.Init();
    talk.TeamRoomEnter(5);
    talk.SetListenVoiceIsOn(7, false);
    // Shielding is remembered on the game's side, so it works without a service, until leaving the
    // scene clears it.
    EXPECT_TRUE(talk.IsShieldPlayerVoice(7));
    talk.OnSceneLeave();
    EXPECT_FALSE(talk.IsShieldPlayerVoice(7));
}

TEST_F(VoiceTest, TellsWhoTalks) {
    auto rooms = Rooms();
    // The role is 4294967330, and its low 32 bits are 34. That makes a mix-up of role and uin
    // visible in the expected strings.
    LogIn((std::uint64_t{1} << 32) + 34);
    talk.Init();
    GameEvent::AddListener(IBattleUI_Event::PlayerStartTalk, {&ears, &Ears::Start});
    GameEvent::AddListener(IBattleUI_Event::PlayerOverTalk, {&ears, &Ears::Over});
    GameEvent::AddListener(IBattleUI_Event::StopAllPlayerTalk, {&ears, &Ears::Stop});
    // Speakers are written as world#role: "3#99" is role 99 of world 3, and "#123" has world 0. A
    // speaker without the sign or with a role that is no number is ignored.
    for (const char* event : {"20,0,c,3#99", "20,0,c,99", "20,0,c", "17,0,c,#123", "29,0,,", "10,0", "16,0,c,3#99", "x,0", "", "20,0,c,3#x"}) Event(event);
    EXPECT_THAT(ears.heard, ElementsAre("start 3 99 99", "over 0 123 123", "start 12 4294967330 34", "stop"));
    // With no player logged in there is nobody to name for the own voice, so the event adds
    // nothing.
    DataCenterSys::Instance().SetCurPlayerData(nullptr);
    Event("30,0,,");
    EXPECT_EQ(ears.heard.size(), 4u);
}

TEST_F(VoiceTest, PausesChannelsOnlyWhenTheLastResumeIsConfirmed) {
    auto rooms = Rooms();
    talk.Init();
    // Init makes calls of its own, which would spoil the exact list below.
    rooms->calls.clear();
    // The second pause comes before the resume is confirmed, so it does not reach the service.
    for (bool paused : {true, false, true}) engine::Loop::Instance().SetPaused(paused);
    EXPECT_THAT(rooms->calls, ElementsAre("PauseChannel()", "ResumeChannel()"));
    engine::Loop::Instance().SetPaused(false);
    // This event confirms the resume, after which a pause goes through again.
    Event("7,0,,");
    engine::Loop::Instance().SetPaused(true);
    EXPECT_EQ(rooms->calls.back(), "PauseChannel()");
}

TEST_F(VoiceTest, MessagesAreDisabledWithoutAService) {
    EXPECT_TRUE(DVoiceIm::IsDisableVoiceIm());
    DVoiceIm::Init("1", {});
    EXPECT_FALSE(DVoiceIm::StartAudioSpeech(true));
}

TEST_F(VoiceTest, PlaysTheLatestMessageAfterTheLogin) {
    auto service = Service("engine.VoiceMessages", {"Login", "Logout", "Download", "Play", "StartRecord"});
    // std::get works here because Service has already stored an int; with another type in place it
    // would throw.
    std::get<std::int32_t>(service->answers["Login"]) = 1;  // under way
    DVoiceIm::Init("34", {});
    DVoiceIm::SetPlayCompleteCallback({&ears, &Ears::Played});
    DVoiceIm::SetStopAudioSpeechCallback({&ears, &Ears::Recorded});
    service->calls.clear();
    EXPECT_FALSE(DVoiceIm::StartAudioSpeech(false));
    // Requests made before the login are not queued. The second replaces the first, and its
    // download starts when OnLogin arrives.
    DVoiceIm::StartPlayAudio("1", "https://a/1");
    DVoiceIm::StartPlayAudio("2", "https://a/2");
    EXPECT_THAT(service->calls, Not(Contains(testing::HasSubstr("Download"))));
    engine::NativeRef listener = service->objects.at(0);
    listener->Tell("OnLogin", 0, "34");
    std::string folder = engine::Paths::Persistent() + "/Voice/";
    EXPECT_EQ(service->calls.back(), "Download(text https://a/2, text " + folder + "2.amr)");

    DVoiceIm::StartPlayAudio("3", "https://a/3");
    // Message 3 was asked for while 2 was loading, so the finished download of 2 must not be
    // played.
    listener->Tell("OnDownload", 0, "https://a/2", "2.amr");
    listener->Tell("OnDownload", 0, "https://a/3", "3.amr");
    EXPECT_EQ(service->calls.back(), "Play(text 3.amr)");
    EXPECT_THAT(service->calls, Not(Contains("Play(text 2.amr)")));
    listener->Tell("OnPlayComplete", 0, "3.amr");
    // The id comes in as a signed 64-bit number and is handed on unsigned, so -1 turns into
    // 18446744073709551615.
    listener->Tell("OnStopAudioSpeech", 0, std::int64_t{-1}, "u", 2, 3, "p", "t");
    EXPECT_THAT(ears.heard, ElementsAre("played", "0 18446744073709551615 u 2 3 p t"));

    std::size_t before = service->calls.size();
    // An id becomes a file name, so path parts, a zero character, an empty id and 21 digits are
    // refused before the service is called. The explicit length 2 keeps the zero character, at
    // which a plain literal would end.
    for (std::string id : {std::string("../../x"), std::string("1\0", 2), std::string(), std::string(21, '1')}) DVoiceIm::StartPlayAudio(id, "https://a");
    DVoiceIm::StartPlayAudio("4", "file:///etc/passwd");
    EXPECT_EQ(service->calls.size(), before) << "ids and addresses come from other players";
}
