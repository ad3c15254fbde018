/*
 * Opens the item tip through the common click function, once with 999 of an item and once with a
 * million gold and an offset of -24.
 */
#include "economy/GoodsTipUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Goods.h"

namespace {

const gallery::Sample<GoodsTipUI> tip({
    {"", [](GoodsTipUI&) { BootyHelper::CommonClickFunc(sample::Reward(net::BOOTY_ITEM_TYPE_ITEM, 1002, 999)); }},
    {"high", [](GoodsTipUI&) { BootyHelper::CommonClickFunc(sample::Reward(net::BOOTY_ITEM_TYPE_GOLD, 90002, 1000000), -24); }},
});

}  // namespace
