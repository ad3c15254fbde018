/*
 * Lists the diamond packages next to the player's gold and diamonds. Creating the window asks the
 * server for fresh shop data, and RefreshUI fills the list when the shop reports a change.
 */
#include "economy/ShopDiamondUI.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "economy/CurrencyDiplayBlockMgr.h"
#include "economy/CurrencyDisplayBlock.h"
#include "economy/ShopDiamondUIItem.h"
#include "economy/ShopSys.h"
#include "events/ICommUI.h"
#include "events/IShopLogicEvent.h"
#include "resources/Items.h"

static const RegisterWindow<ShopDiamondUI> registered;

void ShopDiamondUI::ScriptGenerator() {
    BindClick("Content/m_btnClose", &ShopDiamondUI::Close);
    BindClick("Content/m_btnHome", &ShopDiamondUI::OnClickHome);
    Bind(m_tfCurrency, "Content/m_tfCurrency");
    Bind(m_rectLayout, "Content/m_rectPageNode/m_rectLayout");
}
void ShopDiamondUI::BindMemberProperty() {
    ShopSys::Instance().UpdateShopItem();
    topUi = CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
    topUi->SetShowType(CurrencyDisplayBlock::kGold | CurrencyDisplayBlock::kDiamonds);
}
void ShopDiamondUI::RegisterEvent() { AddUIEvent(IShopLogicEvent_Event::OnShopDataChange, {this, &ShopDiamondUI::RefreshUI}); }
void ShopDiamondUI::OnCreate() { ShopSys::Instance().UpdateDataFromSrv(); }

void ShopDiamondUI::OnClickHome() {
    Close();
    // During a battle the main screen must not open over it, so there the button only closes the
    // window.
    if (!BattleContext::CurBattle()) GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

void ShopDiamondUI::RefreshUI() {
    const std::vector<DiamondGoodsData> packages = ShopSys::Instance().GetCurDiamondGoodsDatas();
    // Without packages the items already on show stay as they are.
    if (packages.empty()) return;
    // Brings the list to one widget per package, which the loop relies on when it indexes
    // m_itemList by package.
    AdjustIconNum(m_itemList, static_cast<int>(packages.size()), m_rectLayout);
    for (std::size_t i = 0; i < packages.size(); ++i) m_itemList[i]->UpdateUI(packages[i]);
    CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(true, topUi->GetItemPos(ResDef::CURRENCY_GOLD));
}
