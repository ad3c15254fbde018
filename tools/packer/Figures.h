// Figures: players, pets and the objects of maps, put together from their parts as figure.csv says.
#pragma once
#include "Package.h"
#include "Sources.h"
#include "Sprites.h"

namespace packer {

// At "Actor/<figure>", with the controller that moves it.
void PackFigures(const Sources& sources, const Sprites& sprites, Package& package);

}  // namespace packer
