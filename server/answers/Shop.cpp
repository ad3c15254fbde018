// The shops, and diamonds for money that nobody pays.
#include "protocol/Shop.h"

#include "engine/Json.h"
#include "engine/Number.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/Hourly.h"
#include "server/Membership.h"
#include "server/PublicCard.h"
#include "server/WebAnswer.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;
using namespace ResDef;

// Sells goods from one fixed table for gold or diamonds, and credits diamonds or a membership for
// packages ordered over the web. A row's place in kOffers ties the parts together: it gives the
// number a buyer sends and the slot in Purchases::sold. FillShop and purchase both take the price
// from PriceOf and the count from SoldTo, so what is shown is what is charged. A web order only
// answers with a number and leaves the crediting to Deliver, which runs later through
// World::After.
struct Offer {
    std::uint8_t shop;
    std::uint32_t goodsType, item;
    std::int32_t currency, price;
    const char* ground = "";
    std::int32_t stock = 0;  // for each player; 0: no end
    std::uint32_t days = 0;  // after so many it is there again: 1 or 7
};
// An item may stand in two shops, each row with its own price and count: 1004 is free once a day
// in one and costs 10 diamonds in the other. A shop must not list the same item twice, because
// saved counts find their row by shop and item. "5, 7" at the end of a row means five a week.
constexpr Offer kOffers[] = {
    {SHOP_TYPE_FASHION, SHOP_GOODS_TYPE_SKIN, 3102, CURRENCY_GOLD, 600},
    {SHOP_TYPE_FASHION, SHOP_GOODS_TYPE_SKIN, 3103, CURRENCY_DIAMOND, 400},
    {SHOP_TYPE_FASHION, SHOP_GOODS_TYPE_PET, 3201, CURRENCY_GOLD, 1500},
    {SHOP_TYPE_FASHION, SHOP_GOODS_TYPE_PET, 3202, CURRENCY_DIAMOND, 180},
    {SHOP_TYPE_DECORATION, SHOP_GOODS_TYPE_MIC, 3304, CURRENCY_DIAMOND, 60},
    {SHOP_TYPE_DECORATION, SHOP_GOODS_TYPE_CHAT_BUBBLE, 3303, CURRENCY_GOLD, 300},
    {SHOP_TYPE_DECORATION, SHOP_GOODS_TYPE_HEAD_FRAME, 3301, CURRENCY_DIAMOND, 150},
    {SHOP_TYPE_DECORATION, SHOP_GOODS_TYPE_HEAD_FRAME, 3302, CURRENCY_GOLD, 400},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_MATERIALS, 1101, CURRENCY_DIAMOND, 32},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 1004, CURRENCY_GOLD, 0, "", 1, 1},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 1001, CURRENCY_DIAMOND, 100},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 1002, CURRENCY_GOLD, 200, "", 5, 7},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 1003, CURRENCY_DIAMOND, 50},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2001, CURRENCY_GOLD, 10},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2002, CURRENCY_GOLD, 30},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2003, CURRENCY_GOLD, 100},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2004, CURRENCY_GOLD, 300},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2005, CURRENCY_DIAMOND, 10},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2006, CURRENCY_DIAMOND, 30},
    {SHOP_TYPE_ITEM, SHOP_GOODS_TYPE_CONSUMABLES, 2007, CURRENCY_DIAMOND, 100},
    {SHOP_TYPE_HOT, SHOP_GOODS_TYPE_HOT_TWO, 3201, CURRENCY_GOLD, 1500, "shop_hot_half"},
    {SHOP_TYPE_HOT, SHOP_GOODS_TYPE_HOT_TWO, 3202, CURRENCY_DIAMOND, 180, "shop_hot_half"},
    {SHOP_TYPE_HOT, SHOP_GOODS_TYPE_HOT_ONE, 3103, CURRENCY_DIAMOND, 400, "shop_hot_wide"},
    {SHOP_TYPE_HOT, SHOP_GOODS_TYPE_HOT_ONE, 1004, CURRENCY_DIAMOND, 10, "shop_hot_wide"},
};

