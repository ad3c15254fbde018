// The player's tasks in a match.
#pragma once
#include <cstdint>

#include "engine/Life.h"

class TaskSys : public engine::Ending {
public:
    void OnEnterBattle() {}
    void OnLeaveBattle() {}
    bool CanDoNpcTask(std::int32_t /*npcId*/) const { return false; }
    void StartMiniGameReq(std::int32_t /*npcId*/) {}
};
