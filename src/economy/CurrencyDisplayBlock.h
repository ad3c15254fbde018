// The bar at the top of the lobby and the shops: level, gold and diamonds, as far as the window chooses.
//
//     m_bar = CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
//     m_bar->SetShowType(CurrencyDisplayBlock::kGold | CurrencyDisplayBlock::kDiamonds);
#pragma once
#include <array>
#include <map>

#include "economy/CurrencyDisplayBlockItem.h"

class CurrencyDisplayBlock : public UIWindowWidget {
public:
    using Type = TopDisplayItemType;
    static constexpr std::uint32_t kLevel = 2, kGold = 4, kDiamonds = 8;

    void SetShowType(std::uint32_t mask);
    void NoClickCB() { m_blockClick.fill(true); }
    // Where effects of a currency play, by `ResDef::CurrencyType`.
    engine::Vec3 GetItemPos(std::uint32_t currencyType) const;

    void UpdateExp();
    void UpdateGold();
    void UpdateDiamond();

protected:
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void ClickCB(Type type);
    Ref<CurrencyDisplayBlockItem> Item(Type type) const { return m_dicItems.at(type); }

    Ref<Node> m_rectTrfLayout;
    std::map<Type, Ref<CurrencyDisplayBlockItem>> m_dicItems;
    std::map<Type, Ref<Node>> m_dicGos;
    std::array<bool, 4> m_blockClick{};
};
