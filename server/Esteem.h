// What others think of a player, villagers included: likes, gifts, and the charm that these give.
#pragma once
#include "protocol/Shared.h"
#include "server/World.h"

namespace server {

void Like(World& world, const net::CSRoleBaseShowData& from, std::uint32_t to);
// Gifts as in `SendGiftConfig`.
void SendGift(World& world, const net::CSRoleBaseShowData& from, std::uint32_t to, std::uint32_t gift, std::uint32_t count);

// A RankSubType. Villagers get theirs from each other, too.
std::uint32_t CharmIn(World& world, std::uint32_t uin, std::int32_t period);

}  // namespace server
