/*
 * Wraps a goods tip card in a window of its own and passes data, position and label switches on to
 * the card or its icon. The window closes at its button or once an item has been used
 * successfully.
 */
#include "economy/GoodsTipUI.h"

#include "economy/BagItem.h"
#include "economy/GoodsTipWidget.h"
#include "engine/Button.h"
#include "events/IShopUI.h"

static const RegisterWindow<GoodsTipUI> registered;

void GoodsTipUI::ScriptGenerator() {
    BindClick("m_btnClose", &GoodsTipUI::Close);
    Bind(m_itemProperty, "m_itemProperty");
}
void GoodsTipUI::BindMemberProperty() {
    m_curTipsWidget = CreateWidgetByTemplate<GoodsTipWidget>(m_itemProperty);
    // Hidden once the card has been made from it, since it serves only as the template.
    m_itemProperty->SetActive(false);
}
void GoodsTipUI::RegisterEvent() { AddUIEvent(IShopUI_Event::UseItemSuccessRes, {this, &GoodsTipUI::Close}); }

void GoodsTipUI::Init(const BootyBaseShowData& data) { m_curTipsWidget->Init(data); }
void GoodsTipUI::SetPosY(float y) {
    // Only the height changes; x is read back and kept.
    const Ref<Node> card = m_curTipsWidget->node();
    card->SetAnchoredPosition({card->AnchoredPosition().x, y});
}
void GoodsTipUI::SetIconNumActive(bool show) { m_curTipsWidget->Icon()->SetTextNumState(show); }
void GoodsTipUI::SetIconNameActive(bool show) { m_curTipsWidget->Icon()->SetTextNameState(show); }
