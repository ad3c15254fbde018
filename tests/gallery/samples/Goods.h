// Goods and rewards to the limits of what windows show.
#pragma once
#include "economy/BootyHelper.h"
#include "protocol/Shared.h"
#include "resources/Items.h"

namespace sample {

inline BootyBaseShowData Reward(std::int32_t type, std::uint32_t id, std::int32_t count) {
    BootyBaseShowData data;
    data.GenData(id, count, type);
    return data;
}

}  // namespace sample
