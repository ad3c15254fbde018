#include "Battle.h"

#include "BattleBaseLogic.h"
#include "BattleChatMgr.h"
#include "BattleLight.h"
#include "BattleMeetingSys.h"
#include "CameraMgr.h"
#include "EventSys.h"
#include "KillMgr.h"
#include "LevelLogic.h"
#include "RoomPlayerMgr.h"
#include "SecurityCamMgr.h"
#include "TargetActorChecker.h"
#include "TransferMgr.h"
#include "tasks/TaskSys.h"

Battle::Battle() : m_playerMgr(std::make_unique<RoomPlayerMgr>()) {}
Battle::~Battle() = default;
void Battle::Update() {}
Battle::Player Battle::GetRoomPlayerInfoByUin(std::uint32_t uin) const { return m_playerMgr->GetPlayerInfo(uin); }
