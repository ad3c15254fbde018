// Shops with offers of all kinds.
#pragma once
#include "core/TimeUtil.h"
#include "economy/ShopSys.h"
#include "gallery/samples/Lobby.h"

namespace sample {

// Sends one shop's offers to ShopSys as if the server had answered. The offers come by value,
// because the loop completes them before copying them into the reply.
inline void OpenShop(std::uint8_t type, std::vector<net::CSOneShopItemData> offers) {
    auto shop = std::make_shared<net::CSGetShopItemRes>();
    shop->ShopType = type;
    for (net::CSOneShopItemData& offer : offers) {
        // The ID is built from the shop type and the position counted from one: the third offer of
        // type 2 gets 203. IDs stay distinct while a shop has fewer than 100 offers.
        offer.ShopID = type * 100u + static_cast<std::uint32_t>(shop->ShopItemCount) + 1;
        // Zero stands for an offer that names no limit.
        if (!offer.BuyMaxItemCnt) offer.BuyMaxItemCnt = 99;
        shop->ShopItemList[static_cast<std::size_t>(shop->ShopItemCount++)] = offer;
    }
    ShopSys::Instance().UpdateShopItemData(shop);
}

inline void FillShop() {
    FillLobby();
    // A day, an hour, a minute and a second from now (86400 + 3600 + 60 + 1), so no unit of the
    // remaining time is zero.
    const auto later = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds()) + 90061;
    // The offers differ on purpose: one owned, one reduced from 400 to 320 by 20 percent, one with
    // 7 of 10 bought at a very high price, one with its own name and icon but no item, and one
    // without a price. Order matters within a goods type, since the purchase samples pick by
    // index.
    OpenShop(net::SHOP_TYPE_FASHION,
             {{.GoodsType = 1, .ItemID = 3101, .CurrencyType = 2, .CurrencyNum = 1200, .IsHave = 1},
              {.GoodsType = 1, .ItemID = 3102, .CurrencyType = 3, .CurrencyNum = 320, .Discount = 20, .CurrencyNumOrigin = 400, .Endtime = later},
              {.GoodsType = 1, .ItemID = 3103, .ItemCount = 10, .BuyCount = 7, .CurrencyType = 2, .CurrencyNum = 999999, .limitCntType = 2},
              {.GoodsType = 1, .ItemID = 3102, .CurrencyType = 2, .CurrencyNum = 600},
              {.GoodsType = 1,
               .CurrencyType = 3,
               .CurrencyNum = 80,
               .GoodsName = "Gilded box",
               .GoodsDesc = "Three outfits of your choice.",
               .GoodsIcon = "box_3",
               .Quality = 5},
              {.GoodsType = 2, .ItemID = 3201, .CurrencyType = 2, .CurrencyNum = 500},
              {.GoodsType = 2, .ItemID = 3202, .CurrencyType = 2}});
    OpenShop(net::SHOP_TYPE_DECORATION, {{.GoodsType = 4, .ItemID = 3401, .CurrencyType = 2, .CurrencyNum = 300},
                                         {.GoodsType = 6, .ItemID = 3301, .CurrencyType = 2, .CurrencyNum = 300}});
    // The first item has its single piece already bought, the second has no such limit.
    OpenShop(net::SHOP_TYPE_ITEM, {{.GoodsType = 8, .ItemID = 1001, .ItemCount = 1, .BuyCount = 1, .CurrencyType = 2, .limitCntType = 1},
                                   {.GoodsType = 8, .ItemID = 1002, .CurrencyType = 2, .CurrencyNum = 300}});
    // Goods type 9 goes with the wide picture and type 10 with the half one, in the order wide,
    // half, half, wide.
    OpenShop(net::SHOP_TYPE_HOT, {{.GoodsType = 9, .ItemID = 3103, .CurrencyType = 3, .CurrencyNum = 80, .GoodsIcon = "shop_hot_wide"},
                                  {.GoodsType = 10, .ItemID = 3201, .CurrencyType = 3, .CurrencyNum = 160, .GoodsIcon = "shop_hot_half"},
                                  {.GoodsType = 10, .ItemID = 3202, .CurrencyType = 3, .CurrencyNum = 160, .GoodsIcon = "shop_hot_half"},
                                  {.GoodsType = 9, .ItemID = 1002, .CurrencyType = 3, .CurrencyNum = 40, .GoodsIcon = "shop_hot_wide"}});
}

}  // namespace sample
