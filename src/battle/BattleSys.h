// The match that the player is in.
#pragma once
#include <cstdint>

#include "core/ILogicSys.h"

class BattleRoom : public engine::Ending {
public:
    std::uint64_t m_battleID = 0;
};

class BattleSys : public BaseLogicSys<BattleSys> {
public:
    // None outside a match.
    engine::Ref<BattleRoom> CurrBattleRoom() const { return m_battleRoom.get(); }
    void SetCurrBattleRoom(engine::Own<BattleRoom> room) { m_battleRoom = std::move(room); }

private:
    engine::Own<BattleRoom> m_battleRoom;
};
