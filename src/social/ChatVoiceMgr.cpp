/*
 * Takes a voice message through three states: pressing the button leads from Close to Record,
 * releasing it leads to Transform if the service takes the upload, and an answer or a time limit
 * leads back to Close. SetState alone changes m_curState, and with it the window, the sound and
 * the limit. Targets of uploads wait in m_waiting apart from the state, so a late answer can still
 * be sent to its own place. Playing has a flag of its own and does not touch the states.
 */
#include "social/ChatVoiceMgr.h"

#include <algorithm>
#include <cmath>

#include "core/BaseConfigInfo.h"
#include "core/DLogger.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "platform/DVoiceIm.h"
#include "social/ChatSys.h"
#include "ui/AudioSys.h"
#include "ui/LocalizationManager.h"
#include "ui/UISys.h"

void ChatVoiceMgr::InitVoiceIm() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Without a player the flag stays false and a later call tries again. Once it is set, further
    // calls return here until OnRoleLogout clears it.
    if (!player || std::exchange(m_bInitVoiceIm, true)) return;
    DVoiceIm::Init(std::to_string(player->roleid), LocalizationManager::Instance().GetVoiceInitCfg());
    DVoiceIm::Login();
    DVoiceIm::SetPlayCompleteCallback({this, &ChatVoiceMgr::HandlePlayComplete});
    DVoiceIm::SetStopAudioSpeechCallback({this, &ChatVoiceMgr::HandleStopAudioSpeech});
}

void ChatVoiceMgr::OnRoleLogout() {
    // Asked before SetState, which overwrites the state.
    if (m_curState == ChatVoiceState::Record) DVoiceIm::CancleAudioMessage();
    SetState(ChatVoiceState::Close);
    // With no targets left, an answer that comes after the logout is dropped and not sent in the
    // name of the next role.
    m_waiting.clear();
    if (std::exchange(m_bInitVoiceIm, false)) DVoiceIm::Logout();
}

// ---- recording

void ChatVoiceMgr::PressVoice(bool press, std::int32_t channel, std::uint64_t partner) {
    InitVoiceIm();
    if (press && m_curState == ChatVoiceState::Close) StartRecord({channel, partner});
    if (!press && m_curState == ChatVoiceState::Record) StopRecord();
}

void ChatVoiceMgr::StartRecord(Target target) {
    // A private message needs a partner, so without one nothing is recorded and the state stays
    // Close.
    if (target.channel == net::CS_CHAT_PRIATE && target.partner <= ChatSys::kNobody) return;
    if (!DVoiceIm::StartAudioSpeech(!LocalizationManager::Instance().IsMulitLanguage())) return DLogger::Error("a voice message could not be recorded");
    m_target = target;
    m_needSend = true;
    m_recordStartTime = GameTime::time;
    SetState(ChatVoiceState::Record);
}

void ChatVoiceMgr::StopRecord() {
    constexpr float kShortest = 1;
    // A press of 0.6 seconds gets the tip, and clearing m_needSend makes the lines below cancel
    // the recording.
    if (GameTime::time - m_recordStartTime < kShortest) {
        m_needSend = false;
        UISys::Mgr().ShowTipMsg(ID_LABEL_CHAT_TOO_SHORT);
    }
    if (!m_needSend) DVoiceIm::CancleAudioMessage();
    const bool isSent = m_needSend && DVoiceIm::StopAudioSpeech();
    // The length must be set before the target is copied into m_waiting, because TakeTarget
    // compares it with the answer's duration.
    m_target.seconds = GameTime::time - m_recordStartTime;
    if (isSent) m_waiting.push_back(m_target);
    SetState(isSent ? ChatVoiceState::Transform : ChatVoiceState::Close);
}

void ChatVoiceMgr::DragVoice(float distance) {
    constexpr float kFar = 120;
    // At exactly 120 the message is still sent. Once cancelled it stays so, even if the finger
    // returns, and CancelVoice goes out once for a recording.
    if (!m_needSend || distance <= kFar) return;
    m_needSend = false;
    GameEvent::Get<IChatUI>()->CancelVoice();
}

void ChatVoiceMgr::SetState(ChatVoiceState state) {
    constexpr float kLongestRecord = 30, kLongestTransform = 15;
    // A repeated state neither restarts the limit nor tells the window again.
    if (state == m_curState) return;
    // Sound comes back on leaving Record, whichever way that happens, so this has to look at the
    // old state before it is replaced.
    if (m_curState == ChatVoiceState::Record) SetAudioStat(true);
    m_curState = state;
    // One timer serves both limits. The old one has to go, or the recording's limit could end the
    // transform early.
    GameTimerMgr::Instance().DestroyTimer(m_limit);
    switch (state) {
        case ChatVoiceState::Close: return GameEvent::Get<IChatUI>()->CloseChatVoiceUI();
        case ChatVoiceState::Transform: GameEvent::Get<IChatUI>()->TransformVoice(); break;
        case ChatVoiceState::Record:
            GameEvent::Get<IChatUI>()->ShowChatVoiceUI();
            SetAudioStat(false);
            break;
    }
    const float longest = state == ChatVoiceState::Record ? kLongestRecord : kLongestTransform;
    m_limit = GameTimerMgr::Instance().CreateOnceTimer("chat voice", longest, {this, &ChatVoiceMgr::OnLimit});
}

