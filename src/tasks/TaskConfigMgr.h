// What there is to do: tasks, how they read at each step, and mini-games.
#pragma once
#include "core/Singleton.h"
#include "resources/MapObjects.h"
#include "resources/ResBinUtil.h"
#include "resources/ResDictionary.h"

// Builds three lookup tables when the manager is created and answers from them afterwards.
// Mini-games and tasks are found by a single id, while descriptions need the task and its progress
// together. Callers should test a result before using it, as TaskData does.
class TaskConfigMgr : public Singleton<TaskConfigMgr> {
public:
    TaskConfigMgr() {
        m_dictMiniGameCfgMgr.Init([](const ResDef::MiniGameBaseCfg& row) { return row.GameID; });
        m_dictTaskCfg.Init([](const ResDef::TaskConfig& row) { return row.TaskID; });
        // One task has a row for each step, so its id alone would clash: steps 0 and 1 of task 7
        // need separate keys.
        m_dictTaskDescCfg.Init([](const ResDef::TaskDescConfig& row) { return ResBinUtil::Make64Key(row.TaskID, row.Progress); });
    }

    engine::Ref<const ResDef::MiniGameBaseCfg> GetMiniGameBaseCfg(std::int32_t gameID) { return m_dictMiniGameCfgMgr.Get(gameID); }
    engine::Ref<const ResDef::TaskConfig> GetTaskConfig(std::uint32_t taskId) { return m_dictTaskCfg.Get(taskId); }
    engine::Ref<const ResDef::TaskDescConfig> GetTaskDescCfg(std::uint32_t taskID, std::uint32_t progress) {
        // The parts must be in the same order as in the constructor, or the rows aren't found.
        return m_dictTaskDescCfg.Get(ResBinUtil::Make64Key(taskID, progress));
    }

private:
    ResDictionary<std::int32_t, ResDef::MiniGameBaseCfg> m_dictMiniGameCfgMgr;
    ResDictionary<std::uint32_t, ResDef::TaskConfig> m_dictTaskCfg;
    ResDictionary<std::uint64_t, ResDef::TaskDescConfig> m_dictTaskDescCfg;
};
