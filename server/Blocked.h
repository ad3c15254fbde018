// Whom a player does not want to hear, and whose letters his chat lists.
#pragma once
#include "server/World.h"

namespace server {

bool HasBlocked(Player& player, std::uint32_t uin);
bool HasFriend(Player& player, std::uint32_t uin);

}  // namespace server
