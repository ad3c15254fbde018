// The player's tasks in a match. The server decides; this keeps what it told last, and tells it what the mini-games report.
//
//     TaskSys& tasks = BattleContext::CurBattle()->TaskSys();
//     if (auto task = tasks.GetTaskDataByNpcID(npcID)) Show(task->GetTaskDesc());
#pragma once
#include <map>
#include <vector>

#include "MiniGameInfo.h"
#include "TaskData.h"
#include "net/CSMsgDelegate.h"
#include "resources/VyxDictionary.h"

class TaskSys : public engine::Ending {
public:
    using Task = engine::Ref<TaskData>;

    void OnEnterBattle();
    void OnLeaveBattle();

    // ---- the tasks; a reference is none as soon as the server tells of them anew
    std::vector<Task> GetTaskDataByNpcID(ResDef::TASK_TYPE type) const;  // of one type, in the server's order
    Task GetTaskDataByNpcID(std::int32_t npcID) const;                   // to do there now
    Task GetTaskDataByID(std::uint32_t taskID) const;
    Task GetTaskDataByGameID(std::int32_t miniGameID) const;  // of a begun mini-game
    // Where tasks of this type are to do.
    const std::vector<std::int32_t>& GetNpcIdList(ResDef::TASK_TYPE type) const;
    // Of the whole room.
    std::int32_t GetTotalTaskNum() const { return m_svrTaskProgressData ? m_svrTaskProgressData->RoomTotalTask : 0; }
    std::int32_t GetFinTaskNum() const { return m_svrTaskProgressData ? m_svrTaskProgressData->RoomFinTask : 0; }

    // ---- mini-games
    bool CanDoNpcTask(std::int32_t npcID) const;
    void StartMiniGameReq(std::int32_t npcID);
    engine::Ref<const MiniGameInfo> GetMiniGameInfo(std::int32_t miniGameID) const;
    // The first one among the tasks that is of this type; 0: none.
    std::int32_t GetMiniGameIDByType(std::int32_t gameType) const;

private:
    struct TaskList {
        std::vector<Task> tasks;
        std::vector<std::int32_t> npcs;  // of each task in turn
    };
    TaskList& ListOf(const TaskData& task) { return task.IsUrgentTask() ? m_urgent : m_normal; }
    void Clear();
    void HandleTaskNotify(CSMsgResult result, std::shared_ptr<const net::CSTaskNotify> msg);
    void HandleTaskProgressNotify(CSMsgResult result, std::shared_ptr<const net::CSTaskProgressNotify> msg);
    void BeginMiniGame(std::int32_t miniGameID, std::uint32_t taskID, std::int32_t npcID);
    void OnMiniGameComplete(std::int32_t miniGameID, bool isShowTip);
    void OnMiniGameEnd(std::int32_t miniGameID);
    void OnMiniGamePressBtn(std::int32_t miniGameID);
    void OnMiniGameReleaseBtn(std::int32_t miniGameID);

    std::shared_ptr<const net::CSTaskProgressNotify> m_svrTaskProgressData;
    std::vector<engine::Own<TaskData>> m_taskDatas;
    TaskList m_normal, m_urgent;
    VyxDictionary<std::int32_t, Task> m_dicNpcIDToDatas;
    std::uint32_t m_forceTaskID = 0;  // nothing else may be done before
    std::map<std::int32_t, engine::Own<MiniGameInfo>> m_doingMiniGameList;
};
