/*
 * Fills one card of a shop with an offer: picture, quality, price, discount, limit and marks.
 * UpdateUI is the way in: it sets what both looks share through InitPriceCommonInfo, switches the
 * parts that belong to one look only, then lets InitHotGoods or InitNormalGoods place the picture
 * and the price. The list uses its cards again for other offers, so each look also sets back what
 * the other one changed, such as the width, the icon's colour and the preview.
 */
#include "economy/ShopItem.h"

#include "core/TextConfigMgr.h"
#include "economy/DecorateShowItem.h"
#include "economy/ShopDataHelper.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "resources/ItemConfigMgr.h"
#include "ui/UICommonCfg.h"

using namespace ResDef;

// The middle of the price above the lower edge: tiles are filled down to it, below cards and limited offers stands a line of text.
static constexpr float kPriceOfTiles = 34, kPriceOfCards = 70;

void ShopItem::ScriptGenerator() {
    Bind(m_imgSelect, "m_imgSelect");
    Bind(m_imgBg, "m_imgBg");
    Bind(m_imgQuality, "m_imgQuality");
    Bind(m_goShadow, "m_goShadow");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_price, "tPrice");
    Bind(m_imgCost, "tPrice/m_imgCost");
    Bind(m_textCost, "tPrice/m_textCost");
    Bind(m_goRemainTime, "m_goRemainTime");
    Bind(m_imgIshas, "m_imgIshas");
    Bind(m_imgZk, "m_imgZk");
    Bind(m_textZheKou, "m_imgZk/m_textZheKou");
    Bind(m_textLimitBuy, "Content/m_textLimitBuy");
    Bind(m_textOldPrice, "Content/m_textOldPrice");
}
void ShopItem::BindMemberProperty() { m_decorateShowItem = CreateWidgetByType<DecorateShowItem>(&m_imgIcon->Owner(), false); }

void ShopItem::UpdateUI(const ShopSys::Offer& offer, bool hot) {
    InitPriceCommonInfo(*offer);
    m_imgQuality->Owner().SetActive(!hot);
    m_goShadow->SetActive(!hot);
    m_imgBg->Owner().SetActive(hot);
    // A hot box is shown by its ground alone; the preview made on the icon's node is hidden as
    // well.
    m_imgIcon->Owner().SetActive(!hot || offer->GoodsType != SHOP_GOODS_TYPE_HOT_BOX);
    hot ? InitHotGoods(*offer) : InitNormalGoods(*offer);
}
void ShopItem::SetSelected(bool selected) { m_imgSelect->Owner().SetActive(selected); }

void ShopItem::InitPriceCommonInfo(const net::CSOneShopItemData& offer) {
    // limitCntType is the index here. Entry 0 stands for no limit, so types 1 to 3 get a text,
    // while 0 and anything from 4 up hide the label instead of reading past the table.
    constexpr std::int32_t kLimitTexts[] = {0, 20220004, 20220003, 20220006};
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    const std::int32_t left = ShopDataHelper::GetLeftNum(offer);
    const bool hasLimit = offer.limitCntType > 0 && offer.limitCntType < std::size(kLimitTexts);
    m_textLimitBuy->Owner().SetActive(hasLimit);
    if (hasLimit)
        m_textLimitBuy->SetText(
            texts.GetText(kLimitTexts[offer.limitCntType], UICommonCfg::GetColorDesc(left == 0 ? "D70000" : "0AE600", std::to_string(left)), offer.ItemCount));

    m_imgZk->SetActive(offer.Discount != 0);
    m_textZheKou->SetText(texts.GetText(20220005, offer.Discount));
    // Having some materials or consumables does not count as owning them, so they get no mark and
    // can still show their remaining time.
    const bool isOwned = offer.IsHave == 1 && offer.GoodsType != SHOP_GOODS_TYPE_MATERIALS && offer.GoodsType != SHOP_GOODS_TYPE_CONSUMABLES;
    m_imgIshas->Owner().SetActive(isOwned);

    const bool isFree = ShopDataHelper::IsFree(offer);
    m_imgCost->Owner().SetActive(!isFree);
    if (!isFree) UICommonCfg::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(offer.CurrencyType, false));
    m_textCost->SetText(isFree ? texts.GetText(20220002) : std::to_string(offer.CurrencyNum));
    // A free offer has no price to compare with, so its old price stays hidden even when there is
    // a discount.
    m_textOldPrice->Owner().SetActive(!isFree && offer.Discount != 0);
    m_textOldPrice->SetText(std::to_string(offer.CurrencyNumOrigin));
    m_goRemainTime->SetActive(offer.Endtime != 0 && !isOwned);
}

void ShopItem::InitHotGoods(const net::CSOneShopItemData& offer) {
    m_decorateShowItem->Show(false);
    m_imgIcon->SetColor({});
    if (const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(offer.ItemID)))
        UICommonCfg::SetSprite(m_imgIcon, ShopDataHelper::IconOf(*goods));
    UICommonCfg::SetSprite(m_imgBg, offer.GoodsIcon);
    // The card is as wide as its ground, so the ground must take its picture's size before the
    // width is read from it.
    m_imgBg->SetNativeSize();
    m_go->SetWidth(m_imgBg->Owner().Width());
    m_price->SetAnchoredPosition({0, offer.limitCntType ? kPriceOfCards : kPriceOfTiles});
}

void ShopItem::InitNormalGoods(const net::CSOneShopItemData& offer) {
    constexpr float kWidth = 140;
    m_go->SetWidth(kWidth);
    m_price->SetAnchoredPosition({0, kPriceOfCards});
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(offer.ItemID));
    const auto decoration = goods ? ShopDataHelper::DecorationOf(*goods) : nullptr;
    UICommonCfg::SetSprite(m_imgQuality, UICommonCfg::GetItemQualityImgName(goods ? goods->Quality : static_cast<std::int32_t>(offer.Quality)));
    // Without a config entry for ItemID the picture comes from offer.GoodsIcon, and a decoration
    // brings its own. Other goods use the plain icon.
    const bool hasPreview = !goods || decoration;
    // The preview sits on the icon's own node, so the icon is made clear by alpha 0; switching the
    // node off would take the preview with it.
    m_imgIcon->SetColor(hasPreview ? engine::Color{1, 1, 1, 0} : engine::Color{});
    m_decorateShowItem->Show(hasPreview);
    if (!goods) m_decorateShowItem->ShowHeroImg(offer.GoodsIcon);
    else if (decoration) m_decorateShowItem->SetShopItemValue(decoration);
    else UICommonCfg::SetSprite(m_imgIcon, ShopDataHelper::IconOf(*goods));
}
