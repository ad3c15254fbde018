// The machine's loudspeaker. Without one, or before `Open`, nothing sounds and nothing fails.
#pragma once
#include <memory>

#include "AudioClip.h"

namespace engine {

class AudioDevice {
public:
    // False, and a warning, when the machine has none.
    static bool Open();
    static void Close();

    // The channel that plays it, or -1, as when the same clip has just begun. A channel is free again when its clip is over.
    static int Play(std::shared_ptr<const AudioClip> clip, bool loop, float volume);
    static void SetVolume(int channel, float volume);
    static void Stop(int channel);
};

}  // namespace engine
