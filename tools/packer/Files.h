// What needs little work: lists and settings, materials, pictures beside the bundles, sounds, sprite sets.
#pragma once
#include "Package.h"
#include "Sounds.h"
#include "Sources.h"
#include "Sprites.h"

namespace packer {

void PackFiles(const Sources& sources, const Cache& cache, Package& package);
void PackSoundClips(Sounds& sounds, Package& package);
void PackSpriteSets(Sprites& sprites, Package& package);

}  // namespace packer
