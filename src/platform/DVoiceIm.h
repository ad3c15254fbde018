// Recorded voice messages: record, upload, play.
#pragma once
#include "VoiceInitCfg.h"
#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

// Error, request id, address of the uploaded message, seconds, file size, local path, recognised text.
using OnStopAudioSpeech = engine::Handler<std::int32_t, std::uint64_t, std::string, std::int32_t, std::int32_t, std::string, std::string>;

// The answers here hold where no service is registered.
class IVoiceIm {
public:
    virtual ~IVoiceIm() = default;
    // Has to be true here, the opposite of what a working service answers, so that callers can
    // leave voice messages out when nothing is registered.
    virtual bool IsDisableVoiceIm() { return true; }
    virtual void Init(const std::string& /*userID*/, const std::string& /*key*/, const std::string& /*secret*/, ServerZone, SpeechLanguage) {}
    virtual void Login() {}
    virtual void Logout() {}
    virtual void StartPlayAudio(const std::string& /*voiceID*/, const std::string& /*url*/) {}
    virtual void StopPlayAudio() {}
    // False means that no recording was started, so no message is to be expected through the
    // OnStopAudioSpeech callback.
    virtual bool StartAudioSpeech(bool /*needTranslate*/) { return false; }
    virtual bool StopAudioSpeech() { return false; }
    virtual void CancleAudioMessage() {}
    virtual void SetLoginCallback(engine::Handler<>) {}
    virtual void SetPlayCompleteCallback(engine::Handler<bool>) {}
    virtual void SetStopAudioSpeechCallback(OnStopAudioSpeech) {}
};

// Forwards each call to the registered service, or to an object with the base class's answers.
// Callers therefore need no null checks, but should ask IsDisableVoiceIm before relying on a
// result.
class DVoiceIm : public BaseClsTemplate<IVoiceIm> {
public:
    static bool IsDisableVoiceIm() { return Im().IsDisableVoiceIm(); }
    // Takes the settings apart, so that a service depends on the single values and not on
    // VoiceInitCfg.
    static void Init(const std::string& userID, const VoiceInitCfg& cfg) { Im().Init(userID, cfg.key, cfg.secret, cfg.serverZone, cfg.speechLanguage); }
    static void Login() { Im().Login(); }
    static void Logout() { Im().Logout(); }
    static void StartPlayAudio(const std::string& voiceID, const std::string& url) { Im().StartPlayAudio(voiceID, url); }
    static void StopPlayAudio() { Im().StopPlayAudio(); }
    static bool StartAudioSpeech(bool needTranslate) { return Im().StartAudioSpeech(needTranslate); }
    static bool StopAudioSpeech() { return Im().StopAudioSpeech(); }
    static void CancleAudioMessage() { Im().CancleAudioMessage(); }
    static void SetLoginCallback(engine::Handler<> callback) { Im().SetLoginCallback(std::move(callback)); }
    static void SetPlayCompleteCallback(engine::Handler<bool> callback) { Im().SetPlayCompleteCallback(std::move(callback)); }
    // Handed to whatever is registered at this moment. Set before registration, a callback goes to
    // the empty object, which keeps nothing, and it isn't passed on later; the other two setters
    // work likewise.
    static void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) { Im().SetStopAudioSpeechCallback(std::move(callback)); }

private:
    // Looks at m_imp on each call, so a service registered later is used from the next call on.
    static IVoiceIm& Im() {
        // Needs IVoiceIm to stay constructible: a pure virtual method added there would break this
        // line, so new methods need a default body.
        static IVoiceIm nobody;
        return m_imp ? *m_imp : nobody;
    }
};
