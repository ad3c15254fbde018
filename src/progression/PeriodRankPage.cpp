/*
 * Shows one ranking under four period tabs that share a single display page. Clicking a tab calls
 * Refresh with its index, which hands that period to the display page and marks the tab.
 */
#include "PeriodRankPage.h"

#include "DisplayRankPage.h"
#include "RankTypeTabItem.h"
#include "core/TextConfigMgr.h"

void PeriodRankPage::ScriptGenerator() {
    Bind(m_tftabroot, "m_tftabroot");
    Bind(m_itemTab, "m_tftabroot/m_itemTab");
    Bind(m_rectPage, "m_rectPage");
    m_itemTab->SetActive(false);
}

void PeriodRankPage::BindMemberProperty() {
    constexpr std::int32_t kTextToday = 20280002, kPeriods = 4;
    m_displayPage = CreateWidgetByType<DisplayRankPage>(m_rectPage);
    AdjustIconNum(m_tabItems, kPeriods, m_tftabroot, m_itemTab);
    for (std::uint32_t i = 0; i < kPeriods; ++i) {
        RankTypeTabItem& tab = *m_tabItems[i];
        // The four names have consecutive text ids, 20280002 to 20280005.
        tab.UpdateTabName(TextConfigMgr::Instance().GetText(kTextToday + static_cast<std::int32_t>(i)), true);
        tab.UpdateTabImage("hy_yq_bright", "hy_yq_dark");
        // Captured by value, since the loop variable is gone when a click arrives.
        tab.BindClickEvent({this, [this, i](SwitchTabItem&) { Refresh(i); }});
    }
}

void PeriodRankPage::Refresh(std::uint32_t subType) {
    m_displayPage->SetCurrentRank(m_rankId, subType);
    for (std::uint32_t i = 0; i < m_tabItems.size(); ++i) m_tabItems[i]->SetState(i == subType);
}
