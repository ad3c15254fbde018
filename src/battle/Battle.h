// A running match.
#pragma once
#include "engine/Life.h"

class BattlePlayerInfo;

class Battle : public engine::Ending {
public:
    // None when nobody of this number plays in it.
    engine::Ref<BattlePlayerInfo> GetRoomPlayerInfoByUin(std::uint32_t /*uin*/) const { return nullptr; }
};
