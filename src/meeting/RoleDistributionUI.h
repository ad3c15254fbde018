// Tells the player at the start of a match which side he is on, and whom he knows.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class RoleDistributionItem;

class RoleDistributionUI : public UIWindowTpl<RoleDistributionUI> {
public:
    bool OnBackKey() override { return true; }  // it goes by itself, and nothing else tells the side
    void PlayCloseAudio() override {}
    void Init();

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnVisible() override;
    void OnDestroy() override;

private:
    void ChangeState();
    void ShowReveal(bool reveal);
    void OnStartShown();

    Ref<Node> m_goReveal, m_goStart, m_hlayPlayer, m_itemPlayer, m_imgWolfCount;
    Ref<Image> m_imgBg;
    Ref<Label> m_textSide, m_textWolfCount, m_textWinCondition, m_textStart;
    std::vector<Ref<RoleDistributionItem>> m_distributionItems;
    Ref<GameTimer> m_gameTimer, m_gameChangeTimer;
};
