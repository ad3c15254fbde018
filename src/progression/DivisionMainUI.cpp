/*
 * Shows the season's divisions as a scrolling list and counts down to the season's end. OnCreate
 * builds the list once from DivisionDataMgr and starts a timer, whose ticks rewrite the remaining
 * time until none is left. A changed season configuration starts the countdown again.
 */
#include "progression/DivisionMainUI.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "events/ICommUI.h"
#include "events/IDivisionUI.h"
#include "login/DataCenterSys.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionItem.h"

static const RegisterWindow<DivisionMainUI> registered;

void DivisionMainUI::ScriptGenerator() {
    BindClick("m_btnClose", &DivisionMainUI::Close);
    BindClick("m_btnHome", &DivisionMainUI::OnClickHomeBtn);
    Bind(m_textCountTime, "m_textCountTime");
    Bind(m_scrollRect, "m_scrollRect");
    Bind(m_tfDivisionItemNode, "m_scrollRect/m_tfDivisionItemNode");
    Bind(m_itemDivisionDisplay, "m_scrollRect/m_tfDivisionItemNode/m_itemDivisionDisplay");
    m_itemDivisionDisplay->SetActive(false);
}

void DivisionMainUI::RegisterEvent() { AddUIEvent(IDivisionUI_Event::OnDivisionCfgChanged, {this, &DivisionMainUI::CountDown}); }

void DivisionMainUI::OnCreate() {
    ShowDivisions();
    CountDown();
}

// Again when a season has followed.
void DivisionMainUI::CountDown() {
    GameTimerMgr::Instance().CreateLoopTimer(m_timer, "DivisionMainUI", 1, {this, &DivisionMainUI::UpdateTimer});
    // Shows the time at once instead of after the first tick. It must follow the creation of the
    // timer: if the season is already over, this call also destroys it.
    UpdateTimer();
}
void DivisionMainUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

void DivisionMainUI::ShowDivisions() {
    std::vector<net::CSDivisionAwardCfgEntry> divisions = DivisionDataMgr::Instance().GetAwardCfgList();
    std::ranges::stable_sort(divisions, std::greater(), &net::CSDivisionAwardCfgEntry::DivisionID);
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Without a player this is 0, and as ids begin at 1, no division is then marked as own or
    // passed.
    const auto own = static_cast<std::uint32_t>(player ? player->DivisionID : 0);
    AdjustIconNum(m_divisionItems, static_cast<int>(divisions.size()), m_tfDivisionItemNode, m_itemDivisionDisplay);
    for (std::size_t i = 0; i < divisions.size(); ++i) {
        m_divisionItems[i]->InitItems(divisions[i]);
        m_divisionItems[i]->SetAwardImageShow(divisions[i].DivisionID == own);
        // With own = 3, divisions 2 and 1 count as passed, 3 carries the player's mark and 4 has
        // neither.
        m_divisionItems[i]->SetPassed(divisions[i].DivisionID < own);
    }
    // The scroll position is relative to the content's height, so the layout must be current
    // before it is set.
    engine::Layout::Rebuild(m_tfDivisionItemNode);
    // Position 1 is the top of the list, where the highest id stands. Division 4 of 7 gives 3 / 6
    // = 0.5, and division 1 gives 0, the bottom. A single division is left out, as it would divide
    // by zero.
    if (own > 0 && divisions.size() > 1)
        m_scrollRect->SetVerticalNormalizedPosition(std::clamp(static_cast<float>(own - 1) / static_cast<float>(divisions.size() - 1), 0.f, 1.f));
}

void DivisionMainUI::UpdateTimer() {
    constexpr std::int32_t kTextLeft = 20600001, kTextOver = 20600002;
    // Widened to 64 bits before the subtraction, so that it cannot overflow.
    const std::int64_t left = std::int64_t{DivisionDataMgr::Instance().SeasonAwardCfg().EndTime} - TimeUtil::GetServerSeconds();
    if (left <= 0) {
        m_textCountTime->SetText(TextConfigMgr::Instance().GetText(kTextOver));
        return GameTimerMgr::Instance().DestroyTimer(m_timer);
    }
    const std::string time = TimeUtil::GetFormatTime(static_cast<double>(left), FormatTimeType::ChineseDayHourMinSecType);
    m_textCountTime->SetText(TextConfigMgr::Instance().GetText(kTextLeft, time));
}

void DivisionMainUI::OnClickHomeBtn() {
    Close();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
