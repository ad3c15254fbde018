/*
 * Shows two rankings as pages on the same node, with a tab for each. `OnCreate` needs the nodes
 * from `ScriptGenerator` and the pages from `BindMemberProperty`; it builds the tabs, shows the
 * first page and fills both. A click on a tab then only changes which page is seen.
 */
#include "PlayerRankUI.h"

#include "DivisionRankPage.h"
#include "RankPageTabItem.h"
#include "core/TextConfigMgr.h"
#include "events/ICommUI.h"
#include "social/CharmRankPage.h"

static const RegisterWindow<PlayerRankUI> registered;

namespace {

struct Tab {
    std::int32_t text;
    const char *chosen, *other;
};
// The order has to match `ShowPage`, where 0 is the charm page and 1 the division page.
constexpr Tab kTabs[] = {{20280007, "ph_bk_ml", "ph_bk_ml02"}, {20280006, "ph_bk_jl", "ph_bk_jl02"}};  // charm, stars

}  // namespace

void PlayerRankUI::ScriptGenerator() {
    BindClick("m_btnClose", &PlayerRankUI::Close);
    BindClick("m_btnHome", &PlayerRankUI::OnClickHomeBtn);
    Bind(m_tftabroot, "TabNode/m_tftabroot");
    Bind(m_itemTab, "TabNode/m_tftabroot/m_itemTab");
    Bind(m_rectPageNode, "m_rectPageNode");
    // This one is the pattern for the tabs that `AdjustIconNum` provides, so it stays hidden
    // itself.
    m_itemTab->SetActive(false);
}

void PlayerRankUI::BindMemberProperty() {
    m_charmRankPage = CreateWidgetByType<CharmRankPage>(m_rectPageNode);
    m_divisionRankPage = CreateWidgetByType<DivisionRankPage>(m_rectPageNode);
}

void PlayerRankUI::OnCreate() {
    InitDivisonPageTab();
    ShowPage(0);
    // The hidden page is filled too, since `ShowPage` asks for nothing.
    m_divisionRankPage->Refresh(net::RANK_SUBTYPE_TODAY);
    m_charmRankPage->Refresh(net::RANK_SUBTYPE_TODAY);
}

void PlayerRankUI::InitDivisonPageTab() {
    AdjustIconNum(m_tabItems, std::size(kTabs), m_tftabroot, m_itemTab);
    for (std::size_t i = 0; i < m_tabItems.size(); ++i) {
        m_tabItems[i]->UpdateTabName(TextConfigMgr::Instance().GetText(kTabs[i].text), true);
        m_tabItems[i]->UpdateTabImage(kTabs[i].chosen, kTabs[i].other);
        // `i` is captured by value, so each tab keeps its own index after the loop.
        m_tabItems[i]->BindClickEvent({this, [this, i](SwitchTabItem&) { ShowPage(i); }});
    }
}

void PlayerRankUI::ShowPage(std::size_t tab) {
    m_charmRankPage->Show(tab == 0);
    m_divisionRankPage->Show(tab == 1);
    for (std::size_t i = 0; i < m_tabItems.size(); ++i) m_tabItems[i]->SetState(i == tab);
}

void PlayerRankUI::OnClickHomeBtn() {
    Close();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
