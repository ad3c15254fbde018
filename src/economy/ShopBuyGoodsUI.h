// Asks how many of an offer to buy, and buys them.
#pragma once
#include "economy/ShopSys.h"
#include "ui/UISys.h"

class ShopItem;

class ShopBuyGoodsUI : public UIWindowTpl<ShopBuyGoodsUI> {
public:
    void InitUI(const ShopSys::Offer& svrData);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void OnShopItemChange();
    void SetBuyNum(std::int64_t num);
    std::int64_t Cost() const;
    void RefreshCost();
    void OnClickAdd() { SetBuyNum(m_buyNum + 1); }
    void OnClickSubtract() { SetBuyNum(m_buyNum - 1); }
    void OnClickMax();
    void OnClickBuy();
    void OfferDiamonds();

    ShopSys::Offer m_offer;
    std::int64_t m_leftCnt = 0;  // as many as may be bought at once, when there is a limit
    std::int64_t m_buyNum = 1;
    Ref<ShopItem> m_rewardItem;
    Ref<Label> m_textName, m_textCost, m_textDes, m_textMoney, m_textTitle, m_textBuyNum;
    Ref<Image> m_imgCost, m_imgMoney;
    Ref<Node> m_tfShop, m_rectMoney, m_goCount;
};
