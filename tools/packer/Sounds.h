// The sounds of all subsystems: their clips and their rows of the sound table.
#pragma once
#include "Cache.h"
#include "Sources.h"
#include "engine/AudioClip.h"

namespace packer {

constexpr std::string_view kClipFolder = "Media/Sound/";

struct SoundRow {
    std::string file;
    int line;
    std::string id, mode, volume, clip;
};
struct Sounds {
    std::vector<engine::AudioClip> clips;
    std::vector<SoundRow> rows;
};

Sounds PackSounds(const Sources& sources, const Cache& cache);

}  // namespace packer
