// The mixer's groups: one for music, one for everything else.
#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class AudioMixer;
}

enum class GameAudioMixType : std::int32_t { Bgm = 1, VFX, TypeMax };

class AudioMixMgr {
public:
    // Its whole path. Fatal when the mixer lacks it.
    const std::string& GetGroup(GameAudioMixType type);

private:
    std::shared_ptr<engine::AudioMixer> m_mix;
    std::array<std::string, static_cast<int>(GameAudioMixType::TypeMax)> m_allMixGroup;
};
