/*
 * Builds the bag window, in which three pages share one node and a row of tabs switches between
 * them. SwitchPageMgr holds the pages and tabs under the BagMainUITabType values, and the same
 * values address the red marks. Two events about the bag lead to RefreshRed, so the marks follow
 * the data whichever page is open.
 */
#include "economy/BagMainUI.h"

#include "core/TextConfigMgr.h"
#include "economy/BagDecoratePage.h"
#include "economy/BagItemPage.h"
#include "economy/BagMainUIFashionPage.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"

static const RegisterWindow<BagMainUI> registered;

void BagMainUI::ScriptGenerator() {
    BindClick("m_btnClose", &BagMainUI::Close);
    BindClick("m_btnHome", &BagMainUI::OnClickHome);
    Bind(m_tftabroot, "TabNode/m_tftabroot");
    Bind(m_itemTab, "TabNode/m_tftabroot/m_itemTab");
    Bind(m_rectPageNode, "m_rectPageNode");
}

void BagMainUI::BindMemberProperty() {
    constexpr auto kItem = static_cast<std::int32_t>(BagMainUITabType::Item), kDecorate = static_cast<std::int32_t>(BagMainUITabType::Decorate),
                   kFashion = static_cast<std::int32_t>(BagMainUITabType::Fashion);
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // This node is the pattern that CreatTab gets for its tabs, so it is hidden itself.
    m_itemTab->SetActive(false);
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tftabroot, m_rectPageNode, this);
    m_switchPageMgr->BindChildPage<BagMainUIFashionPage>(kFashion, texts.GetText(20550003));
    m_switchPageMgr->BindChildPage<BagDecoratePage>(kDecorate, texts.GetText(20550002));
    m_switchPageMgr->BindChildPage<BagItemPage>(kItem, texts.GetText(20550001));
    m_switchPageMgr->CreatTab<SwitchTabItem>(kFashion, m_itemTab, true);
    // The images come after CreatTab, since they are set on the tabs made there.
    m_switchPageMgr->UpdateTabImage(kFashion, "gr_icon_waiguan", "gr_icon_waiguan_1");
    m_switchPageMgr->UpdateTabImage(kDecorate, "gr_icon_zhuangshi", "gr_icon_zhuangshi_1");
    m_switchPageMgr->UpdateTabImage(kItem, "js_icon_daoju", "js_icon_daoju_1");
}

void BagMainUI::RegisterEvent() {
    AddUIEvent(IBagUI_Event::UpdateBagRedNode, {this, &BagMainUI::RefreshRed});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &BagMainUI::RefreshRed});
}

void BagMainUI::OnClickHome() {
    Close();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

void BagMainUI::RefreshRed() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    // Asks the bag data about all three tabs each time, so a mark that no longer holds is taken
    // away as well.
    for (BagMainUITabType tab : {BagMainUITabType::Item, BagMainUITabType::Decorate, BagMainUITabType::Fashion})
        m_switchPageMgr->SetTabRedNode(static_cast<std::int32_t>(tab), player->BagData().CheckPageRed(tab));
}
