/*
 * Runs the shop's page: the tabs of goods, the list of offers, and the panel with the chosen one.
 * OnPageShowed picks the shop and BindAction a tab within it; both go through SwithTab, which
 * redraws the tabs, refills the list and chooses the first offer. Whatever is chosen, by click or
 * by default, passes through SetCurItem to the panel. m_curShopTabType, m_curShopChildType and
 * m_isHave decide together what is listed, so they must be set before RefreshListPage runs.
 */
#include "economy/ShopPage.h"

#include <algorithm>

#include "battle/RealTimeTalkMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/ShopGoodInfoWeight.h"
#include "economy/ShopListViewPage.h"
#include "engine/Toggle.h"
#include "events/IShopLogicEvent.h"
#include "meeting/MicItem.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

using namespace net;
using namespace ResDef;

// The order matters: tabs are made in it, and a shop opens on its first entry that has a tab. The
// decoration shop opens on SHOP_GOODS_TYPE_MIC, or on the chat bubbles where there are no voice
// rooms and CreateTab leaves the first out.
const ShopPage::GoodsTab ShopPage::kGoodsTabs[] = {
    {SHOP_GOODS_TYPE_SKIN, 20550003, SHOP_TYPE_FASHION},           {SHOP_GOODS_TYPE_PET, 20550014, SHOP_TYPE_FASHION},
    {SHOP_GOODS_TYPE_EMJIO, 20550015, SHOP_TYPE_FASHION},          {SHOP_GOODS_TYPE_MIC, 20550013, SHOP_TYPE_DECORATION},
    {SHOP_GOODS_TYPE_CHAT_BUBBLE, 20550012, SHOP_TYPE_DECORATION}, {SHOP_GOODS_TYPE_HEAD_FRAME, 20550011, SHOP_TYPE_DECORATION},
    {SHOP_GOODS_TYPE_MATERIALS, 20550005, SHOP_TYPE_ITEM},         {SHOP_GOODS_TYPE_CONSUMABLES, 20550006, SHOP_TYPE_ITEM},
};

void ShopPage::ScriptGenerator() {
    Bind(m_goToogle, "imgBgFrame/m_goToogle");
    Bind(m_toggleIsHas, "imgBgFrame/m_goToogle/m_toggleIsHas");
    Bind(m_tfTabRoot, "m_tfTabRoot ");  // so it is called, with the blank
    Bind(m_itemTab, "m_tfTabRoot /m_itemTab");
}

void ShopPage::BindMemberProperty() {
    m_micItem = CreateWidget<MicItem>("m_itemLianzi");
    m_micItem->m_isUseImgSize = false;
    m_micItem->Init({"sc_showcase_2_1", "sc_showcase_2_2", "sc_showcase_2_3", "sc_showcase_2_4", "sc_showcase_2_5", "sc_showcase_2_6"}, 0.04f, false);
    m_micItem->state = true;
    m_goodInfoWeight = CreateWidget<ShopGoodInfoWeight>("m_itemGoodInfoWeight");
    m_listViewPage = CreateWidget<ShopListViewPage>("m_itemScrollPage");
    m_listViewPage->BindCallBack({this, &ShopPage::SetCurItem});
    m_toggleIsHas->OnChanged().Add({this, [this](bool hides) {
                                        // The toggle says what to hide: switched on, it makes
                                        // m_isHave false, and the goods the player owns are no
                                        // longer asked for.
                                        m_isHave = !hides;
                                        RefreshListPage();
                                    }});
    CreateTab();
}

void ShopPage::RegisterEvent() { AddUIEvent(IShopLogicEvent_Event::OnShopItemChange, {this, &ShopPage::RefreshListPage}); }

