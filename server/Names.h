// What players may call themselves, and how long their texts may be.
#pragma once
#include <string>

#include "protocol/Shared.h"
#include "server/World.h"

namespace server {

// Each of them says why, and then is true. The limit is a FuncIdDef.
bool RefuseLength(const std::string& text, std::int32_t limit, net::ProtoResult& result);
bool RefuseName(const Player& player, const std::string& name, net::ProtoResult& result);

// Whether another player or a villager has it, in any case of letters.
bool IsTaken(const Player& player, const std::string& name);

}  // namespace server
