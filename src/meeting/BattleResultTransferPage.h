// The winners of the match, in one or two rows. It gives way to the details by itself.
#pragma once
#include "BattleResultModelWidget.h"
#include "core/GameTimer.h"

class UIEffectSortingLayer;

class BattleResultTransferPage : public UIWindowWidget {
public:
    void SetValue(const net::CSBattleEndNotify& notify);
    // Starts the countdown to the details; without this call the page waits for the button.
    void ShowQuitTime();
    // Call it after SetValue, which creates the figures.
    void UpdateModelShowWin();

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    using Winners = std::vector<const net::CSBattlePlayerData*>;
    void ShowModel(const net::CSBattleEndNotify& notify, bool civilianWin);
    // The pointers in winners are read during the call only and are not kept.
    void FillRow(std::vector<Ref<BattleResultModelWidget>>& row, const Ref<Node>& grid, std::span<const net::CSBattlePlayerData* const> winners, float scale);
    void UpdateLeftTime();
    void ShowLeftTime();
    void OnClickContinueBtn();

    std::vector<Ref<BattleResultModelWidget>> m_modelList1, m_modelList2;
    // Lowered by one with each call of the timer.
    std::int32_t m_leftTime = 10;  // seconds
    // Runs from ShowQuitTime until the page is left or destroyed.
    Ref<GameTimer> m_gameTimer;
    // Null until OnCreate.
    Ref<UIEffectSortingLayer> m_effectSortingLayer;
    Ref<Label> m_textWolfWin, m_textGuardWin, m_textContinue;
    Ref<Node> m_tfWinEff, m_gridModleNode1, m_gridModleNode2, m_itemModelShow;
};
