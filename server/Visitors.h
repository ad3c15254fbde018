// Villagers who come when somebody looks for players.
#pragma once
#include "server/World.h"

namespace server {

void CallVisitors(World& world, std::uint64_t roomId);

}  // namespace server
