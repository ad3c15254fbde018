/*
 * Answers questions about a task by joining the server's entry with config rows looked up on each
 * call. Rows that can't be found lead to zero, false or an empty text instead of an error. Room
 * name and waiting time both come from the first active NPC.
 */
#include "TaskData.h"

#include <algorithm>

#include "TaskConfigMgr.h"
#include "battle/NpcConfigMgr.h"
#include "match/MapConfigMgr.h"

engine::Ref<const ResDef::TaskConfig> TaskData::SelfCfg() const { return TaskConfigMgr::Instance().GetTaskConfig(TaskID()); }

std::uint32_t TaskData::GetTotalProgress() const {
    const auto config = SelfCfg();
    return config ? config->TotalProgress : 0;
}
bool TaskData::IsUrgentTask() const {
    const auto config = SelfCfg();
    return config && config->Type == ResDef::TASK_TYPE_URGENT;
}
bool TaskData::IsForced() const {
    const auto config = SelfCfg();
    return config && config->IsHide == 1;
}

std::string TaskData::GetTaskDesc() const {
    // The current progress picks the row, so the text changes as steps are finished.
    const auto row = TaskConfigMgr::Instance().GetTaskDescCfg(TaskID(), static_cast<std::uint32_t>(GetCurProgress()));
    return row ? row->Desc : "";
}
std::string TaskData::GetTaskRoomName() const {
    const auto npc = FirstNpc();
    return npc ? MapConfigMgr::Instance().GetRoomName(npc->MapID, npc->RoomID) : "";
}

std::span<const std::int32_t> TaskData::ActiveNpcs() const { return m_svrData.UsedActiveNpcID(); }
bool TaskData::CheckNpc(std::int32_t npcID) const { return std::ranges::find(ActiveNpcs(), npcID) != ActiveNpcs().end(); }

engine::Ref<const ResDef::NpcBaseConfig> TaskData::FirstNpc() const {
    // The list may be empty, and front() would then be undefined.
    return ActiveNpcs().empty() ? nullptr : NpcConfigMgr::Instance().GetNpcCfg(ActiveNpcs().front());
}
std::int32_t TaskData::GetCDEndTime() const {
    // The wait is added to the last completion: 1000 and a parameter of 30 give 1030.
    const auto npc = FirstNpc();
    return npc ? static_cast<std::int32_t>(m_svrData.LastCompleteTime + static_cast<std::uint32_t>(npc->NpcFuncParam[3])) : 0;
}
