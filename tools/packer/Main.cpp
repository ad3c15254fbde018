#include <cstdio>

#include "Problems.h"
#include "Sounds.h"
#include "Sprites.h"
#include "engine/Files.h"

int main(int count, char** arguments) {
    if (count != 4) return std::fputs("packer SOURCES CACHE PACKAGE\n", stderr), 2;
    packer::Sources sources(arguments[1]);
    packer::Cache cache(arguments[2]);
    packer::Sounds sounds = packer::PackSounds(sources, cache);
    for (auto& c : sounds.clips) engine::WriteFile("/tmp/packer/pcm/" + c.name + ".pcm", c.m_samples.bytes);
    packer::Sprites sprites = packer::PackSprites(packer::FindSprites(sources), cache);
    return packer::Complaints() ? 1 : 0;
}
