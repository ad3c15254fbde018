#include "server/match/Tasks.h"

#include <algorithm>

#include "engine/Random.h"
#include "resources/ResBinUtil.h"
#include "server/match/Match.h"

namespace server {

using namespace net;

namespace {

template <class Row>
const TableList<Row>& Rows() {
    static const TableList<Row> rows = ResBinUtil::ReadResBin<Row>().value();
    return rows;
}

engine::Ref<const ResDef::TaskConfig> ConfigOf(const CSTaskEntry& task) {
    return *std::ranges::find(Rows<ResDef::TaskConfig>(), task.TaskID, [](const auto& row) { return row->TaskID; });
}

bool IsDone(const CSTaskEntry& task) { return task.State == TASK_STATE_FINISH; }

}  // namespace

// Where its next step is done.
void Tasks::Refresh(CSTaskEntry& task) {
    task.ActiveNpcCount = 0;
    if (task.Progress >= static_cast<std::int32_t>(ConfigOf(task)->TotalProgress)) {
        task.State = TASK_STATE_FINISH;
        return;
    }
    task.State = task.Progress ? TASK_STATE_PROGRESS : TASK_STATE_ACCEPT;
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>()) {
        const auto& param = npc->NpcFuncParam;
        if (npc->NpcFuncType == ResDef::MissionFunc && param[0] == static_cast<std::int32_t>(task.TaskID) && param[1] <= task.Progress && task.Progress <= param[2])
            task.ActiveNpcID[static_cast<std::size_t>(task.ActiveNpcCount++)] = npc->NpcId;
    }
}

void Tasks::Deal() {
    constexpr std::size_t kEach = 5;
    for (const auto& avatar : m_match.avatars) {
        std::vector<CSTaskEntry> choice;
        for (const auto& row : Rows<ResDef::TaskConfig>())
            if (row->MapID == m_match.plan.mapId && row->Type == ResDef::TASK_TYPE_NORMAL) choice.push_back({.TaskID = row->TaskID});
        while (choice.size() > kEach) choice.erase(choice.begin() + engine::RandomInt(0, static_cast<std::int32_t>(choice.size())));
        for (CSTaskEntry& task : choice) {
            task.AcceptTime = World::Now();
            Refresh(task);
        }
        avatar->tasks = std::move(choice);
        if (!avatar->IsWolf()) m_total += static_cast<std::int32_t>(avatar->tasks.size());
    }
    ShowAll();
}

bool Tasks::Do(Avatar& avatar, std::uint32_t taskId, std::int32_t npcId) {
    const auto stepAt = [=](const CSTaskEntry& task) {
        return task.TaskID == taskId && !IsDone(task) && std::ranges::find(task.ActiveNpcID, npcId) != task.ActiveNpcID.end();
    };
    if (m_repair.TaskID && stepAt(m_repair)) {
        StepRepair();
        return true;
    }
    const auto task = std::ranges::find_if(avatar.tasks, stepAt);
    if (task == avatar.tasks.end()) return false;
    task->Progress += static_cast<std::int32_t>(ConfigOf(*task)->AddProgress);
    task->LastCompleteTime = World::Now();
    Refresh(*task);
    if (IsDone(*task) && !avatar.IsWolf()) ++m_done;
    Show(avatar);
    m_match.Tell(CSTaskProgressNotify{.RoomTotalTask = m_total, .RoomFinTask = m_done});
    m_match.CheckEnd();
    return true;
}

void Tasks::Hold(std::int32_t npcId, bool holds) {
    constexpr std::int32_t kFree = 1, kHeld = 2;
    if (std::ranges::find(m_repair.ActiveNpcID, npcId) == m_repair.ActiveNpcID.end()) return;
    std::erase(m_held, npcId);
    if (holds) m_held.push_back(npcId);
    m_match.SetNpcMode(npcId, holds ? kHeld : kFree);
    if (m_held.size() > 1) StepRepair();
}

// ---- repairs

void Tasks::StartRepair(std::int32_t taskId, std::int32_t eventId) {
    m_repair = {.TaskID = static_cast<std::uint32_t>(taskId), .EventID = eventId, .AcceptTime = World::Now()};
    Refresh(m_repair);
    ShowAll();
}

void Tasks::StepRepair() {
    m_repair.Progress += static_cast<std::int32_t>(ConfigOf(m_repair)->AddProgress);
    Refresh(m_repair);
    if (IsDone(m_repair)) m_match.sabotage.Repaired();
    else ShowAll();
}

void Tasks::StopRepair() {
    m_repair = {};
    m_held.clear();
    ShowAll();
}

// ---- what the players see

void Tasks::Show(const Avatar& avatar) const {
    CSTaskNotify notify;
    if (m_repair.TaskID) notify.TaskList[notify.TaskNum++] = m_repair;
    for (const CSTaskEntry& task : avatar.tasks) notify.TaskList[notify.TaskNum++] = task;
    Match::Tell(avatar, notify);
    Match::Tell(avatar, CSTaskProgressNotify{.RoomTotalTask = m_total, .RoomFinTask = m_done});
}
void Tasks::ShowAll() const {
    for (const auto& avatar : m_match.avatars) Show(*avatar);
}

CSBattleCivilianData Tasks::Score(const Avatar& avatar) const {
    return {.FinTaskNum = static_cast<std::int32_t>(std::ranges::count_if(avatar.tasks, IsDone)), .TaskTotalNum = static_cast<std::int32_t>(avatar.tasks.size())};
}

}  // namespace server