// Ends a recording after 30 seconds without sending it, or the wait for an answer after 15. In the
// second case the target stays in m_waiting, so an answer that comes later is still sent.
void ChatVoiceMgr::OnLimit() {
    const bool isRecording = m_curState == ChatVoiceState::Record;
    if (isRecording) DVoiceIm::CancleAudioMessage();
    UISys::Mgr().ShowTipMsg(isRecording ? ID_LABEL_CHAT_SPEECH_TIMEOUT : ID_LABEL_CHAT_TRANSFORM_TIMEOUT);
    SetState(ChatVoiceState::Close);
}

// Silence, so that the microphone hears the player only; afterwards as the player has set it.
void ChatVoiceMgr::SetAudioStat(bool open) {
    AudioMgr& audio = AudioSys::GameMgr();
    audio.StopOrStartAllBgm(!open || audio.GetBgmMuteState());
    audio.StopOrStartAllUIEffect(!open || audio.GetEffectMuteState());
}

std::optional<ChatVoiceMgr::Target> ChatVoiceMgr::TakeTarget(std::int32_t duration) {
    // A single waiting upload fits any duration. With 4.6 and 9.2 seconds waiting, an answer of 5
    // fits the first only, as 0.4 is within 1 and 4.2 is not.
    const auto fits = [=, isOnly = m_waiting.size() == 1](const Target& target) {
        return isOnly || std::abs(target.seconds - static_cast<float>(duration)) <= 1;
    };
    const auto first = std::ranges::find_if(m_waiting, fits);
    if (first == m_waiting.end()) return std::nullopt;
    const Target found = *first;
    // If 4.6 and 5.3 seconds wait for different partners, an answer of 5 fits both and none is
    // returned, so that nothing reaches the wrong person. This is worked out before the erase,
    // which happens either way.
    const bool isSure = std::ranges::all_of(m_waiting, [&](const Target& other) { return !fits(other) || other.IsSamePlace(found); });
    m_waiting.erase(first);
    return isSure ? std::optional(found) : std::nullopt;
}

// May come when the player no longer waits, or records another message already.
void ChatVoiceMgr::HandleStopAudioSpeech(std::int32_t errorcode, std::uint64_t iRequestID, std::string strDownloadURL, std::int32_t iDuration, std::int32_t,
                                         std::string, std::string strText) {
    if (m_waiting.empty()) return;
    const std::optional<Target> target = TakeTarget(iDuration);
    // The window closes for the latest recording, recognised by its length, or when the target is
    // unclear. An answer to an older upload leaves it open.
    if (m_curState == ChatVoiceState::Transform && (!target || target->seconds == m_target.seconds)) SetState(ChatVoiceState::Close);
    if (errorcode != 0 || !target) return UISys::Mgr().ShowTipMsg(ID_LABEL_CHAT_SPEECH_FAILD);
    if (strText.empty() && BaseConfigInfo::LocalAreaType != LocalAreaType::INDO) strText = TextConfigMgr::Instance().GetText(ID_LABEL_CHAT_UNKOWN_VOICE);
    ChatMsgParam message(target->channel, std::move(strText));
    if (target->channel == net::CS_CHAT_PRIATE) message.toRoleId = target->partner;
    message.voiceId = std::to_string(iRequestID);
    message.url = std::move(strDownloadURL);
    message.time = iDuration;
    ChatSys::Instance().SendChatMsgReq(message, true, {});
}

// ---- playing

void ChatVoiceMgr::PlayChatVoice(const ChatData& message, engine::Handler<bool> callback) {
    constexpr float kBehindVoices = 0.1f;
    InitVoiceIm();
    DVoiceIm::StopPlayAudio();
    HandlePlayComplete(true);  // the service says nothing about one that was stopped
    m_isPlaying = true;
    m_playCompleteCallbak = std::move(callback);
    // Read only after HandlePlayComplete has restored the volume. Otherwise a message started
    // during another would keep the lowered volume as the normal one.
    m_curBgmVum = AudioSys::GameMgr().CurrBgmVolume();
    AudioSys::GameMgr().SetAllBgmVolume(kBehindVoices * m_curBgmVum);
    DVoiceIm::StartPlayAudio(message.voiceId, message.voiceUrl);
}

void ChatVoiceMgr::HandlePlayComplete(bool res) {
    // Does nothing when no message is playing, so PlayChatVoice can call it every time and a
    // second report for the same message has no effect.
    if (!std::exchange(m_isPlaying, false)) return;
    AudioSys::GameMgr().SetAllBgmVolume(m_curBgmVum);
    // The callback is taken out before it runs, so it may start another message without its new
    // callback being wiped afterwards.
    std::exchange(m_playCompleteCallbak, {})(res);
}