void ShopPage::CreateTab() {
    m_itemTab->SetActive(false);
    for (const GoodsTab& goods : kGoodsTabs) {
        const bool isMissing = VyxPlatform::IsIosPlatform() || !UICommonCfg::ShowsComingSoon;
        if (goods.goodsType == SHOP_GOODS_TYPE_EMJIO && isMissing) continue;
        if (goods.goodsType == SHOP_GOODS_TYPE_MIC && !RealTimeTalkMgr::HasVoiceRooms()) continue;  // nobody would see it
        const Ref<SwitchTabItem> tab = CreateWidgetByTemplate<SwitchTabItem>(m_itemTab, m_tfTabRoot);
        tab->UpdateTabName(TextConfigMgr::Instance().GetText(goods.text), true);
        tab->BindClickEvent({this, &ShopPage::BindAction}, goods.goodsType);
        m_shopPageTabs.emplace_back(goods, tab);
    }
}

void ShopPage::OnPageShowed(std::int32_t /*oldShowType*/, std::int32_t newShowType) {
    // Showing the same shop again keeps the chosen tab and offer.
    if (newShowType == m_curShopTabType) return;
    m_curShopTabType = newShowType;
    const auto first = std::ranges::find(m_shopPageTabs, newShowType, [](const auto& tab) { return tab.first.shopType; });
    // The hot shop has no entry among the tabs, so the search finds nothing and HOT_ONE stands in.
    // No tab carries that type, so none is marked as chosen.
    m_curShopChildType = first == m_shopPageTabs.end() ? SHOP_GOODS_TYPE_HOT_ONE : first->first.goodsType;
    SwithTab();
}

void ShopPage::BindAction(SwitchTabItem& tab) {
    const auto goodsType = tab.EventParam1<std::uint32_t>();
    if (goodsType == SHOP_GOODS_TYPE_EMJIO) return UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
    m_curShopChildType = goodsType;
    SwithTab();
}

void ShopPage::SwithTab() {
    for (const auto& [goods, tab] : m_shopPageTabs) {
        tab->SetState(goods.goodsType == m_curShopChildType);
        tab->Show(goods.shopType == m_curShopTabType && goods.goodsType != SHOP_GOODS_TYPE_EMJIO);  // there are none yet
    }
    RefreshListPage();
    // A newly opened tab starts at its first offer, even if RefreshListPage found the former one
    // still in the list.
    SetDefaultItem();
}

void ShopPage::RefreshListPage() {
    const bool isHot = m_curShopTabType == SHOP_TYPE_HOT;
    m_goToogle->SetActive(!isHot);
    m_listViewPage->SwitchTab(m_curShopTabType, m_curShopChildType, isHot || m_isHave);
    for (const auto& [goods, tab] : m_shopPageTabs) tab->SetRedNote(ShopSys::Instance().CurPageIsNeedRed(goods.goodsType));
    // With nothing chosen the test fails for every offer, and an empty list has none to pass it,
    // so both cases end in SetDefaultItem. A chosen offer that is still listed stays chosen; it is
    // matched by ShopID, not by pointer.
    if (std::ranges::none_of(ShownOffers(), [this](const auto& offer) { return m_curShowData && offer->ShopID == m_curShowData->ShopID; })) SetDefaultItem();
}

// Must ask for the same offers as SwitchTab of the list page does, or the panel could show one
// that the list lacks. The hot offers come here without the placeholders of DealListForUI, so the
// first is a real one.
ShopSys::Offers ShopPage::ShownOffers() const {
    const ShopSys& shops = ShopSys::Instance();
    return m_curShopTabType == SHOP_TYPE_HOT ? shops.GetCsOneShopItemsByType(SHOP_TYPE_HOT, true)
                                             : shops.GetShopItemDataByGoodstype(m_curShopChildType, m_isHave);
}

void ShopPage::SetDefaultItem() {
    const ShopSys::Offers offers = ShownOffers();
    if (!offers.empty()) return SetCurItem(offers.front());
    m_curShowData = nullptr;
    // A shopId of 0 stands for no offer, which hides the panel.
    m_goodInfoWeight->Refrsh(0, m_curShopChildType);
    m_micItem->Show(false);  // no curtain without a figure
}

// Reached from a click in the list and from SetDefaultItem. The offer must not be null, as it is
// read at once. The curtain is shown again here because an empty tab may have hidden it.
void ShopPage::SetCurItem(ShopSys::Offer offer) {
    m_curShowData = offer;
    m_micItem->Show(true);
    m_goodInfoWeight->Refrsh(offer->ShopID, offer->GoodsType);
}
