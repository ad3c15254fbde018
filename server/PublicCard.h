// A player's role: making it, and what the other players see of it.
#pragma once
#include "protocol/Account.h"
#include "server/World.h"

namespace server {

// Body types: 1 man, 2 woman. A player has one role: a second call changes nothing.
const net::CSRoleBaseData& GiveRole(Player& player, const std::string& name, std::uint8_t bodyType);

// The role as it stands, to be changed. `TellRole` sends it to the player afterwards.
net::CSRoleBaseData& RoleOf(Player& player);
net::CSRoleData& RoleDataOf(Player& player);  // with what it owns: see Belongings.h
void TellRole(Player& player);
void TellTime(const Player& player);  // with this machine's time zone

net::CSRoleBaseShowData PublicCard(Player& player);
void TellParty(Player& player);                                   // his room sees the card as it is now
net::CSRoleBaseShowData CardOf(World& world, std::uint32_t uin);  // also a villager's; empty for an unknown one

}  // namespace server
