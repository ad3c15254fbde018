// A package of diamonds, with what the first purchase brings besides.
#pragma once
#include <optional>

#include "economy/DiamondGoodsData.h"
#include "ui/UIEventItem.h"

// Keeps its own copy of the package in an optional that is empty until the first UpdateUI. Until
// then, refreshing and clicking do nothing.
class ShopDiamondUIItem : public UIEventItem<ShopDiamondUIItem> {
public:
    void UpdateUI(const DiamondGoodsData& svrData);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void Refresh();
    void OnClick(ShopDiamondUIItem& item);

    std::optional<DiamondGoodsData> m_dataCache;
    Ref<Node> m_rectNum, m_imgFirstTime, m_rectPriceLayout;
    Ref<Image> m_imgIcon;
    Ref<Label> m_textNum, m_textDesc, m_textFirstVal, m_textPrice;
};
