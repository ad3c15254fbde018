// A package of diamonds, sold for real money.
#pragma once
#include <cstdint>
#include <string>

#include "protocol/Shop.h"

struct DiamondGoodsData {
    explicit DiamondGoodsData(const net::CSGoodsInfoEntry& entry)
        : GoodsID(entry.GoodsID),
          SortVal(entry.SortID),
          Price(entry.Price),
          DiamondNum(entry.Param1),
          FirstTimeExtraDiamond(entry.Param2),
          FirstTimeDesc(entry.FirstTimeDesc),
          IconName(entry.Icon),
          ShowPrice1(entry.ShowPrice1),
          ShowPrice2(entry.ShowPrice2) {}

    std::uint32_t GoodsID;
    std::int32_t SortVal, Price, DiamondNum, FirstTimeExtraDiamond;
    std::string FirstTimeDesc, IconName, ShowPrice1, ShowPrice2;  // prices as the payment platform writes them
};
