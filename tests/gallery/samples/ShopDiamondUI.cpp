/*
 * Shows the diamond shop with six packages and with three. FillLobby prepares the lobby, and the
 * packages arrive through ShopSys when the window already exists.
 */
#include "economy/ShopDiamondUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Shop.h"

namespace {

void FillPackages(std::uint32_t count) {
    auto goods = std::make_shared<net::CSQueryGoodsInfoRes>();
    // Price and both amounts double with each package: prices run 6, 12, 24 up to 192, and Param1
    // runs from 60 to 1920 for six packages.
    for (std::uint32_t i = 0; i < count; ++i)
        goods->GoodsList[goods->GoodsCount++] = {.GoodsID = i + 1,
                                                 .FirstTimeDesc = "First time",
                                                 .Icon = "pack_diamond",
                                                 .Price = static_cast<std::int32_t>(6u << i),
                                                 .GoodType = 1,
                                                 .Param1 = static_cast<std::int32_t>(60u << i),
                                                 .Param2 = static_cast<std::int32_t>(30u << i),
                                                 .ShowPrice1 = "US$ " + std::to_string(i) + ".99"};
    auto history = std::make_shared<net::CSChargeDataRes>();
    // Package 2 counts as bought once and the others have no purchase, so both kinds stand side by
    // side.
    history->ChargeData[static_cast<std::size_t>(history->DataNum++)] = {.GoodID = 2, .BuyNum = 1};
    // The purchases go in before the goods, so they are known when the goods update arrives.
    ShopSys::Instance().UpdateChargeData(history);
    goods->IsAll = 1;
    ShopSys::Instance().UpdateData(goods);
}

const gallery::Sample<ShopDiamondUI> diamonds({
    {"", [](ShopDiamondUI&) { FillPackages(6); }, sample::FillLobby},
    {"few", [](ShopDiamondUI&) { FillPackages(3); }, sample::FillLobby},
});

}  // namespace
