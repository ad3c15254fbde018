// Drawings become sprites: a set for each subsystem, one for all figures, one for each map. Every sprite keeps a picture
// of its own; the client decodes it when it is first seen and places it beside others then.
#pragma once
#include <map>

#include "Cache.h"
#include "Drawing.h"
#include "Sources.h"
#include "engine/SpriteSet.h"

namespace packer {

// A sprite to be, and the drawing that it is taken from.
struct SpriteSource {
    std::string name, set, file;
    Shot shot;
    engine::Vec2 size;  // natural size
    float stretch = 0;
    engine::Vec2 pivot{0.5f, 0.5f};
    bool cut = false;         // its empty rim is cut off, and the pivot stays where it was
    bool opaque = false;      // stored without alpha, and much smaller
    bool mayBeEmpty = false;  // then there is no such sprite
};

struct Sprites {
    std::vector<engine::SpriteSet> sets;
    std::map<std::string, std::string, std::less<>> setOf;  // by sprite
};

// As PNG, or as JPEG when it is as large as half a screen, in canvas units, and nothing shows through it.
std::string EncodePicture(engine::Pixels& picture, engine::Vec2 size);

// The sprites of all subsystems and figures.
std::vector<SpriteSource> FindSprites(const Sources& sources);
Sprites PackSprites(const std::vector<SpriteSource>& sources, const Cache& cache);
// From now on templates find them.
void OfferSprites(const Sprites& sprites);

}  // namespace packer
