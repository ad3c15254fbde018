// Sounds on nodes. Whether one plays is known from its length and the clock, so a program without a sound device behaves
// the same.
#pragma once
#include <memory>
#include <string>

#include "AudioClip.h"
#include "Component.h"

namespace engine {

class AudioSource : public Component {
public:
    static void Fields(auto field) {
        field("volume", &AudioSource::m_volume);
        field("mute", &AudioSource::m_mute);
        field("loop", &AudioSource::m_loop);
        field("spatialBlend", &AudioSource::m_spatialBlend);
        field("group", &AudioSource::m_group);
        field("clip", &AudioSource::m_clip);
    }

    const std::shared_ptr<AudioClip>& Clip() const { return m_clip; }
    void SetClip(std::shared_ptr<AudioClip> clip);
    // Above 1 is allowed; what comes out never is.
    float Volume() const { return m_volume; }
    void SetVolume(float volume);
    bool Mute() const { return m_mute; }
    void SetMute(bool mute);
    bool Loop() const { return m_loop; }
    void SetLoop(bool loop) { m_loop = loop; }
    // 0: heard alike everywhere; 1: at its place. Kept only.
    float SpatialBlend() const { return m_spatialBlend; }
    void SetSpatialBlend(float blend) { m_spatialBlend = blend; }
    // The mixer's group, "Master/Bgm".
    const std::string& Group() const { return m_group; }
    void SetGroup(std::string group) { m_group = std::move(group); }

    // From the start, also when it plays already. Nothing happens without a clip or on a hidden node.
    void Play();
    void Stop();
    bool IsPlaying() const;

protected:
    void OnDisable() override { Stop(); }

private:
    float HeardVolume() const { return m_mute ? 0 : m_volume; }
    std::shared_ptr<AudioClip> m_clip;
    std::string m_group;
    float m_volume = 1, m_spatialBlend = 0;
    double m_ends = 0;  // unscaled time
    bool m_mute = false, m_loop = false, m_playing = false;
    int m_channel = -1;  // of the device
};

// One hears; its place is kept only.
class AudioListener : public Component {};

}  // namespace engine
