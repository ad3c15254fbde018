/*
 * Keeps the player's tasks as the server last listed them and passes mini-game events back to it.
 * Each task notice rebuilds the owned task data, the lists by type and the NPC lookup, then tells
 * listeners. A mini-game starts with a request; once accepted, its record is stored and its window
 * shown, and later events use that record to find the NPC. OnEnterBattle and OnLeaveBattle must be
 * paired, since they add and remove the same handlers.
 */
#include "TaskSys.h"

#include <algorithm>
#include <span>

#include "TaskConfigMgr.h"
#include "TaskNetMgr.h"
#include "battle/Battle.h"
#include "battle/BattleClient.h"
#include "battle/BattleContext.h"
#include "battle/EventSys.h"
#include "battle/NpcConfigMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "events/ITaskLogicEvent.h"
#include "ui/UISys.h"

void TaskSys::OnEnterBattle() {
    BattleClient::Instance().RegCmdHandle({this, &TaskSys::HandleTaskNotify});
    BattleClient::Instance().RegCmdHandle({this, &TaskSys::HandleTaskProgressNotify});
    GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameComplete, {this, &TaskSys::OnMiniGameComplete});
    GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameEnd, {this, &TaskSys::OnMiniGameEnd});
    GameEvent::AddListener(IMiniGameUI_Event::OnMiniGamePressBtn, {this, &TaskSys::OnMiniGamePressBtn});
    GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameReleaseBtn, {this, &TaskSys::OnMiniGameReleaseBtn});
}

void TaskSys::OnLeaveBattle() {
    // Drops the tasks only; the room's progress and the begun mini-games are emptied separately,
    // because Clear also runs on every new task list.
    Clear();
    m_svrTaskProgressData = nullptr;
    m_doingMiniGameList.clear();
    // The client may already be gone when a battle is left, so its handlers are removed only while
    // it exists.
    if (BattleClient::HasInstance()) {
        BattleClient::Instance().RmvCmdHandle({this, &TaskSys::HandleTaskNotify});
        BattleClient::Instance().RmvCmdHandle({this, &TaskSys::HandleTaskProgressNotify});
    }
    GameEvent::RemoveListener(IMiniGameUI_Event::OnMiniGameComplete, {this, &TaskSys::OnMiniGameComplete});
    GameEvent::RemoveListener(IMiniGameUI_Event::OnMiniGameEnd, {this, &TaskSys::OnMiniGameEnd});
    GameEvent::RemoveListener(IMiniGameUI_Event::OnMiniGamePressBtn, {this, &TaskSys::OnMiniGamePressBtn});
    GameEvent::RemoveListener(IMiniGameUI_Event::OnMiniGameReleaseBtn, {this, &TaskSys::OnMiniGameReleaseBtn});
}

void TaskSys::Clear() {
    // The lists and the NPC lookup only refer to tasks that m_taskDatas owns, so all of them have
    // to be emptied together.
    m_normal = m_urgent = {};
    m_dicNpcIDToDatas.Clear();
    m_taskDatas.clear();
    m_forceTaskID = 0;
}

// ---- what the server tells

void TaskSys::HandleTaskNotify(CSMsgResult result, std::shared_ptr<const net::CSTaskNotify> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // A notice replaces the whole list and isn't merged, so a task it leaves out is gone. A failed
    // message returns earlier and keeps the old list.
    Clear();
    for (const net::CSTaskEntry& entry : msg->UsedTaskList()) {
        // The vector owns the data by pointer, so references taken here stay good when it grows.
        const Task task = m_taskDatas.emplace_back(engine::Make<TaskData>(entry)).get();
        TaskList& list = ListOf(*task);
        list.tasks.push_back(task);
        // If several tasks are forced, the last one in the list wins.
        if (task->IsForced()) m_forceTaskID = task->TaskID();
        // An accept time of 0 is passed over, so it doesn't overwrite a start time.
        if (const auto battle = BattleContext::CurBattle(); battle && entry.AcceptTime) battle->EventSys().SetStartTime(task->EventID(), entry.AcceptTime);
        for (const std::int32_t npcID : task->ActiveNpcs()) {
            // The first task keeps a doubly used NPC; the later one is only logged.
            if (m_dicNpcIDToDatas.ContainsKey(npcID)) DLogger::Error("任务数据错误.存在一个npc有多个任务");
            else m_dicNpcIDToDatas.Add(npcID, task);
            // Added even for a doubled NPC, so an id can occur twice in the lists.
            list.npcs.push_back(npcID);
        }
    }
    // Sent after the loop, so listeners don't see a half-built list.
    GameEvent::Get<ITaskLogicEvent>()->OnTaskDataChange();
}

void TaskSys::HandleTaskProgressNotify(CSMsgResult result, std::shared_ptr<const net::CSTaskProgressNotify> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // Sharing the message keeps it alive after this handler, and the totals in the header read
    // from it.
    m_svrTaskProgressData = std::move(msg);
    GameEvent::Get<ITaskLogicEvent>()->OnTaskDataChange();
}

// ---- what others ask

std::vector<TaskSys::Task> TaskSys::GetTaskDataByNpcID(ResDef::TASK_TYPE type) const {
    switch (type) {
        // Returned as a copy, so the caller's list keeps its length when a new notice arrives,
        // though its references may by then be none.
        case ResDef::TASK_TYPE_NORMAL: return m_normal.tasks;
        case ResDef::TASK_TYPE_URGENT: return m_urgent.tasks;
        default: return {};
    }
}
const std::vector<std::int32_t>& TaskSys::GetNpcIdList(ResDef::TASK_TYPE type) const {
    // Any type other than normal gets the urgent list. The result is a reference, so its content
    // changes with the next notice.
    return type == ResDef::TASK_TYPE_NORMAL ? m_normal.npcs : m_urgent.npcs;
}

