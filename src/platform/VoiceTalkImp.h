// The voice rooms of the phone's layer. Without them, and before a successful `Init`, nothing happens.
#pragma once
#include "DVoiceTalk.h"
#include "VoiceTalkBehaviour.h"
#include "engine/Format.h"
#include "engine/Log.h"
#include "engine/Native.h"

// Two routes lead to the service: Do checks m_inited and logs the result, while CallSdk sends the
// call whenever the native class exists. CallSdk is static, which lets VoiceTalkBehaviour pause
// and resume without holding an instance.
class VoiceTalkImp : public IVoiceTalk {
public:
    void Init(const std::string& key, const std::string& secret, ServerZone serverZone) override;
    void UnInit() override;
    // Looks only for the native class, so it can be true before Init.
    bool IsAvailable() override { return static_cast<bool>(engine::NativeClass("engine.VoiceRooms")); }
    bool JoinChannel(const std::string& userID, const std::string& roomID, EVoiceUserRole userRole, bool checkRoomExist) override;
    bool LeaveAllChannel() override { return Do("LeaveAllChannel"); }
    bool SetSpeakToChannel(const std::string& roomID) override { return Do("SetSpeakToChannel", roomID); }
    void SetSpeakerMute(bool mute) override { Do("SetSpeakerMute", mute); }
    void SetMicrophoneMute(bool mute) override { Do("SetMicrophoneMute", mute); }
    bool SetVolume(std::uint32_t volume) override;
    // Goes straight to CallSdk: it is sent before Init too, and its result is dropped.
    void SetVadCallbackEnabled(bool enable) override { CallSdk("SetVadCallbackEnabled", enable); }
    bool SetHeadsetMonitorOn(bool state) override { return Do("SetHeadsetMonitorOn", state, state); }  // microphone, background
    // Needs the behaviour that Init creates. A callback given earlier is dropped, and an Init that
    // runs again after UnInit makes a new behaviour, whose callbacks must be set again.
    void SetEventCallback(VoiceCallback callback) override {
        if (m_behaviour) m_behaviour->callback = std::move(callback);
    }
    void SetReleaseMicWhenMute(bool autoRelease) override { Do("SetReleaseMicWhenMute", autoRelease); }
    void ReleaseMicSync() override { Do("ReleaseMicSync"); }
    void ResumeMicSync() override { Do("ResumeMicSync"); }
    void SetListenOtherVoice(const std::string& userID, bool isOn) override { Do("SetListenOtherVoice", userID, isOn); }
    void GetChannelUserList(const std::string& channelID, std::int32_t maxCount, bool notifyMemChange) override {
        Do("GetChannelUserList", channelID, maxCount, notifyMemChange);
    }
    void SetOnMemberChangeCallback(VoiceCallback callback) override {
        if (m_behaviour) m_behaviour->memberChangeAction = std::move(callback);
    }

    // The service's result, 0 for success.
    template <class... A> static std::int32_t CallSdk(std::string_view method, const A&... args) {
        engine::NativeRef sdk = engine::NativeClass("engine.VoiceRooms");
        return sdk ? sdk->Ask<std::int32_t>(method, args...) : static_cast<std::int32_t>(EVoiceTalkErrorCode::UNKNOWN);
    }

private:
    // Returns false without a call or a log line when not initialised. The fold appends each
    // argument after a space, so Do("SetSpeakToChannel", "r1") logs "voice room: SetSpeakToChannel
    // r1" on success.
    template <class... A> bool Do(std::string_view method, const A&... args) {
        return m_inited && Succeeded((std::string(method) + ... + engine::Format(" {0}", args)), CallSdk(method, args...));
    }
    // Logs what was done, too.
    static bool Succeeded(std::string_view what, std::int32_t result);
    // Set from the result of the native Init and cleared only by an UnInit that returns 0.
    bool m_inited = false;
    engine::Ref<VoiceTalkBehaviour> m_behaviour;
};
