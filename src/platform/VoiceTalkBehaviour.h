// Gets the messages of the voice rooms, and rests the channels while the program is paused.
#pragma once
#include "DVoiceTalk.h"
#include "engine/Component.h"

class VoiceTalkBehaviour : public engine::Component {
public:
    VoiceCallback callback, memberChangeAction;
    bool OnMessage(std::string_view method, const std::string& text) override;

protected:
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

private:
    void OnEvent(const std::string& text);
    bool m_isInResume = false;  // asked for, and not confirmed yet
};
