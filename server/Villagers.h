// Scripted players, who fill parties and matches. Nobody can log in as one of them.
#pragma once
#include <vector>

#include "protocol/Shared.h"

namespace server {

const std::vector<net::CSRoleBaseShowData>& Villagers();
// None for the uin of a real player.
const net::CSRoleBaseShowData* FindVillager(std::uint32_t uin);

}  // namespace server
