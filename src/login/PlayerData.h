// The role that is logged in.
#pragma once
#include <cstdint>

#include "engine/Life.h"

class PlayerData : public engine::Ending {
public:
    std::uint64_t roleid = 0;
};
