// The offers of a shop, three in a row. In the hot shop wide ones share a row with none.
#pragma once
#include "economy/ShopItem.h"
#include "ui/UILoopRectViewWidget.h"

// A row.
class ShopGroupItem : public UILoopItemWidget {
public:
    static constexpr std::size_t kCards = 3;
    Ref<ShopItem> GetItem(std::size_t slot) const { return m_itemList[slot]; }
    Ref<Node> Slot(std::size_t slot) const { return m_slots[slot]; }

protected:
    void BindMemberProperty() override;

private:
    std::array<Ref<Node>, kCards> m_slots;
    std::array<Ref<ShopItem>, kCards> m_itemList;
};

class ShopListViewPage : public UIWindowWidget {
public:
    using Offers = ShopSys::Offers;

    // `isHave`: also what the player owns.
    void SwitchTab(std::int32_t shopType, std::uint32_t shopGoodsType, bool isHave);
    void BindCallBack(Handler<ShopSys::Offer> chosen) { m_BindCallBack = std::move(chosen); }
    // Offers without `ShopID` are places that stay empty.
    static Offers DealListForUI(Offers offers);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    Ref<engine::ListEntry> OnGetItemByIndex(RecyclingList&, std::int32_t index);
    void ClickAction(ShopItem& item);
    void OnSelected(std::uint32_t shopId);
    bool IsHot() const { return m_curShopType == net::SHOP_TYPE_HOT; }

    Handler<ShopSys::Offer> m_BindCallBack;
    Offers m_dataCache;
    std::int32_t m_curShopType = 0;
    std::uint32_t m_curSelect = 0;  // a `ShopID`
    Ref<Node> m_goScrollRect, m_itemGroup, m_goEmpty;
    Ref<UILoopRectViewWidget<ShopGroupItem>> m_loopList;
};
