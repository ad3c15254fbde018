/*
 * Shows the purchase window for three offers from FillShop: a plain one, one with a huge price and
 * one without a price.
 */
#include "economy/ShopBuyGoodsUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Shop.h"

namespace {

void Show(ShopBuyGoodsUI& window, std::uint32_t goodsType, std::size_t number) {
    // The number indexes the list for that goods type, so it must stay below the count of such
    // offers in FillShop.
    window.InitUI(ShopSys::Instance().GetShopItemDataByGoodstype(goodsType, true)[number]);
}

const gallery::Sample<ShopBuyGoodsUI> buy({
    {"", [](ShopBuyGoodsUI& window) { Show(window, 8, 1); },
     [] {
         sample::FillShop();
         DataCenterSys::Instance().CurPlayerData()->Gold = 5000;
     }},
    {"poor", [](ShopBuyGoodsUI& window) { Show(window, 1, 2); }, sample::FillShop},
    {"free", [](ShopBuyGoodsUI& window) { Show(window, 2, 1); }, sample::FillShop},
});

}  // namespace
