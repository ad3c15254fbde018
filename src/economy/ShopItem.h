// An offer of a shop: its picture, its price, and what is left of it.
#pragma once
#include "economy/ShopSys.h"
#include "ui/UIEventItem.h"

class DecorateShowItem;

class ShopItem : public UIEventItem<ShopItem> {
public:
    // `hot`: on a ground of its own.
    void UpdateUI(const ShopSys::Offer& offer, bool hot);
    void SetSelected(bool selected);
    void HidePrice() { m_price->SetActive(false); }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    void InitPriceCommonInfo(const net::CSOneShopItemData& offer);
    void InitHotGoods(const net::CSOneShopItemData& offer);
    void InitNormalGoods(const net::CSOneShopItemData& offer);

    Ref<DecorateShowItem> m_decorateShowItem;
    Ref<Image> m_imgSelect, m_imgBg, m_imgQuality, m_imgIcon, m_imgCost, m_imgIshas;
    Ref<Node> m_price, m_goShadow, m_goRemainTime, m_imgZk;
    Ref<Label> m_textCost, m_textZheKou, m_textLimitBuy, m_textOldPrice;
};
