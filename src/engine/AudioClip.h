// Sounds, and the groups that they are played in.
#pragma once
#include "Asset.h"

namespace engine {

class AudioClip final : public Asset {
public:
    std::int32_t m_rate = 44100, m_channels = 1;
    SharedBytes m_samples;  // signed, 16 bits, the channels in turn

    float Length() const {  // seconds
        return static_cast<float>(m_samples.bytes.size() / 2 / static_cast<std::size_t>(m_channels)) / static_cast<float>(m_rate);
    }

    static void Fields(auto field) {
        field("rate", &AudioClip::m_rate);
        field("channels", &AudioClip::m_channels);
        field("samples", &AudioClip::m_samples);
    }
    bool Loaded() const { return m_rate > 0 && (m_channels == 1 || m_channels == 2); }
};

class AudioMixer final : public Asset {
public:
    std::vector<std::string> m_groups;  // paths, "Master/Bgm"

    static void Fields(auto field) { field("groups", &AudioMixer::m_groups); }
};

}  // namespace engine
