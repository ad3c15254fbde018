// A line of the task panel: what is to do and where, in the colour of its state, and how long until it can or must be
// done.
#pragma once
#include "TaskData.h"
#include "core/GameTimer.h"
#include "engine/Math.h"
#include "ui/UIEventItem.h"

class BattleTaskUIItem : public UIEventItem<BattleTaskUIItem> {
public:
    void RefreshInfo(const Ref<TaskData>& task);
    // Of a sabotage, when its end has changed.
    void RefreshLeftTime();

protected:
    void ScriptGenerator() override;
    void OnDestroy() override;

private:
    void RefreshCDLeftTime(const TaskData& task);
    void CountDownTo(std::int32_t endTime);
    void UpdateLeftTimeText();
    void LoopColor(engine::Color from, engine::Color to);
    void ChangeColor(engine::Color color, bool force = false);

    Ref<Label> m_textTaskInfo, m_textLeftTime;
    float m_room = 0;            // for the text, at most
    std::int32_t m_endTime = 0;  // in the server's seconds; 0: none
    Ref<GameTimer> m_gameTimer;
    bool m_isUrgentTask = false, m_loopColor = false;
    std::int32_t m_eventID = 0;
};
