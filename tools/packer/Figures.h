// Figures: players, pets and the objects of maps, put together from their parts as figure.csv says.
#pragma once
#include <map>

#include "Package.h"
#include "Sources.h"
#include "Sprites.h"

namespace packer {

// Where the parts of each figure are listed. A folder without such a list is an outfit: "villager_man_watch" is
// "villager_man" with some pictures of its own.
std::map<std::string, const SourceFile*> FindFigures(const Sources& sources);

// At "Actor/<figure>", with the controller that moves it.
void PackFigures(const Sources& sources, const Sprites& sprites, Package& package);

}  // namespace packer
