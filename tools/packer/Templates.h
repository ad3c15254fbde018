// Windows, widgets, figures and scenes: read as the client's own classes know them, so that a mistake shows here.
#pragma once
#include "Package.h"
#include "Sources.h"
#include "Tables.h"

namespace packer {

void PackTemplates(const Sources& sources, Tables& tables, Package& package);

}  // namespace packer
