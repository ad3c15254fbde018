// Diamonds for real money.
#pragma once
#include "ui/UISys.h"

// A window over the full screen that holds one item widget for each diamond package and a block
// showing the player's currencies.
class CurrencyDisplayBlock;
class ShopDiamondUIItem;

class ShopDiamondUI : public UIWindowTpl<ShopDiamondUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void OnClickHome();
    void RefreshUI();

    Ref<Node> m_tfCurrency, m_rectLayout;
    std::vector<Ref<ShopDiamondUIItem>> m_itemList;
    Ref<CurrencyDisplayBlock> topUi;
};
