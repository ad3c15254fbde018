// What the other players see of a player.
#pragma once
#include "protocol/Shared.h"
#include "server/World.h"

namespace server {

net::CSRoleBaseShowData PublicCard(Player& player);

}  // namespace server