// Weeks begin on Monday.
constexpr std::uint32_t kWeek = 7, kMonday = 3;
std::uint32_t EndOfWeek() {
    // The remainder is the number of days since Monday, so this is the midnight that begins the
    // next Monday: from Monday, day 4, it is 4 + 7 - 0 = 11, and from Sunday, day 10, it is 10 + 7
    // - 6 = 11 too.
    const std::uint32_t today = World::Today(), midnight = (today + kWeek - (today + kMonday) % kWeek) * 86400;
    // Turns local midnight into world time. The offset is asked for that midnight and not for now,
    // as the clocks may change during the week.
    return midnight - static_cast<std::uint32_t>(World::Zone(midnight));
}

// Each week another one.
bool IsReduced(const Offer& offer) {
    constexpr std::uint32_t kInTurn[] = {3103, 3202, 3201};
    // Days 4 to 10 all give week 1 and so 3202; day 11 begins week 2 with 3201. The match is by
    // item, so the reduction holds in every shop that lists it.
    return offer.item == kInTurn[(World::Today() + kMonday) / kWeek % std::size(kInTurn)];
}
constexpr std::int32_t kDiscount = 20;
// Multiplies before dividing, since 80 / 100 alone would be 0 in whole numbers: 1500 becomes 1200,
// and 180 becomes 144.
std::int32_t PriceOf(const Offer& offer) { return IsReduced(offer) ? offer.price * (100 - kDiscount) / 100 : offer.price; }

struct Purchases {
    struct Sold {
        std::int32_t count = 0;
        std::uint32_t period = 0;  // in which: a day or a week
    };
    // Same order and length as kOffers.
    std::array<Sold, std::size(kOffers)> sold{};
    CSChargeDataRes charged;
};
std::int32_t& SoldTo(Player& player, std::size_t index) {
    Purchases::Sold& sold = player.Of<Purchases>().sold[index];
    // Numbers the current day or week, and a count from another period is dropped. For 7 days, day
    // 10 gives 13 / 7 = 1 and day 11 gives 2, so the count starts again on Monday. Without days
    // the period stays 0 and the count is never cleared.
    const std::uint32_t days = kOffers[index].days, now = days ? (World::Today() + kMonday) / days : 0;
    if (std::exchange(sold.period, now) != now) sold.count = 0;
    return sold.count;
}

// By shop and goods, so that the list of offers may change.
const Lasting purchases(
    "purchases",
    [](Player& player) {
        engine::Json saved{engine::Json::Items()};
        for (std::size_t i = 0; i < std::size(kOffers); ++i) {
            const Purchases::Sold& sold = player.Of<Purchases>().sold[i];
            // A missing entry stands for a count of 0. Counts from a past period may be saved too;
            // their period goes with them, and SoldTo drops them later.
            if (!sold.count) continue;
            engine::Json entry;
            entry.Set("shop", kOffers[i].shop);
            entry.Set("item", kOffers[i].item);
            entry.Set("count", sold.count);
            entry.Set("period", sold.period);
            saved.Add(std::move(entry));
        }
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        // Entries whose shop and item are no longer offered match no row and are left out.
        for (const engine::Json& entry : saved.AsArray())
            for (std::size_t i = 0; i < std::size(kOffers); ++i)
                if (kOffers[i].shop == entry.Integer("shop") && kOffers[i].item == entry.Integer("item"))
                    player.Of<Purchases>().sold[i] = {static_cast<std::int32_t>(entry.Integer("count")), static_cast<std::uint32_t>(entry.Integer("period"))};
    });
const Lasting charges(
    "charged", [](Player& player) { return engine::Json(PackText(CSChargeDataRes::kRecord, &player.Of<Purchases>().charged)); },
    [](Player& player, const engine::Json& saved) {
        CSChargeDataRes charged;
        UnpackText(CSChargeDataRes::kRecord, &charged, saved.AsText());
        player.Of<Purchases>().charged = charged;
    });

constexpr std::int32_t kMostAtOnce = 99;

