// A mini-game that the server let the player begin.
#pragma once
#include "engine/Life.h"

struct MiniGameInfo : engine::Ending {
    MiniGameInfo(std::int32_t miniGameID, std::uint32_t taskID, std::int32_t npcID) : MiniGameID(miniGameID), TaskID(taskID), NPCID(npcID) {}
    const std::int32_t MiniGameID;
    const std::uint32_t TaskID;
    const std::int32_t NPCID;
};
