// One shop: tabs for its kinds of goods, their offers, and the chosen one behind its curtain. All shops share the page.
#pragma once
#include "economy/ShopSys.h"
#include "resources/Items.h"
#include "ui/ChildPageBase.h"
#include "ui/SwitchTabItem.h"

class MicItem;
class ShopGoodInfoWeight;
class ShopListViewPage;

class ShopPage : public ChildPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    struct GoodsTab {
        std::uint32_t goodsType;
        std::int32_t text, shopType;
    };
    static const GoodsTab kGoodsTabs[];

    void CreateTab();
    void BindAction(SwitchTabItem& tab);
    void SwithTab();
    void RefreshListPage();
    void SetDefaultItem();
    ShopSys::Offers ShownOffers() const;
    void SetCurItem(ShopSys::Offer offer);

    bool m_isHave = true;  // with what the player owns
    std::int32_t m_curShopTabType = net::SHOP_TYPE_MAX;
    std::uint32_t m_curShopChildType = ResDef::SHOP_GOODS_TYPE_MAX;
    ShopSys::Offer m_curShowData;
    std::vector<std::pair<GoodsTab, Ref<SwitchTabItem>>> m_shopPageTabs;
    Ref<ShopGoodInfoWeight> m_goodInfoWeight;
    Ref<ShopListViewPage> m_listViewPage;
    Ref<MicItem> m_micItem;
    Ref<Node> m_goToogle, m_tfTabRoot, m_itemTab;
    Ref<Toggle> m_toggleIsHas;
};
