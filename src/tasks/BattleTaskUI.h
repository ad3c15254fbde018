// The panel that says what to do in a match: how far the village is, the player's own tasks, and repairs that cannot
// wait.
#pragma once
#include "BattleTaskPlayerNumItem.h"
#include "BattleTaskUIItem.h"
#include "TaskSys.h"

struct EventData;

class BattleTaskUI : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    using Items = std::vector<Ref<BattleTaskUIItem>>;
    void OnClickDetailsBtn();
    void OnMiniMapShow() { FoldForMap(true); }
    void OnMiniMapClose() { FoldForMap(false); }
    void FoldForMap(bool fold);
    void OnEventDataChange(std::shared_ptr<EventData> data);

    void RefreshTaskInfo();
    void RefreshList(Items& items, std::vector<TaskSys::Task> tasks, const Ref<Node>& parent);
    void RefreshTaskTitle();
    void RefreshState();
    void FitAboveJoystick();
    void RefreshPlayerNum();

    Items m_normalList, m_urgentList;
    std::vector<Ref<BattleTaskPlayerNumItem>> m_playerNumItems;
    bool m_forceHideDetails = false;  // while the map is open
    bool m_showingDetails = true;
    bool m_canShowMainInfo = false;  // there is something to say to this player
    float m_mainInfoRoom = 0;        // for the text, at most

    Ref<Node> m_rectDetailsNode, m_rectProgressBkg, m_rectProgress, m_rectPlayerNum, m_itemPlayerNumLine, m_itemTask, m_goMainTaskInfo, m_rectNormalTasks,
        m_rectUrgentTasks;
    Ref<Image> m_imgShow, m_imgHide;
    Ref<Label> m_textMainTaskInfo, m_textNormal;
};
