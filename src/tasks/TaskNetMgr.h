// What a player tells the match's server of tasks and mini-games. Refusals are shown as tips.
#pragma once
#include <cstdint>

#include "battle/AwaitedDeed.h"
#include "core/Singleton.h"
#include "engine/Handler.h"

class TaskNetMgr : public Singleton<TaskNetMgr> {
public:
    // `IsShowTip`: say so on the screen when the server agrees.
    void TaskCompleteReq(std::uint32_t TaskID, std::uint32_t NpcID, bool IsShowTip);
    // `callback` runs when the player may begin.
    void StartMiniGameReq(std::uint32_t NpcID, engine::Handler<> callback);
    void EndMiniGameReq(std::uint32_t NpcID);
    void PressMiniGameReq(std::uint32_t NpcID);
    void ReleaseMiniGameReq(std::uint32_t NpcID);

private:
    template <class Res, class Req> void Ask(Req request, engine::Handler<> accepted = {}, std::int32_t alsoFine = 0, AwaitedDeed* deed = nullptr);
    void ShowDone(std::uint32_t taskID, std::uint32_t steps, std::uint32_t all);

    AwaitedDeed m_start;
};
