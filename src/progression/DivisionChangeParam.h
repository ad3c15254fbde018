// How a ranked match changed the player's division.
#pragma once
#include <cstdint>

struct DivisionChangeParam {
    std::int32_t DivisionID = 0, DivisionIdOld = 0;
    std::int32_t Star = 0, StarOld = 0;
    bool IsWin = false;
};
