// Which day it is for the players: days since 1970, from midnight to midnight of this machine's time zone.
#pragma once
#include <ctime>

#include "server/World.h"

namespace server {

inline std::uint32_t Today() {
    const std::time_t now = World::Now();
    return static_cast<std::uint32_t>((now + std::localtime(&now)->tm_gmtoff) / 86400);
}

}  // namespace server
