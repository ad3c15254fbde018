#include "BattleRoom.h"

#include "Battle.h"

BattleRoom::BattleRoom() = default;
void BattleRoom::OnBattleConnected(bool) {}
void BattleRoom::OnBattleConnectFailed(std::int32_t, bool) {}