// An offer's number is its place in the list, from 1.
void FillShop(Player& player, CSGetShopItemRes& shop) {
    // An offer with stock but not for 1 day is shown as weekly, so a limited offer needs 1 or 7
    // days.
    constexpr std::uint32_t kLeftToday = 1, kLeftThisWeek = 2;
    for (std::size_t i = 0; i < std::size(kOffers); ++i) {
        const Offer& offer = kOffers[i];
        if (offer.shop != shop.ShopType) continue;
        // For goods that can be owned once, the limit shown is 1 and the count comes from
        // ownership, not from sales, so goods that came as a gift count as well.
        const bool isOwnedOnce = IsOwnedOnce(offer.item), isOwned = Owns(player, offer.item), isReduced = IsReduced(offer);
        shop.ShopItemList[static_cast<std::size_t>(shop.ShopItemCount++)] = {.ShopID = static_cast<std::uint32_t>(i + 1),
                                                                             .GoodsType = offer.goodsType,
                                                                             .ItemID = offer.item,
                                                                             .ItemCount = isOwnedOnce ? 1 : offer.stock,
                                                                             .BuyCount = isOwnedOnce ? isOwned : SoldTo(player, i),
                                                                             .CurrencyType = offer.currency,
                                                                             .CurrencyNum = PriceOf(offer),
                                                                             .Discount = isReduced ? kDiscount : 0,
                                                                             .IsHave = isOwned,
                                                                             .BuyMaxItemCnt = kMostAtOnce,
                                                                             .CurrencyNumOrigin = isReduced ? offer.price : 0,
                                                                             .limitCntType = !offer.stock      ? 0
                                                                                             : offer.days == 1 ? kLeftToday
                                                                                                               : kLeftThisWeek,
                                                                             .GoodsIcon = offer.ground,
                                                                             .Endtime = isReduced ? EndOfWeek() : 0};
    }
}

// Sends all the shops, because one purchase can change several: 3201 stands in two of them.
void TellShops(Player& player) {
    for (const std::uint8_t type : {SHOP_TYPE_FASHION, SHOP_TYPE_DECORATION, SHOP_TYPE_ITEM, SHOP_TYPE_HOT}) {
        CSGetShopItemRes shop{.ShopType = type};
        FillShop(player, shop);
        player.Send(shop);
    }
}
Hourly shops(TellShops);  // the lobby marks free goods, and a new day brings others

Answer shop([](Player& player, const CSGetShopItemReq&, CSGetShopItemRes& reply) { FillShop(player, reply); });

Answer purchase([](Player& player, const CSBuyShopItemReq& request, CSBuyShopItemRes& reply) {
    // Number 0 wraps round to the largest value, so the one comparison below refuses it along with
    // numbers past the end.
    const auto index = static_cast<std::size_t>(request.ShopID) - 1;
    if (index >= std::size(kOffers)) return Refuse(reply.Result, Refusal::NotForSale);
    const Offer& offer = kOffers[index];
    std::int32_t& bought = SoldTo(player, index);
    if (Owns(player, offer.item)) return Refuse(reply.Result, Refusal::Owned);
    // How many can still be bought: with a stock of 5 and 3 bought, 2. SoldTo has already dropped
    // an old period's count by now. When nothing is left, the player hears that it is sold out
    // rather than "at most 0".
    const std::int32_t most = IsOwnedOnce(offer.item) ? 1 : offer.stock ? offer.stock - bought : kMostAtOnce;
    if (most < 1) return Refuse(reply.Result, Refusal::SoldOut);
    if (request.ItemCount < 1 || request.ItemCount > most) return Refuse(reply.Result, Refusal::AtMost, most);
    // Paying comes after all other checks, since nothing below can refuse any more and no money
    // has to go back. The product is made in 64 bits, so it can't overflow.
    if (!Pay(player, offer.currency, std::int64_t{PriceOf(offer)} * request.ItemCount)) return Refuse(reply.Result, Refusal::TooExpensive);
    bought += request.ItemCount;
    GiveGoods(player, offer.item, static_cast<std::uint32_t>(request.ItemCount));
    reply.BootyList.AwardItemCnt = 1;
    reply.BootyList.AwardItem[0] = {
        .AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = static_cast<std::int32_t>(offer.item), .AwardItemCnt = request.ItemCount};
    TellShops(player);
});

// ---- diamonds, and the membership

constexpr std::int32_t kDiamonds[] = {60, 300, 980};
// In the same order as kDiamonds; the two must grow together.
constexpr const char* kPrices[] = {"$0.99", "$4.99", "$14.99"};
// The number after the last diamond package, now 4. Another diamond package would move it.
constexpr std::int32_t kMembership = std::size(kDiamonds) + 1;

Greeting charged([](Player& player) { player.Send(player.Of<Purchases>().charged); });

