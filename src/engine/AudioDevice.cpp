#include "AudioDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

#include "Log.h"

namespace engine {
namespace {

// As the package's sounds are, so that they are played from their own bytes.
constexpr int kRate = 32000, kOutputs = 1, kChannels = 64;

// What a channel plays, as long as it does.
struct Sound {
    std::shared_ptr<const AudioClip> clip;
    std::vector<Uint8> converted;  // of a clip in another form
    Mix_Chunk* chunk = nullptr;
    Uint32 since = 0;
};
bool open = false;
std::array<Sound, kChannels> sounds;

void Forget(Sound& sound) {
    if (sound.chunk) Mix_FreeChunk(sound.chunk);
    sound = {};
}
void ForgetPlayed() {
    for (int channel = 0; channel < kChannels; ++channel)
        if (Sound& sound = sounds[static_cast<std::size_t>(channel)]; sound.chunk && !Mix_Playing(channel)) Forget(sound);
}

Sound Prepare(std::shared_ptr<const AudioClip> clip) {
    Sound sound;
    const std::string_view bytes = clip->m_samples.bytes;
    SDL_AudioCVT cvt;
    const int needed = SDL_BuildAudioCVT(&cvt, AUDIO_S16SYS, static_cast<Uint8>(clip->m_channels), clip->m_rate, AUDIO_S16SYS, kOutputs, kRate);
    // Whole samples only, whatever the file says.
    std::size_t length = bytes.size() / 2 / static_cast<std::size_t>(clip->m_channels) * 2 * static_cast<std::size_t>(clip->m_channels);
    if (needed < 0 || length == 0 || length > (std::size_t{1} << 28)) return sound;
    auto* samples = reinterpret_cast<Uint8*>(const_cast<char*>(bytes.data()));  // the mixer only reads them
    if (needed) {
        sound.converted.resize(length * static_cast<std::size_t>(cvt.len_mult));
        std::copy_n(samples, length, sound.converted.begin());
        cvt.buf = samples = sound.converted.data();
        cvt.len = static_cast<int>(length);
        SDL_ConvertAudio(&cvt);
        length = static_cast<std::size_t>(cvt.len_cvt);
    }
    sound.chunk = Mix_QuickLoad_RAW(samples, static_cast<Uint32>(length));
    sound.clip = std::move(clip);
    return sound;
}

int Level(float volume) { return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME); }

}  // namespace

bool AudioDevice::Open() {
    if (open) return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudioDevice(kRate, AUDIO_S16SYS, kOutputs, 1024, nullptr, 0) != 0) {
        LogWarning(std::string("No sound: ") + SDL_GetError());
        return false;
    }
    Mix_AllocateChannels(kChannels);
    return open = true;
}

void AudioDevice::Close() {
    if (!std::exchange(open, false)) return;
    Mix_HaltChannel(-1);
    for (Sound& sound : sounds) Forget(sound);
    Mix_CloseAudio();
}

int AudioDevice::Play(std::shared_ptr<const AudioClip> clip, bool loop, float volume) {
    if (!open) return -1;
    ForgetPlayed();
    // Several at once, such as the doors of a room, would add up to a bang.
    constexpr Uint32 kApart = 100;
    const Uint32 now = SDL_GetTicks();
    if (!loop && std::ranges::any_of(sounds, [&](const Sound& other) { return other.clip == clip && now - other.since < kApart; })) return -1;
    Sound sound = Prepare(std::move(clip));
    sound.since = now;
    const int channel = sound.chunk ? Mix_PlayChannel(-1, sound.chunk, loop ? -1 : 0) : -1;
    if (channel < 0) return Forget(sound), -1;
    SetVolume(channel, volume);
    // Another clip may have ended there a moment ago.
    std::swap(sounds[static_cast<std::size_t>(channel)], sound);
    Forget(sound);
    return channel;
}

void AudioDevice::SetVolume(int channel, float volume) {
    if (open && channel >= 0) Mix_Volume(channel, Level(volume));
}
void AudioDevice::Stop(int channel) {
    if (!open || channel < 0) return;
    Mix_HaltChannel(channel);
    Forget(sounds[static_cast<std::size_t>(channel)]);
}

}  // namespace engine
