// Scripted players, who fill parties and matches. Nobody can log in as one of them.
#pragma once
#include <vector>

#include "protocol/Shared.h"

namespace server {

const std::vector<net::CSRoleBaseShowData>& Villagers();  // as they stand today
// None for the uin of a real player.
const net::CSRoleBaseShowData* FindVillager(std::uint32_t uin);

// They play and are given flowers when nobody looks, too, so each day has other rankings. Days as `World::Today` counts.
std::int32_t VillagerStars(std::uint32_t uin, std::uint32_t day);   // all that he has then
std::uint32_t VillagerCharm(std::uint32_t uin, std::uint32_t day);  // won on that day

}  // namespace server
