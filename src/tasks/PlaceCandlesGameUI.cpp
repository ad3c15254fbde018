/*
 * Turns each child of the candles' node into a widget and waits for the event a candle sends when
 * it has been set up. Each event locks the candles for Param[0] seconds, and when that wait ends
 * with none left lying, the task is completed.
 */
#include "tasks/PlaceCandlesGameUI.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "events/IMiniGameUI.h"

static const RegisterWindow<PlaceCandlesGameUI> registered;

void PlaceCandlesGameUI::BindMemberProperty() {
    for (const Ref<Node>& candle : FindChild("BG/TfCandlesNode")->Children()) {
        m_itemList.push_back(CreateWidget<PlaceCandlesGameUIItem>(candle));
        m_itemList.back()->InitCandleData(node());
    }
}

void PlaceCandlesGameUI::RegisterEvent() { AddUIEvent(IMiniGameUI_Event::OnPlaceCandlesStateChange, {this, &PlaceCandlesGameUI::OnPlaceCandlesStateChange}); }

void PlaceCandlesGameUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    m_operateCD = config->Param[0];
    m_autoCloseTime = config->Param[1];
}

void PlaceCandlesGameUI::SetCanOperate(bool can) {
    for (const auto& candle : m_itemList) candle->CanOperate = can;
}

bool PlaceCandlesGameUI::AllStand() const {
    return std::ranges::none_of(m_itemList, [](const auto& candle) { return candle->BFail(); });
}

void PlaceCandlesGameUI::OnPlaceCandlesStateChange() {
    FindChild("BG/Hint")->SetActive(false);
    SetCanOperate(false);
    // The win is noted before the wait, while the task is completed only after it. With one of
    // three candles still lying this stays false.
    m_isWon = AllStand();
    GameTimerMgr::Instance().CreateOnceTimer("PlaceCandlesGameUI OnPlaceCandlesStateChange", m_operateCD, {this, &PlaceCandlesGameUI::OnCandleFireOver});
}

void PlaceCandlesGameUI::OnCandleFireOver() {
    SetCanOperate(true);
    if (AllStand()) TaskComplete(true, m_autoCloseTime, true);
}
