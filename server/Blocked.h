// Whom a player does not want to hear.
#pragma once
#include "server/World.h"

namespace server {

bool HasBlocked(Player& player, std::uint32_t uin);

}  // namespace server
