// Voice rooms: channels in which several players talk.
#pragma once
#include "VoiceInitCfg.h"
#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

// The values are spelled out because they arrive as numbers in the first part of VoiceCallback's
// text. An entry added without a value takes its predecessor's plus one: after JOIN_OK that would
// be 3.
enum class EVoiceEvent : std::int32_t {
    JOIN_OK = 2,
    RESUMED = 7,
    RECONNECTING = 10,
    OTHERS_MIC_ON = 16,
    OTHERS_MIC_OFF = 17,
    OTHERS_VOICE_ON = 20,
    OTHERS_VOICE_OFF = 21,
    LOCAL_MIC_ON = 29,
    LOCAL_MIC_OFF = 30,
    EndOfEvents = 1000  // `EOF` is a macro
};
enum class EVoiceTalkErrorCode : std::int32_t { SUCCESS = 0, UNKNOWN = -1000 };
// Counted from 0, so LISTENER is 3 and HOST is 5. A role inserted in the middle shifts all those
// after it; add new ones at the end.
enum class EVoiceUserRole : std::int32_t { NONE, TALKER_FREE, TALKER_ON_DEMAND, LISTENER, COMMANDER, HOST, GUSET };

using VoiceCallback = engine::Handler<std::string>;  // "event,error,channel,parameter"

// The answers here hold where no service is registered.
class IVoiceTalk {
public:
    virtual ~IVoiceTalk() = default;
    // False by default, so that a build without a voice service looks the same to callers as a
    // phone that can't run one.
    virtual bool IsAvailable() { return false; }  // on this phone
    virtual void Init(const std::string& /*key*/, const std::string& /*secret*/, ServerZone) {}
    virtual void UnInit() {}
    // The default refuses, as do the other methods with a bool result: a caller that checks it
    // never takes itself to be in a room that nobody serves.
    virtual bool JoinChannel(const std::string& /*userID*/, const std::string& /*roomID*/, EVoiceUserRole, bool /*checkRoomExist*/) { return false; }
    virtual bool LeaveAllChannel() { return false; }
    virtual bool SetSpeakToChannel(const std::string& /*roomID*/) { return false; }
    virtual void SetSpeakerMute(bool /*mute*/) {}
    virtual void SetMicrophoneMute(bool /*mute*/) {}
    virtual bool SetVolume(std::uint32_t /*volume*/) { return false; }
    virtual void SetVadCallbackEnabled(bool /*enable*/) {}
    virtual bool SetHeadsetMonitorOn(bool /*state*/) { return false; }
    virtual void SetEventCallback(VoiceCallback) {}
    virtual void SetReleaseMicWhenMute(bool /*autoRelease*/) {}
    // This and ResumeMicSync are a pair, chosen between by the single flag of
    // DVoiceTalk::ReleaseMicSync.
    virtual void ReleaseMicSync() {}
    virtual void ResumeMicSync() {}
    virtual void SetListenOtherVoice(const std::string& /*userID*/, bool /*isOn*/) {}
    virtual void GetChannelUserList(const std::string& /*channelID*/, std::int32_t /*maxCount*/, bool /*notifyMemChange*/) {}
    virtual void SetOnMemberChangeCallback(VoiceCallback) {}
};

// The static face of the voice rooms. It keeps no state of its own, neither the room nor the mute
// flags nor the volume, so whatever has to survive a change of service must be set again by the
// caller.
class DVoiceTalk : public BaseClsTemplate<IVoiceTalk> {
public:
    // Passes on three of the settings; speechLanguage is used by DVoiceIm only, which shares the
    // same VoiceInitCfg.
    static void Init(const VoiceInitCfg& cfg) { Talk().Init(cfg.key, cfg.secret, cfg.serverZone); }
    static void UnInit() { Talk().UnInit(); }
    static bool IsAvailable() { return Talk().IsAvailable(); }
    static bool JoinChannel(const std::string& userID, const std::string& roomID, EVoiceUserRole userRole, bool checkRoomExist) {
        return Talk().JoinChannel(userID, roomID, userRole, checkRoomExist);
    }
    static bool LeaveAllChannel() { return Talk().LeaveAllChannel(); }
    static bool SetSpeakToChannel(const std::string& roomID) { return Talk().SetSpeakToChannel(roomID); }
    // Nothing comes back, so a caller can't tell from this call whether the change took effect;
    // the same goes for the microphone.
    static void SetSpeakerMute(bool mute) { Talk().SetSpeakerMute(mute); }
    static void SetMicrophoneMute(bool mute) { Talk().SetMicrophoneMute(mute); }
    // The volume is unsigned and passed on unchecked. A negative number given by a caller wraps
    // around: -1 becomes 4294967295.
    static bool SetVolume(std::uint32_t volume) { return Talk().SetVolume(volume); }
    // Whether the service tells who is talking.
    static void SetVadCallbackEnabled(bool enable) { Talk().SetVadCallbackEnabled(enable); }
    static bool SetHeadsetMonitorOn(bool state) { return Talk().SetHeadsetMonitorOn(state); }
    // Lost before `Init`.
    static void SetEventCallback(VoiceCallback callback) { Talk().SetEventCallback(std::move(callback)); }
    static void SetReleaseMicWhenMute(bool autoRelease) { Talk().SetReleaseMicWhenMute(autoRelease); }
    // True hands the microphone back to the system, false takes it again.
    static void ReleaseMicSync(bool release) { release ? Talk().ReleaseMicSync() : Talk().ResumeMicSync(); }
    static void SetListenOtherVoice(const std::string& userID, bool isOn) { Talk().SetListenOtherVoice(userID, isOn); }
    // Returns no list, as the method is void. A caller needs another way to receive the members,
    // for which SetOnMemberChangeCallback takes a handler.
    static void GetChannelUserList(const std::string& channelID, std::int32_t maxCount, bool notifyMemChange) {
        Talk().GetChannelUserList(channelID, maxCount, notifyMemChange);
    }
    // Without a service the handler is discarded, so registration has to come first here too.
    static void SetOnMemberChangeCallback(VoiceCallback callback) { Talk().SetOnMemberChangeCallback(std::move(callback)); }

private:
    // The one place that decides between the service and the empty object; calling m_imp directly
    // elsewhere would bring back the null case.
    static IVoiceTalk& Talk() {
        static IVoiceTalk nobody;
        return m_imp ? *m_imp : nobody;
    }
};
