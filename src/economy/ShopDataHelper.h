// What follows from an offer, or from goods on sale.
#pragma once
#include <algorithm>
#include <limits>

#include "economy/FashionInfo.h"
#include "progression/HeadConfigMgr.h"
#include "protocol/Shop.h"

// Answers questions about stock, price and the thing that goods bring, without any state of its
// own. An ItemCount of 0 means unlimited stock, so IsSoldOut tests for it before it looks at the
// remainder, which GetLeftNum gives as 0 for such offers too.
class ShopDataHelper {
public:
    static std::int32_t GetLeftNum(const net::CSOneShopItemData& data) {
        // Widened to 64 bits so the difference can fall below zero instead of wrapping: 5 in stock
        // and 7 bought gives -2, which is clamped to 0.
        const std::int64_t left = std::int64_t{data.ItemCount} - data.BuyCount;
        return static_cast<std::int32_t>(std::clamp<std::int64_t>(left, 0, std::numeric_limits<std::int32_t>::max()));
    }
    static bool IsSoldOut(const net::CSOneShopItemData& data) { return data.ItemCount != 0 && GetLeftNum(data) <= 0; }
    static bool IsFree(const net::CSOneShopItemData& data) { return data.CurrencyNum == 0; }
    static bool CanGetFreeItem(const net::CSOneShopItemData& data) { return IsFree(data) && !IsSoldOut(data); }

    // The outfit or pet that the goods bring; 0: none.
    static std::int32_t FashionOf(const ResDef::GoodsConfig& goods) { return goods.Func.FuncValue == kBringsFashion ? goods.Func.ArrFuncParam[0] : 0; }
    // Outfits look as the player would in them.
    static std::string IconOf(const ResDef::GoodsConfig& goods) {
        FashionInfo fashion;
        fashion.FashionID = static_cast<std::uint32_t>(FashionOf(goods));
        // Goods without an outfit look up id 0 here; whenever no icon name is found, the one from
        // the goods table is used.
        const std::string icon = fashion.IconName();
        return icon.empty() ? std::string(goods.IconName) : icon;
    }
    static engine::Ref<const ResDef::DecorationConfig> DecorationOf(const ResDef::GoodsConfig& goods) {
        // The first parameter is a decoration id only for this kind of function, so other goods
        // give null.
        return goods.Func.FuncValue == kBringsDecoration ? HeadConfigMgr::Instance().GetDecorationConfigById(goods.Func.ArrFuncParam[0]) : nullptr;
    }

private:
    static constexpr std::uint8_t kBringsFashion = 9, kBringsDecoration = 10;
};
