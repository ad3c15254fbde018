// The voice messages of the phone's layer. Where it has none every operation does nothing.
#pragma once
#include "DVoiceIm.h"
#include "engine/Native.h"

// The native listener captures this object, so it has to outlive the events of that layer.
class VoiceImImp : public IVoiceIm, public engine::Ending {
public:
    bool IsDisableVoiceIm() override { return !Sdk(); }
    void Init(const std::string& userID, const std::string& key, const std::string& secret, ServerZone serverZone, SpeechLanguage speechLanguage) override;
    void Login() override;
    void Logout() override;
    // Waits for the login when need be; the latest call wins.
    void StartPlayAudio(const std::string& voiceID, const std::string& url) override;
    void StopPlayAudio() override;
    bool StartAudioSpeech(bool needTranslate) override;
    bool StopAudioSpeech() override;
    void CancleAudioMessage() override;
    void SetLoginCallback(engine::Handler<> callback) override { m_loginCallback = std::move(callback); }
    void SetPlayCompleteCallback(engine::Handler<bool> callback) override { onPlayComplete = std::move(callback); }
    void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) override { onStopAudioSpeech = std::move(callback); }

private:
    static engine::NativeRef Sdk();
    // True only when the native class exists and the method answers 0, so false covers both a
    // missing layer and an error code. The method must return a 32-bit integer, as that is the
    // type asked for.
    template <class... A> static bool Do(std::string_view method, const A&... args) {
        engine::NativeRef sdk = Sdk();
        return sdk && sdk->Ask<std::int32_t>(method, args...) == 0;
    }
    engine::NativeRef Listener();
    bool CheckLogin();
    void FinishLogin();
    void OnDownloaded(std::int32_t errorcode, const std::string& source, const std::string& path);

    std::string m_audioPath;
    // Logout leaves this true; the OnLogout event clears it.
    bool m_isLogined = false;
    // Holds the address of the latest download, not the voice id.
    std::string m_curDownloadID;
    OnStopAudioSpeech onStopAudioSpeech;
    engine::Handler<bool> onPlayComplete;
    // One slot shared by SetLoginCallback and a StartPlayAudio that waits for the login: the later
    // one replaces the earlier.
    engine::Handler<> m_loginCallback;
    std::string m_loginUserID;
};
