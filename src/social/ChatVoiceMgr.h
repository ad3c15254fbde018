// Voice messages: recorded while a button is held, uploaded and turned into text by the phone's voice service, and then
// sent like any other message.
#pragma once
#include <optional>
#include <vector>

#include "core/GameTimer.h"
#include "core/Singleton.h"
#include "social/ChatData.h"

enum class ChatVoiceState { Close, Record, Transform };

class ChatVoiceMgr : public Singleton<ChatVoiceMgr> {
public:
    // Logs the role in to the service, once.
    void InitVoiceIm();
    void OnRoleLogout();

    ChatVoiceState curState() const { return m_curState; }
    // Where the message goes is settled when the button goes down.
    void PressVoice(bool press, std::int32_t channel, std::uint64_t partner);
    // How far the finger has gone from where it began, in canvas units. Far away it sends nothing.
    void DragVoice(float distance);

    // Lowers the music meanwhile. The callback hears whether it was played.
    void PlayChatVoice(const ChatData& message, engine::Handler<bool> callback);

private:
    struct Target {
        std::int32_t channel = 0;
        std::uint64_t partner = 0;
        float seconds = 0;  // as long as it was recorded
        bool IsSamePlace(const Target& other) const { return channel == other.channel && partner == other.partner; }
    };
    // Whose upload has ended: the only one, else by its length, for an answer may never have come. None when several places fit.
    std::optional<Target> TakeTarget(std::int32_t duration);
    void StartRecord(Target target);
    void StopRecord();
    void OnLimit();
    void SetState(ChatVoiceState state);
    static void SetAudioStat(bool open);
    void HandleStopAudioSpeech(std::int32_t errorcode, std::uint64_t iRequestID, std::string strDownloadURL, std::int32_t iDuration, std::int32_t iFileSize,
                               std::string strLocalPath, std::string strText);
    void HandlePlayComplete(bool res);

    bool m_bInitVoiceIm = false, m_needSend = false, m_isPlaying = false;
    ChatVoiceState m_curState = ChatVoiceState::Close;
    Target m_target;                // of the recording
    std::vector<Target> m_waiting;  // of uploads, in their order
    float m_recordStartTime = 0, m_curBgmVum = 1;
    engine::Handler<bool> m_playCompleteCallbak;
    engine::Ref<GameTimer> m_limit;
};
