/*
 * Presents the winning side and then hands over to the detailed result. SetValue sets the verdict
 * text and the sound and has ShowModel spread the winners over two rows of figures.
 * UpdateModelShowWin works on those figures, so it belongs after SetValue. ShowQuitTime starts a
 * countdown whose end takes the same way out as the continue button.
 */
#include "BattleResultTransferPage.h"

#include "BattleVerdict.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/LayoutGroup.h"
#include "events/IBattleUI.h"
#include "ui/AudioSys.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

void BattleResultTransferPage::ScriptGenerator() {
    Bind(m_tfWinEff, "m_tfWinEff");
    Bind(m_textWolfWin, "m_textWolfWin");
    Bind(m_textGuardWin, "m_textGuardWin");
    Bind(m_gridModleNode1, "Rows/m_gridModleNode1");
    Bind(m_gridModleNode2, "Rows/m_gridModleNode2");
    Bind(m_itemModelShow, "Rows/m_gridModleNode1/m_itemModelShow");
    BindClick("m_btnContinue", &BattleResultTransferPage::OnClickContinueBtn);
    Bind(m_textContinue, "m_btnContinue/m_textContinue");
    // This node is only the pattern from which FillRow gets its figures, so it is itself never
    // shown.
    m_itemModelShow->SetActive(false);
}

void BattleResultTransferPage::OnCreate() {
    constexpr std::uint32_t kBehindTheWinners = 58;
    const Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(kBehindTheWinners, m_tfWinEff);
    m_effectSortingLayer = m_tfWinEff->GetOrAdd<UIEffectSortingLayer>();
    // Done after the effect has been put under the node and again whenever the window's sorting
    // order changes.
    m_effectSortingLayer->ResetLayer();
    if (effect) effect->SetActive(true);
}
void BattleResultTransferPage::OnSortingOrderChg() {
    // The order may change before OnCreate has set this.
    if (m_effectSortingLayer) m_effectSortingLayer->ResetLayer();
}
// The timer calls back into this page, so it must not outlive it.
void BattleResultTransferPage::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void BattleResultTransferPage::SetValue(const net::CSBattleEndNotify& notify) {
    const BattleVerdict verdict(notify);
    const bool civilianWin = notify.WinSide == net::CS_PLAYER_SIDE_CIVILIAN;
    AudioSys::GameMgr().PlayUISoundEffect(civilianWin ? SysEffectSoundID::BattleResultGuardWinSoundID : SysEffectSoundID::BattleResultWolfWinSoundID);
    m_textGuardWin->SetText(verdict.text);
    m_textWolfWin->SetText(verdict.text);
    // The effect depends on the verdict, the choice of label below on the side that won.
    m_tfWinEff->SetActive(verdict.isWon);
    m_textGuardWin->Owner().SetActive(civilianWin);
    m_textWolfWin->Owner().SetActive(!civilianWin);
    ShowModel(notify, civilianWin);
}

void BattleResultTransferPage::ShowModel(const net::CSBattleEndNotify& notify, bool civilianWin) {
    // Up to 4 winners fill one row. With 6 there are 4 and 2, the second row at scale 0.7 and 1300
    // wide; with 10 there are 4 and 6, at 0.6 and 1600, so that the longer row fits.
    constexpr std::size_t kFirstRow = 4, kNarrowRow = 8;
    Winners winners;
    for (const net::CSBattlePlayerData& player : notify.UsedPlayerList())
        if (player.BattleSide == (civilianWin ? net::CS_PLAYER_SIDE_CIVILIAN : net::CS_PLAYER_SIDE_WOLF)) winners.push_back(&player);

    const bool isNarrow = winners.size() <= kNarrowRow, isOneRow = winners.size() <= kFirstRow;
    // Wolf figures are larger and, in the first row, stand further apart than civilians.
    const float rowScale = isNarrow ? 0.7f : 0.6f, modelScale = civilianWin ? 0.7f : 0.9f;
    m_gridModleNode1->Get<engine::HorizontalGroup>()->SetSpacing(civilianWin ? 10 : 100);
    m_gridModleNode2->SetSizeDelta({isNarrow ? 1300.0f : 1600.0f, 350});
    m_gridModleNode2->SetLocalScale({rowScale, rowScale, rowScale});
    // A single row sits higher than the first of two.
    m_gridModleNode1->SetLocalPosition({0, isOneRow ? -80.0f : -180.0f, 0});
    m_gridModleNode2->SetActive(!isOneRow);

    const std::span all(winners);
    const std::size_t first = std::min(winners.size(), kFirstRow);
    FillRow(m_modelList1, m_gridModleNode1, all.first(first), modelScale);
    // With 4 winners or fewer this part is empty, and the second list is asked for no figures.
    FillRow(m_modelList2, m_gridModleNode2, all.subspan(first), modelScale);
}

void BattleResultTransferPage::FillRow(std::vector<Ref<BattleResultModelWidget>>& row, const Ref<Node>& grid,
                                       std::span<const net::CSBattlePlayerData* const> winners, float scale) {
    // Brings the row to the number of winners first, as the loop indexes both by the same i.
    AdjustIconNum(row, static_cast<int>(winners.size()), grid, m_itemModelShow);
    for (std::size_t i = 0; i < winners.size(); ++i) row[i]->UpdateModel(*winners[i], scale);
}

void BattleResultTransferPage::UpdateModelShowWin() {
    for (const auto* row : {&m_modelList1, &m_modelList2})
        for (const auto& model : *row) model->UpdateShowWin();
}

void BattleResultTransferPage::ShowQuitTime() {
    // Shows the full time at once, since the timer's first call comes a second later.
    ShowLeftTime();
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "BattleResultTransferPage", 1, {this, &BattleResultTransferPage::UpdateLeftTime});
}
void BattleResultTransferPage::UpdateLeftTime() {
    // From 10 the label counts down to 1, and the tenth call leaves the page instead of showing 0.
    if (--m_leftTime <= 0) return OnClickContinueBtn();
    ShowLeftTime();
}
void BattleResultTransferPage::ShowLeftTime() {
    constexpr std::int32_t kTextContinue = 20540004;
    m_textContinue->SetText(TextConfigMgr::Instance().GetText(kTextContinue, m_leftTime));
}
void BattleResultTransferPage::OnClickContinueBtn() {
    GameEvent::Get<IBattleUI>()->OnShowBattleDetailResult();
    // Stops the countdown after a click too, or it would later open the details a second time.
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    Show(false);
}
