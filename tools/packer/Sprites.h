// Drawings become sprites in sets. Small ones share the pictures of their subsystem's set; a large one is a set of its
// own, so that a background is in memory only while it is wanted.
#pragma once
#include <map>

#include "Cache.h"
#include "Sources.h"
#include "engine/SpriteSet.h"

namespace packer {

struct Sprites {
    std::vector<engine::SpriteSet> sets;
    std::map<std::string, std::string> setOf;  // by sprite
};

Sprites PackSprites(const Sources& sources, const Cache& cache);

}  // namespace packer