Answer packages([](Player& player, const CSQueryGoodsInfoReq&, CSQueryGoodsInfoRes& reply) {
    constexpr std::uint8_t kDiamondPackage = 1, kMembershipPackage = 2;
    reply.IsAll = 1;
    // The number i + 1 is what comes back as "goodid" in an order. Param2 is the half that Deliver
    // adds the first time: 30, 150 or 490.
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(std::size(kDiamonds)); ++i)
        reply.GoodsList[reply.GoodsCount++] = {.GoodsID = static_cast<std::uint32_t>(i + 1),
                                               .SortID = i,
                                               .Name = Words{"Diamonds"}.In(player.language),
                                               .ExtraDesc = Words{"This is practice: no money is taken."}.In(player.language),
                                               .FirstTimeDesc = Words{"First time"}.In(player.language),
                                               .Icon = "pack_diamond",
                                               .Price = i + 1,
                                               .GoodType = kDiamondPackage,
                                               .Param1 = kDiamonds[i],
                                               .Param2 = kDiamonds[i] / 2,
                                               .ShowPrice1 = kPrices[i]};
    reply.GoodsList[reply.GoodsCount++] = {.GoodsID = kMembership,
                                           .Name = "VIP",
                                           .ExtraDesc = Words{"This is practice: no money is taken."}.In(player.language),
                                           .Price = 5,
                                           .GoodType = kMembershipPackage,
                                           .ShowPrice1 = "$4.99"};
});

// The payment arrives by itself a moment later.
void Deliver(Player& player, std::int32_t package, const std::string& order) {
    // Handled first, as its number has no place in kDiamonds; the membership doesn't enter the
    // charge history.
    if (package == kMembership) {
        constexpr std::uint32_t kMonth = 30;
        MakeMember(player, kMonth);
        return player.Send(CSNotifyChargeSucc{.GoodID = kMembership, .OrderID = order, .Money = 5, .GoodName = "VIP", .CurrencyType = "USD"});
    }
    CSChargeDataRes& history = player.Of<Purchases>().charged;
    const auto number = static_cast<std::size_t>(package - 1);
    history.DataNum = static_cast<std::int16_t>(std::size(kDiamonds));
    // Repeated at each delivery, because a new history has no numbers yet; the purchase counts
    // stay as they are.
    for (std::int32_t i = 0; i < history.DataNum; ++i) history.ChargeData[static_cast<std::size_t>(i)].GoodID = i + 1;
    // The old count decides and is then raised: the first 60 bring 30 more, the next 60 nothing
    // extra. Each package has its own first time.
    const std::int32_t diamonds = kDiamonds[number], extra = history.ChargeData[number].BuyNum++ == 0 ? diamonds / 2 : 0;
    history.Rmb += package;
    RoleOf(player).Diamond += static_cast<std::uint32_t>(diamonds + extra);
    TellRole(player);
    player.Send(CSNotifyChargeSucc{.GoodID = static_cast<std::uint32_t>(package),
                                   .OrderID = order,
                                   .AddDiamond = diamonds,
                                   .AddExtraDiamond = extra,
                                   .Money = package,
                                   .GoodName = "Diamonds",
                                   .CurrencyType = "USD"});
    player.Send(history);
}

WebAnswer order("/order", [](World& world, const HttpQuestion& question) {
    constexpr int kRefused = 1;
    // A "goodid" that is no number becomes 0 and is refused below, as packages begin at 1. Deliver
    // relies on this range check for its index.
    const auto package = engine::NumberOrZero<std::int32_t>(question.Param("goodid"));
    Player* player = world.Find(engine::NumberOrZero<std::uint32_t>(question.Param("uin")));
    const bool isKnown = player && package >= 1 && package <= kMembership;
    engine::Json answer;
    answer.Set("ret", isKnown ? 0 : kRefused);
    if (isKnown) {
        const std::string number = std::to_string(World::Now()) + "-" + std::to_string(player->uin);
        answer.Set("OrderID", number);
        answer.Set("goodid", package);
        // Package and number are copied, as they are gone when this runs. The player is held by
        // pointer, so the object has to last until then.
        world.After(1, [player, package, number] { Deliver(*player, package, number); });
    }
    return HttpAnswer{answer.Write()};
});

}  // namespace
}  // namespace server