TaskSys::Task TaskSys::GetTaskDataByNpcID(std::int32_t npcID) const {
    const Task* task = m_dicNpcIDToDatas.Find(npcID);
    return task ? *task : nullptr;
}
TaskSys::Task TaskSys::GetTaskDataByID(std::uint32_t taskID) const {
    const auto found = std::ranges::find(m_taskDatas, taskID, [](const auto& task) { return task->TaskID(); });
    return found == m_taskDatas.end() ? nullptr : found->get();
}
TaskSys::Task TaskSys::GetTaskDataByGameID(std::int32_t miniGameID) const {
    // Goes through the stored task id and looks it up anew, so a task no longer listed gives null
    // even though its mini-game is still recorded.
    const auto game = GetMiniGameInfo(miniGameID);
    return game ? GetTaskDataByID(game->TaskID) : nullptr;
}
engine::Ref<const MiniGameInfo> TaskSys::GetMiniGameInfo(std::int32_t miniGameID) const {
    const auto found = m_doingMiniGameList.find(miniGameID);
    return found == m_doingMiniGameList.end() ? nullptr : found->second.get();
}

std::int32_t TaskSys::GetMiniGameIDByType(std::int32_t gameType) const {
    // Only NPCs with an active task are searched, so a game of this type elsewhere isn't found.
    // NPCs without a config or a game are skipped.
    for (const auto& [npcID, task] : m_dicNpcIDToDatas) {
        const auto npc = NpcConfigMgr::Instance().GetNpcCfg(npcID);
        const auto game = npc ? TaskConfigMgr::Instance().GetMiniGameBaseCfg(npc->MiniGameID) : nullptr;
        if (game && game->GameType == gameType) return game->GameID;
    }
    return 0;
}

bool TaskSys::CanDoNpcTask(std::int32_t npcID) const {
    const Task task = GetTaskDataByNpcID(npcID);
    // Without a forced task any NPC with a task will do; with one, only the NPCs of that task.
    return task && (m_forceTaskID == 0 || task->TaskID() == m_forceTaskID);
}

// ---- mini-games

void TaskSys::StartMiniGameReq(std::int32_t npcID) {
    constexpr std::int32_t kReadyIn = 20100011;
    const auto npc = NpcConfigMgr::Instance().GetNpcCfg(npcID);
    const Task task = GetTaskDataByNpcID(npcID);
    if (!npc || !task) return;
    // Widened to 64 bits before subtracting. With an end at 1030 and a server time of 1025, 5
    // seconds are left and a tip is shown; at 1030 the result is 0 and the game may start.
    if (const std::int64_t left = std::int64_t{task->GetCDEndTime()} - TimeUtil::GetServerSeconds(); left >= 1) {
        UISys::Mgr().ShowTipMsg(kReadyIn, left);
        return;
    }
    // Copies the ids and not the task reference, because a new list may replace the task before
    // the answer comes.
    const engine::Handler<> begin(this, [this, game = npc->MiniGameID, taskID = task->TaskID(), npcID] { BeginMiniGame(game, taskID, npcID); });
    TaskNetMgr::Instance().StartMiniGameReq(static_cast<std::uint32_t>(npcID), begin);
}

void TaskSys::BeginMiniGame(std::int32_t miniGameID, std::uint32_t taskID, std::int32_t npcID) {
    // Keyed by game id, so starting the same game again replaces the old record, including its
    // NPC. It has to be stored before the window opens, as the window's events are resolved
    // through it.
    m_doingMiniGameList[miniGameID] = engine::Make<MiniGameInfo>(miniGameID, taskID, npcID);
    GameEvent::Get<ICommUI>()->ShowMiniGameUI(miniGameID);
}

// The task may have moved on meanwhile.
void TaskSys::OnMiniGameComplete(std::int32_t miniGameID, bool isShowTip) {
    const auto game = GetMiniGameInfo(miniGameID);
    const Task task = GetTaskDataByGameID(miniGameID);
    // Reports only if the task is still active at the NPC where the game began. A found task
    // implies a found record, so game needs no check of its own.
    if (task && task->CheckNpc(game->NPCID)) TaskNetMgr::Instance().TaskCompleteReq(task->TaskID(), static_cast<std::uint32_t>(game->NPCID), isShowTip);
}
void TaskSys::OnMiniGameEnd(std::int32_t miniGameID) {
    // Needs only the record, not the task, so the end is still sent when the task has left the
    // list.
    if (const auto game = GetMiniGameInfo(miniGameID)) TaskNetMgr::Instance().EndMiniGameReq(static_cast<std::uint32_t>(game->NPCID));
}
void TaskSys::OnMiniGamePressBtn(std::int32_t miniGameID) {
    // An id that was not begun in this battle is ignored, here and on release.
    if (const auto game = GetMiniGameInfo(miniGameID)) TaskNetMgr::Instance().PressMiniGameReq(static_cast<std::uint32_t>(game->NPCID));
}
void TaskSys::OnMiniGameReleaseBtn(std::int32_t miniGameID) {
    if (const auto game = GetMiniGameInfo(miniGameID)) TaskNetMgr::Instance().ReleaseMiniGameReq(static_cast<std::uint32_t>(game->NPCID));
}
