// What players are given.
#pragma once
#include <initializer_list>
#include <utility>

#include "protocol/Shared.h"
#include "server/World.h"

namespace server {

net::CSBootyAwardList Awards(std::initializer_list<std::pair<net::BootyItemType, std::int32_t>> awards);
// Coins, diamonds and goods; the player is told.
void Give(Player& player, const net::CSBootyAwardList& awards);

}  // namespace server
