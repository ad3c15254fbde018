#include "AudioDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <map>
#include <vector>

#include "Log.h"

namespace engine {
namespace {

constexpr int kRate = 44100, kOutputs = 2, kChannels = 64;

// A clip in the device's form. It lives as long as the device: clips are few, and a channel may still read it.
struct Sound {
    std::vector<Uint8> samples;
    Mix_Chunk* chunk = nullptr;
    std::shared_ptr<const AudioClip> clip;
};
bool open = false;
std::map<const AudioClip*, Sound> sounds;

Mix_Chunk* Convert(const std::shared_ptr<const AudioClip>& clip) {
    Sound& sound = sounds[clip.get()];
    if (sound.chunk) return sound.chunk;
    sound.clip = clip;
    auto bytes = clip->m_samples.bytes;
    SDL_AudioCVT cvt;
    if (SDL_BuildAudioCVT(&cvt, AUDIO_S16SYS, static_cast<Uint8>(clip->m_channels), clip->m_rate, AUDIO_S16SYS, kOutputs, kRate) < 0) return nullptr;
    sound.samples.resize(bytes.size() * static_cast<std::size_t>(cvt.len_mult));
    std::copy(bytes.begin(), bytes.end(), sound.samples.begin());
    cvt.buf = sound.samples.data();
    cvt.len = static_cast<int>(bytes.size());
    if (cvt.needed) SDL_ConvertAudio(&cvt);
    auto length = static_cast<Uint32>(cvt.needed ? cvt.len_cvt : cvt.len);
    return sound.chunk = Mix_QuickLoad_RAW(sound.samples.data(), length);
}

int Level(float volume) { return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME); }

}  // namespace

bool AudioDevice::Open() {
    if (open) return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(kRate, AUDIO_S16SYS, kOutputs, 1024) != 0) {
        LogWarning(std::string("No sound: ") + SDL_GetError());
        return false;
    }
    Mix_AllocateChannels(kChannels);
    return open = true;
}

void AudioDevice::Close() {
    if (!std::exchange(open, false)) return;
    Mix_HaltChannel(-1);
    for (auto& [clip, sound] : sounds) Mix_FreeChunk(sound.chunk);
    sounds.clear();
    Mix_CloseAudio();
}

int AudioDevice::Play(std::shared_ptr<const AudioClip> clip, bool loop, float volume) {
    Mix_Chunk* chunk = open ? Convert(clip) : nullptr;
    if (!chunk) return -1;
    int channel = Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
    SetVolume(channel, volume);
    return channel;
}

void AudioDevice::SetVolume(int channel, float volume) {
    if (open && channel >= 0) Mix_Volume(channel, Level(volume));
}
void AudioDevice::Stop(int channel) {
    if (open && channel >= 0) Mix_HaltChannel(channel);
}

}  // namespace engine
