// The paid membership of a player.
#pragma once
#include "server/World.h"

namespace server {

struct Membership {
    std::uint32_t endTime = 0, lastAward = 0;  // seconds since 1970
};

// With the gift for joining.
void MakeMember(Player& player, std::uint32_t days);

}  // namespace server
