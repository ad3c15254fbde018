// The wolves' button that folds out all urgent events of the map.
#pragma once
#include "MiniMapUIEventBtn.h"
#include "core/GameTimer.h"

class BattleMainSabotageBtn : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void CreateEventBtns();
    void OnClickOpenBtn();
    void OnTimer();

    Ref<Node> m_goEventList, m_rectLayout, m_itemEventBtn;
    std::vector<Ref<MiniMapUIEventBtn>> m_eventBtns;
    bool m_showList = false;
    Ref<GameTimer> m_gameTimer;
};
