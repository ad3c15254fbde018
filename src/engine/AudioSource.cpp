/*
 * Plays a node's clip through the shared device and judges by the unscaled clock whether it still
 * sounds.
 */
#include "AudioSource.h"

#include "AudioDevice.h"
#include "Clock.h"

namespace engine {
namespace {
const RegisterComponent<AudioSource> registeredSource;
const RegisterComponent<AudioListener> registeredListener;
}  // namespace

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    // Must come before the new clip is stored, while the channel still belongs to the old one.
    if (clip != m_clip) Stop();
    m_clip = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
    m_volume = volume;
    if (IsPlaying()) AudioDevice::SetVolume(m_channel, HeardVolume());
}
void AudioSource::SetMute(bool mute) {
    m_mute = mute;
    SetVolume(m_volume);
}

void AudioSource::Play() {
    Stop();
    if (!m_clip || !IsActiveAndEnabled()) return;
    m_playing = true;
    // Set whatever the device answers: with channel -1 the source still counts as playing for the
    // clip's length.
    m_ends = static_cast<double>(Clock::UnscaledTime()) + m_clip->Length();
    m_channel = AudioDevice::Play(m_clip, m_loop, HeardVolume());
}

void AudioSource::Stop() {
    // Once the clip is over, the device may have given this channel to another source, so it is
    // left alone.
    if (IsPlaying()) AudioDevice::Stop(m_channel);
    m_playing = false;
    m_channel = -1;
}

bool AudioSource::IsPlaying() const { return m_playing && (m_loop || Clock::UnscaledTime() < m_ends); }

}  // namespace engine
