// Letters from the village to a player.
#pragma once
#include <string>

#include "protocol/Shared.h"
#include "server/World.h"

namespace server {

// In English; it is read in the player's language.
void SendMail(Player& player, const std::string& title, const std::string& content, const net::CSBootyAwardList& awards = {});

}  // namespace server
