#pragma once
#include <vector>

#include "engine/Socket.h"

struct NetUtil {
    // Whether there are IPv6 addresses; then `outIPs`, which may be the same list, holds just those.
    static bool IsHaveIpV6Address(const std::vector<engine::NetAddress>& IPs, std::vector<engine::NetAddress>& outIPs) {
        std::vector<engine::NetAddress> found;
        for (const engine::NetAddress& address : IPs)
            if (address.isIpV6) found.push_back(address);
        if (found.empty()) return false;
        outIPs = std::move(found);
        return true;
    }
};
