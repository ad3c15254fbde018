/*
 * Shows one diamond package with its price and first purchase bonus, and starts the charge when
 * touched. The package is kept here, so the item can redraw itself when the charge data changes,
 * without waiting for its owner.
 */
#include "economy/ShopDiamondUIItem.h"

#include "core/TextConfigMgr.h"
#include "economy/ShopSys.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/IShopLogicEvent.h"
#include "ui/LocalizationManager.h"
#include "ui/UICommonCfg.h"

void ShopDiamondUIItem::ScriptGenerator() {
    Bind(m_rectNum, "m_rectNum");
    Bind(m_textNum, "m_rectNum/m_textNum");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_imgFirstTime, "m_imgFirstTime");
    Bind(m_textDesc, "m_imgFirstTime/m_textDesc");
    Bind(m_textFirstVal, "m_imgFirstTime/m_textFirstVal");
    Bind(m_rectPriceLayout, "m_rectPriceLayout");
    Bind(m_textPrice, "m_rectPriceLayout/m_textPrice");
}

void ShopDiamondUIItem::RegisterEvent() {
    AddUIEvent(IShopLogicEvent_Event::OnChargeDataChange, {this, &ShopDiamondUIItem::Refresh});
    BindClickEvent({this, &ShopDiamondUIItem::OnClick});
}

void ShopDiamondUIItem::UpdateUI(const DiamondGoodsData& svrData) {
    m_dataCache = svrData;
    Refresh();
}

void ShopDiamondUIItem::Refresh() {
    // The charge event may arrive before the first UpdateUI, when there is no package to show.
    if (!m_dataCache) return;
    m_textNum->SetText(std::to_string(m_dataCache->DiamondNum));
    std::string price = TextConfigMgr::Instance().GetText(20220007, m_dataCache->Price);
    // The general price text is made first and handed over to be put in its localized form, so the
    // label is set only afterwards.
    LocalizationManager::Instance().GetMoneyShowText(price, m_dataCache->ShowPrice1, m_dataCache->ShowPrice2);
    m_textPrice->SetText(price);
    UICommonCfg::SetSprite(m_imgIcon, m_dataCache->IconName);
    // Asked again at each refresh, because a completed purchase ends the bonus.
    m_imgFirstTime->SetActive(ShopSys::Instance().IsFirstBuy(m_dataCache->GoodsID));
    m_textFirstVal->SetText("+ " + std::to_string(m_dataCache->FirstTimeExtraDiamond));
    m_textDesc->SetText(m_dataCache->FirstTimeDesc);
    // Both rows are laid out last, once their texts have their final width.
    engine::Layout::Rebuild(m_rectNum);
    engine::Layout::Rebuild(m_rectPriceLayout);
}

void ShopDiamondUIItem::OnClick(ShopDiamondUIItem&) {
    if (m_dataCache) ShopSys::Instance().Charge().Ask(m_dataCache->GoodsID);
}
