// The match that the player is in.
#pragma once
#include "core/ILogicSys.h"
#include "protocol/Match.h"

class BattleRoom : public engine::Ending {
public:
    std::uint64_t m_battleID = 0;
    net::BattleRoomInfo m_enterParam;
};

class BattleSys : public BaseLogicSys<BattleSys> {
public:
    // None outside a match.
    engine::Ref<BattleRoom> CurrBattleRoom() const { return m_battleRoom.get(); }
    void SetCurrBattleRoom(engine::Own<BattleRoom> room) { m_battleRoom = std::move(room); }

    void StartEnterRoom(const net::BattleRoomInfo& roomInfo) {
        m_battleRoom = engine::Make<BattleRoom>();
        m_battleRoom->m_enterParam = roomInfo;
    }
    void LeaveRoom() { m_battleRoom.reset(); }

private:
    engine::Own<BattleRoom> m_battleRoom;
};
