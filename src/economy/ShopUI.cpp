/*
 * Builds the shop window out of the configured shops: each one whose function is open becomes a
 * tab with a `ShopPage`. The tabs come from the configuration, so they stand before the server has
 * sent an offer. Opening the window also requests fresh offers, and when they arrive the event
 * updates the red marks. `BindMemberProperty` must create the page manager before the marks are
 * set or `ShowShop` is called, since both use it unchecked.
 */
#include "economy/ShopUI.h"

#include "economy/ActivityDataMgr.h"
#include "economy/CurrencyDisplayBlock.h"
#include "economy/ShopConfigMgr.h"
#include "economy/ShopPage.h"
#include "economy/ShopSys.h"
#include "events/ICommUI.h"
#include "events/IShopLogicEvent.h"
#include "login/FuncOpenMgr.h"

static const RegisterWindow<ShopUI> registered;

namespace {

// Of a shop's tab: while it is open, and while it is not.
std::pair<std::string_view, std::string_view> TabImages(std::int32_t shopType) {
    // The first three shops have pictures of their own; any other type gets the default pair, so a
    // newly configured shop still has a picture.
    switch (shopType) {
        case net::SHOP_TYPE_FASHION: return {"sc_icon_waiguan", "sc_icon_waiguan_1"};
        case net::SHOP_TYPE_DECORATION: return {"sc_icon_zhuangshi", "sc_icon_zhuangshi_1"};
        case net::SHOP_TYPE_ITEM: return {"sc_icon_daoju", "sc_icon_daoju_1"};
        default: return {"sc_icon_remai", "sc_icon_remai_1"};
    }
}

}  // namespace

void ShopUI::ScriptGenerator() {
    Bind(m_rectPageNode, "Content/m_rectPageNode");
    Bind(m_tftabroot, "Content/OtherPanel/TabNode/m_tftabroot");
    Bind(m_itemTab, "Content/OtherPanel/TabNode/m_tftabroot/m_itemTab");
    BindClick("Content/OtherPanel/m_btnClose", &ShopUI::Close);
    BindClick("Content/OtherPanel/m_btnHome", &ShopUI::OnClickHome);
    Bind(m_tfCurrency, "Content/OtherPanel/m_tfCurrency");
}

// The marks are first set from the offers already held, then again through `OnShopItemChange` when
// the requested ones arrive.
void ShopUI::BindMemberProperty() {
    ShopSys::Instance().UpdateShopItem();
    MakeTabs();
    RefrshRed();
    const bool canCharge = ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_CHARGE);
    // The display types are bits: gold is always shown, and diamonds are added only while the
    // charge activity is open.
    CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency)->SetShowType(CurrencyDisplayBlock::kGold | (canCharge ? CurrencyDisplayBlock::kDiamonds : 0));
}

void ShopUI::MakeTabs() {
    m_itemTab->SetActive(false);
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tftabroot, m_rectPageNode, this);
    for (const auto& shop : ShopConfigMgr::Instance().GetShopTypeConfigs())
        if (FuncOpenMgr::Instance().CheckFuncOpen(shop->FuncID, false)) m_switchPageMgr->BindChildPage<ShopPage>(shop->ShopType, shop->ShopName);
    const std::vector<std::int32_t> shops = m_switchPageMgr->GetTabIdList();
    // With no open shop there is nothing to start on, and `front()` on an empty list would be
    // undefined.
    if (shops.empty()) return;
    m_switchPageMgr->CreatTab<SwitchTabItem>(shops.front(), m_itemTab, true);
    for (const std::int32_t shop : shops) {
        const auto [open, closed] = TabImages(shop);
        m_switchPageMgr->UpdateTabImage(shop, open, closed);
    }
}

// A shop without a tab is ignored, and the window stays on the page it shows.
void ShopUI::ShowShop(std::int32_t type) {
    if (m_switchPageMgr->GetTab(type)) m_switchPageMgr->SwichPage(type);
}

void ShopUI::RegisterEvent() { AddUIEvent(IShopLogicEvent_Event::OnShopItemChange, {this, &ShopUI::RefrshRed}); }

// Offers the player already owns are looked at too; `ShopDataHelper::CanGetFreeItem` decides
// whether one counts.
void ShopUI::RefrshRed() {
    for (const std::int32_t shop : {net::SHOP_TYPE_FASHION, net::SHOP_TYPE_DECORATION, net::SHOP_TYPE_ITEM})
        m_switchPageMgr->SetTabRedNode(shop, ShopSys::Instance().CheckShopCanGetFreeItemByType(shop));
}

void ShopUI::OnClickHome() {
    Close();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
