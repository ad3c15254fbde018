// One of the player's tasks, as the server last told.
#pragma once
#include <span>
#include <string>

#include "engine/Life.h"
#include "protocol/Tasks.h"
#include "resources/MapObjects.h"

class TaskData : public engine::Ending {
public:
    explicit TaskData(const net::CSTaskEntry& entry) : m_svrData(entry) {}

    std::uint32_t TaskID() const { return m_svrData.TaskID; }
    std::int32_t EventID() const { return m_svrData.EventID; }  // of the sabotage that it repairs, 0 for others
    engine::Ref<const ResDef::TaskConfig> SelfCfg() const;
    std::int32_t GetTaskState() const { return m_svrData.State; }  // a TaskState
    std::int32_t GetCurProgress() const { return m_svrData.Progress; }
    std::uint32_t GetTotalProgress() const;
    bool IsUrgentTask() const;
    bool IsForced() const;  // before all others
    std::string GetTaskDesc() const;
    std::string GetTaskRoomName() const;  // of its first place, empty without one

    // Where it is done now.
    std::span<const std::int32_t> ActiveNpcs() const;
    bool CheckNpc(std::int32_t npcID) const;
    // When it may be done again, in the server's seconds; 0: at any time. All its places wait for the first one.
    std::int32_t GetCDEndTime() const;

private:
    engine::Ref<const ResDef::NpcBaseConfig> FirstNpc() const;
    net::CSTaskEntry m_svrData;
};
