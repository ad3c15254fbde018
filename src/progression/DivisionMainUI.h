// All divisions of the season, the top one first, and how long it still goes.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class DivisionItem;

class DivisionMainUI : public UIWindowTpl<DivisionMainUI> {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void ShowDivisions();
    void CountDown();
    void UpdateTimer();
    void OnClickHomeBtn();

    Ref<ScrollView> m_scrollRect;
    Ref<Node> m_tfDivisionItemNode, m_itemDivisionDisplay;
    Ref<Label> m_textCountTime;
    std::vector<Ref<DivisionItem>> m_divisionItems;
    Ref<GameTimer> m_timer;
};
