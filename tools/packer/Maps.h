// A map is one drawing, maps/<map>/<map>.svg: what is seen, and in hidden groups the outlines of walls and rooms. So
// walls and picture cannot differ.
#pragma once
#include "Package.h"
#include "Sources.h"
#include "Sprites.h"

namespace packer {

// The picture, cut into tiles: the ground, and apart from it what shines.
void AddMapSprites(const Sources& sources, std::vector<SpriteSource>& sprites);
// The scenes: "maps/village/village.svg" becomes "SceneVillage".
void PackMaps(const Sources& sources, const Sprites& sprites, Package& package);

}  // namespace packer
