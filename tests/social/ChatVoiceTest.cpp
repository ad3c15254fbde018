/*
 * Follows a voice message from the pressed button to the chat list, with a recorder in place of
 * the native voice service. The service's methods answer 0 at once, but its callbacks come only
 * when a test sends them with Tell, so an upload can be answered late, with an error or never. Run
 * lets the time pass on which recording and waiting depend.
 */
#include "NativeRecorder.h"
#include "match/InLobby.h"
#include "social/ChatSys.h"
#include "social/ChatVoiceMgr.h"
#include "ui/AudioSys.h"

using testing::Contains;
using testing::HasSubstr;

namespace {

struct ChatVoice : test::InLobby {
    std::shared_ptr<test::NativeRecorder> service = test::InstallRecorder("engine.VoiceMessages");
    ChatVoiceMgr& voice = ChatVoiceMgr::Instance();
    std::vector<bool> played;

    // The answers are set before InitVoiceIm, and the login is told after it, since at(0) throws
    // as long as no service object has been made.
    ChatVoice() {
        for (const char* method : {"Login", "Logout", "Download", "Play", "StartRecord", "StopRecord", "CancelRecord", "StopPlay"})
            service->answers[method] = 0;
        voice.InitVoiceIm();
        service->objects.at(0)->Tell("OnLogin", 0, "10001");
        Run(0.1);
    }
    // Ends with the release: the message then waits until Uploaded brings the answer.
    void Record(float seconds, std::int32_t channel = net::CS_CHAT_WORLD, std::uint64_t partner = 0) {
        voice.PressVoice(true, channel, partner);
        Run(seconds);
        voice.PressVoice(false, channel, partner);
    }
    void Uploaded(const char* text, std::int32_t error = 0, std::int32_t seconds = 2) {
        service->objects.at(0)->Tell("OnStopAudioSpeech", error, std::int64_t{7}, "https://example.org/7", seconds, 100, "7.amr", text);
        Run(0.5);
    }
    void OnPlayed(bool success) { played.push_back(success); }
    // What the player said.
    static ChatSys::Messages World() {
        // A copy, so that dropping what others said leaves the list in ChatSys as it is.
        ChatSys::Messages own = ChatSys::Instance().GetChatData(net::CS_CHAT_WORLD);
        std::erase_if(own, [](const ChatData& message) { return !message.isSelfSend; });
        return own;
    }
};

TEST_F(ChatVoice, IsSentWhenItsTextHasCome) {
    Record(2);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Transform);
    EXPECT_TRUE(test::Shown("ChatVoiceUI/m_goSend"));
    Uploaded("hello");
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);
    EXPECT_FALSE(test::Shown("ChatVoiceUI"));
    ASSERT_EQ(World().size(), 1u);
    EXPECT_EQ(World()[0].voiceUrl, "https://example.org/7");
    EXPECT_EQ(World()[0].voiceTime, 2);

    // An answer with an error leaves a tip and no second message.
    Record(2);
    Uploaded("", 3);
    EXPECT_EQ(Tip(), Text(ID_LABEL_CHAT_SPEECH_FAILD));
    EXPECT_EQ(World().size(), 1u);
}

TEST_F(ChatVoice, IsDroppedWhenTooShortTooLongOrDraggedAway) {
    Record(0.5);
    EXPECT_EQ(Tip(), Text(ID_LABEL_CHAT_TOO_SHORT));
    // Without a partner a private recording does not even begin.
    voice.PressVoice(true, net::CS_CHAT_PRIATE, ChatSys::kNobody);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);

    voice.PressVoice(true, net::CS_CHAT_WORLD, 0);
    Run(1.5);
    // Dragging this far only shows the cancel sign; the message is dropped on release.
    voice.DragVoice(121);
    EXPECT_TRUE(test::Shown("ChatVoiceUI/m_goCancel"));
    voice.PressVoice(false, net::CS_CHAT_WORLD, 0);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);

    // Cleared so that the Cancel found below belongs to this recording, which is held for 31
    // seconds and ends without a release.
    service->calls.clear();
    voice.PressVoice(true, net::CS_CHAT_WORLD, 0);
    Run(31);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);
    EXPECT_THAT(service->calls, Contains(HasSubstr("Cancel")));  // the microphone is off
    Run(1);
    EXPECT_TRUE(World().empty());
}

// The first answer comes after the player stopped waiting, while the next message is recorded for somebody else.
TEST_F(ChatVoice, GoesWhereItWasSpoken) {
    Record(2);
    // After 16 seconds the waiting has been given up, but the recording keeps its destination: the
    // late answer still goes to the world and does not disturb the one now running.
    Run(16);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);
    voice.PressVoice(true, net::CS_CHAT_PRIATE, 900001);
    Uploaded("for the world");
    EXPECT_EQ(voice.curState(), ChatVoiceState::Record);
    EXPECT_EQ(World().size(), 1u);
    EXPECT_TRUE(ChatSys::Instance().GetPrivateChatData(900001).empty());
}

// The upload of what was said to the world is never answered.
TEST_F(ChatVoice, GoesToNobodyElseWhenAnAnswerIsLost) {
    const auto& whispered = [] { return ChatSys::Instance().GetPrivateChatData(900001).size(); };
    Record(2);
    Run(16);
    Record(6, net::CS_CHAT_PRIATE, 900001);
    // Six seconds fit only the whisper, as the lost message had two. The next whisper has two as
    // well, so its answer fits both and is dropped with a tip rather than shown to the wrong
    // people.
    Uploaded("only for you", 0, 6);
    EXPECT_EQ(voice.curState(), ChatVoiceState::Close);
    EXPECT_EQ(whispered(), 1u);
    Record(2, net::CS_CHAT_PRIATE, 900001);  // as long as the lost one: whose answer is it?
    Uploaded("only for you, too");
    EXPECT_EQ(Tip(), Text(ID_LABEL_CHAT_SPEECH_FAILD));
    EXPECT_TRUE(World().empty());
}

TEST_F(ChatVoice, LowersTheMusicWhileItPlays) {
    AudioMgr& audio = AudioSys::GameMgr();
    audio.SetAllBgmVolume(0.8f);
    ChatData message;
    message.voiceId = "7";
    message.voiceUrl = "https://example.org/7";
    voice.PlayChatVoice(message, {this, &ChatVoice::OnPlayed});
    voice.PlayChatVoice(message, {this, &ChatVoice::OnPlayed});
    // Two requests lower the volume once, from 0.8 to 0.08 and not to 0.008, and one completion
    // brings it back.
    EXPECT_FLOAT_EQ(audio.CurrBgmVolume(), 0.08f);
    service->objects.at(0)->Tell("OnPlayComplete", 1, "7.amr");
    Run(0.1);
    EXPECT_FLOAT_EQ(audio.CurrBgmVolume(), 0.8f);
    EXPECT_EQ(played, (std::vector<bool>{true, false}));
}

}  // namespace
