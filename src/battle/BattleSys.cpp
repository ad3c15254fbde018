#include "BattleSys.h"

bool BattleSys::OnInit() { return true; }
void BattleSys::OnUpdate() {}

void BattleSys::StartEnterRoom(const net::BattleRoomInfo& roomInfo, BattleRoom::DebugParam) {
    m_battleRoom = engine::Make<BattleRoom>();
    m_battleRoom->m_enterParam = roomInfo;
}
void BattleSys::LeaveRoom() { m_battleRoom.reset(); }
