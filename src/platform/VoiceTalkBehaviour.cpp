/*
 * Routes native voice messages to two callbacks and pauses or resumes the channels with the
 * program. Both paths share m_isInResume: a resume request sets it, a successful RESUMED event
 * clears it, and pause requests in between are skipped.
 */
#include "VoiceTalkBehaviour.h"

#include "VoiceTalkImp.h"
#include "engine/Number.h"

bool VoiceTalkBehaviour::OnMessage(std::string_view method, const std::string& text) {
    if (method == "OnEvent") OnEvent(text);
    else if (method == "OnMemberChange") memberChangeAction(text);
    else return false;
    return true;
}

void VoiceTalkBehaviour::OnEvent(const std::string& text) {
    // The text is read as event,error. Text that is too short or not numeric leaves the flag alone
    // but still reaches the callback.
    std::vector<std::string> parts = engine::Split(text, ",");
    std::int32_t event = 0, error = -1;
    if (parts.size() > 1 && engine::ReadNumber(parts[0], event) && engine::ReadNumber(parts[1], error) &&
        event == static_cast<std::int32_t>(EVoiceEvent::RESUMED) && error == 0)
        m_isInResume = false;
    callback(text);
}

void VoiceTalkBehaviour::OnApplicationPause(bool paused) {
    if (paused && m_isInResume) return;
    m_isInResume = !paused;
    VoiceTalkImp::CallSdk(paused ? "PauseChannel" : "ResumeChannel");
}

void VoiceTalkBehaviour::OnApplicationQuit() { VoiceTalkImp::CallSdk("UnInit"); }
