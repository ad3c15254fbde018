/*
 * Shows the advert boxes as a row of cards and owns the one panel that tells what a box holds.
 * Refresh fits the number of cards to the config entries and runs at creation and whenever advert
 * data changes. A card does not know this window: its tip button sends an event, which arrives in
 * ShowAdDetailInfo.
 */
#include "economy/AdFreeBoxUI.h"

#include "economy/AdDataMgr.h"
#include "economy/AdFreeBoxAwardPanel.h"
#include "economy/AdFreeBoxItem.h"
#include "engine/Button.h"
#include "events/ICommUI.h"

static const RegisterWindow<AdFreeBoxUI> registered;

void AdFreeBoxUI::ScriptGenerator() {
    BindClick("m_btnClose", &AdFreeBoxUI::Close);
    Bind(m_hlayBox, "tfAnimNode/m_hlayBox");
    Bind(m_itemFreeBox, "tfAnimNode/m_hlayBox/m_itemFreeBox");
    m_itemFreeBox->SetActive(false);
    m_adFreeBoxAwardPanel = CreateWidget<AdFreeBoxAwardPanel>("m_itemBoxInfo", false);
}

void AdFreeBoxUI::RegisterEvent() {
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &AdFreeBoxUI::Refresh});
    AddUIEvent(ICommUI_Event::ShowAdDetailInfo, {this, &AdFreeBoxUI::ShowAdDetailInfo});
}

void AdFreeBoxUI::Refresh() {
    const auto boxes = AdDataMgr::Instance().GetAdBoxCfgEntries();
    AdjustIconNum(m_adFreeBoxItems, static_cast<int>(boxes.size()), m_hlayBox, m_itemFreeBox);
    for (std::size_t i = 0; i < boxes.size(); ++i) m_adFreeBoxItems[i]->Init(boxes[i]);
}

void AdFreeBoxUI::ShowAdDetailInfo(std::shared_ptr<const net::CSAdBoxCfgEntry> box) {
    // The panel is opened before it is filled, so the layout rebuild in Init works on a shown
    // panel.
    m_adFreeBoxAwardPanel->Show(true);
    m_adFreeBoxAwardPanel->Init(*box);
}
