/*
 * Plays and records voice messages through a native class that reports back through a listener
 * table. Init comes first: it hands over the listener, settles the audio folder and keeps the user
 * id that Login sends. Playing runs through a login check, a download and the play command, with
 * listener events carrying it from step to step. m_curDownloadID ties a finished download to the
 * latest request.
 */
#include "VoiceImImp.h"

#include <algorithm>

#include "VyxLib.h"
#include "engine/Files.h"
#include "engine/Format.h"
#include "engine/Log.h"
#include "engine/Paths.h"
#include "engine/Phone.h"

namespace {

constexpr std::int32_t kAlreadyLoggedIn = 7;

// The id comes from another player and becomes a file name: the ids that the service gives are numbers.
bool IsVoiceID(const std::string& voiceID) {
    // With digits only, no slash or dot can steer the path built in StartPlayAudio to another
    // folder; "12a" and an empty id are refused.
    return !voiceID.empty() && voiceID.size() <= 20 && std::all_of(voiceID.begin(), voiceID.end(), [](char c) { return c >= '0' && c <= '9'; });
}

std::int32_t Int(const engine::NativeValue& value) { return std::get<std::int32_t>(value); }
const std::string& Text(const engine::NativeValue& value) { return std::get<std::string>(value); }

}  // namespace

engine::NativeRef VoiceImImp::Sdk() { return VyxLib::HaveVoiceImSdk() ? engine::NativeClass(VyxLib::VOICE_IM_CLASS) : nullptr; }

engine::NativeRef VoiceImImp::Listener() {
    using engine::NativeArguments;
    using engine::NativeValue;
    // The comma operator runs the void call first and then yields the empty NativeValue that the
    // method must return.
    return std::make_shared<engine::NativeTable>(std::map<std::string, engine::NativeTable::Method, std::less<>>{
        {"OnLogin", [this](const NativeArguments& a) { return Int(a.at(0)) == 0 ? FinishLogin() : void(), NativeValue(); }},
        {"OnLogout", [this](const NativeArguments&) { return m_isLogined = false, NativeValue(); }},
        {"OnDownload", [this](const NativeArguments& a) { return OnDownloaded(Int(a.at(0)), Text(a.at(1)), Text(a.at(2))), NativeValue(); }},
        {"OnPlayComplete", [this](const NativeArguments& a) { return onPlayComplete(Int(a.at(0)) == 0), NativeValue(); }},
        {"OnStopAudioSpeech",
         [this](const NativeArguments& a) {
             // The id arrives signed and the cast keeps its bits: -1 becomes 18446744073709551615.
             auto requestID = static_cast<std::uint64_t>(std::get<std::int64_t>(a.at(1)));
             onStopAudioSpeech(Int(a.at(0)), requestID, Text(a.at(2)), Int(a.at(3)), Int(a.at(4)), Text(a.at(5)), Text(a.at(6)));
             return NativeValue();
         }},
    });
}

void VoiceImImp::Init(const std::string& userID, const std::string& key, const std::string& secret, ServerZone serverZone, SpeechLanguage speechLanguage) {
    engine::NativeRef sdk = Sdk();
    if (!sdk) return;
    m_loginUserID = userID;
    sdk->Tell("Init", key, secret, static_cast<std::int32_t>(serverZone));
    sdk->Tell("SetVolume", 1.0f);
    sdk->Tell("SetListener", Listener());
    sdk->Tell("SetSpeechLanguage", static_cast<std::int32_t>(speechLanguage));
    m_audioPath = sdk->Ask<std::string>("GetAudioCachePath");
    if (m_audioPath.empty()) {
        m_audioPath = engine::Format("{0}/{1}", engine::Paths::Persistent(), "Voice");
        sdk->Tell("SetAudioCachePath", m_audioPath);
    }
    engine::MakeFolder(m_audioPath);
    sdk->Tell("ClearAudioCache");
}

// The phone's layer proves who the player is: a password made of the public id would let anybody in.
void VoiceImImp::Login() {
    engine::NativeRef sdk = Sdk();
    // For a user who is already logged in the login is finished on the spot, so CheckLogin can
    // return true within the same call.
    if (sdk && sdk->Ask<std::int32_t>("Login", m_loginUserID) == kAlreadyLoggedIn) FinishLogin();
}

void VoiceImImp::FinishLogin() {
    // Set before the callback runs, because a waiting StartPlayAudio checks the flag again.
    m_isLogined = true;
    // The exchange empties the member before the call, so the callback runs once and one that it
    // stores meanwhile is kept.
    std::exchange(m_loginCallback, {})();
}

bool VoiceImImp::CheckLogin() {
    if (!m_isLogined) Login();
    return m_isLogined;
}

void VoiceImImp::Logout() {
    if (m_isLogined) Do("Logout");
}

void VoiceImImp::StartPlayAudio(const std::string& voiceID, const std::string& url) {
    if (!Sdk()) return onPlayComplete(false);
    if (!IsVoiceID(voiceID) || !engine::IsWebAddress(url)) {
        engine::LogWarning("refused a voice message with a strange id or address");
        return onPlayComplete(false);
    }
    if (!CheckLogin()) {
        // FinishLogin runs this, and the request starts over with the same arguments.
        m_loginCallback = {this, [this, voiceID, url] { StartPlayAudio(voiceID, url); }};
        return;
    }
    // Set before the download starts, since OnDownloaded drops a result whose source differs from
    // it.
    m_curDownloadID = url;
    Do("Download", url, engine::Format("{0}/{1}.amr", m_audioPath, voiceID));
}

// One that a later call took the place of plays nothing.
void VoiceImImp::OnDownloaded(std::int32_t errorcode, const std::string& source, const std::string& path) {
    if (source != m_curDownloadID) return;
    // A refused play command is reported here at once; the end of one that started comes through
    // OnPlayComplete.
    if (errorcode != 0 || !Do("Play", path)) onPlayComplete(false);
}

void VoiceImImp::StopPlayAudio() { Do("StopPlay"); }
// While the login is still under way this returns false and queues nothing, unlike StartPlayAudio,
// so the caller has to ask again.
bool VoiceImImp::StartAudioSpeech(bool needTranslate) { return Sdk() && CheckLogin() && Do(needTranslate ? "StartSpeech" : "StartRecord"); }
bool VoiceImImp::StopAudioSpeech() { return Do("StopRecord"); }
void VoiceImImp::CancleAudioMessage() { Do("CancelRecord"); }
