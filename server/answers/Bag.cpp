// Using up goods, and the wardrobe.
#include "protocol/Bag.h"

#include "protocol/Heads.h"
#include "resources/Items.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"

namespace server {
namespace {

using namespace net;

constexpr std::int32_t kTextRefused = 20901436;

Answer useGoods([](Player& player, const CSItemUseReq& request, CSItemUseRes& reply) {
    constexpr std::uint32_t kMirrorCard = 1003, kSmallBox = 1004, kGoldInABox = 200;
    const bool isUsable = request.ItemID == kSmallBox || (request.ItemID == kMirrorCard && request.ItemNum == 1);
    if (!isUsable || !TakeGoods(player, request.ItemID, request.ItemNum)) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    CSRoleBaseData& role = RoleOf(player);
    if (request.ItemID == kMirrorCard) {
        role.Sex = role.Sex == 1 ? 2 : 1;
        if (role.HeadSex) role.HeadSex = role.Sex;  // heads for everybody have none
    }
    if (request.ItemID == kSmallBox) {
        const std::uint32_t gold = kGoldInABox * request.ItemNum;
        role.Gold += gold;
        reply.BootyAwardList.AwardItemCnt = 1;
        reply.BootyAwardList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD,
                                             .AwardItemCnt = static_cast<std::int32_t>(gold)};
    }
    TellRole(player);
    if (request.ItemID == kMirrorCard) TellParty(player);
});

struct Price {
    std::int32_t currency;  // 0: in goods
    std::uint32_t goods;
    std::int32_t number;
};
bool PayFor(Player& player, const std::map<std::int32_t, Price>& prices, std::int32_t id) {
    const auto price = prices.find(id);
    if (price == prices.end()) return false;
    const auto& [currency, goods, number] = price->second;
    return currency ? Pay(player, currency, number) : TakeGoods(player, goods, static_cast<std::uint32_t>(number));
}

Answer unlockFashion([](Player& player, const CSActiveFashionReq& request, CSActiveFashionRes& reply) {
    static const std::map<std::int32_t, Price> prices{{102, {ResDef::CURRENCY_GOLD, 0, 600}},
                                                      {103, {0, 1101, 10}},
                                                      {201, {ResDef::CURRENCY_GOLD, 0, 1500}},
                                                      {202, {ResDef::CURRENCY_DIAMOND, 0, 180}}};
    if (!OwnsFashion(player, request.FashionID) && PayFor(player, prices, request.FashionID))
        GiveFashion(player, request.FashionID);
    else
        reply.Result.Ret = kTextRefused;
});

std::int32_t Dress(Player& player, std::int32_t fashion, bool wears) {
    if (!WearFashion(player, fashion, wears)) return kTextRefused;
    TellParty(player);
    return 0;
}
Answer wear([](Player& player, const CSWearFashionReq& request, CSWearFashionRes& reply) {
    reply.Result.Ret = Dress(player, request.FashionID, true);
});
Answer takeOff([](Player& player, const CSUnWearFashionReq& request, CSUnWearFashionRes& reply) {
    reply.Result.Ret = Dress(player, request.FashionID, false);
});

Greeting decorations(TellDecorations);
Answer unlockDecoration([](Player& player, const CSUnlockDecorationReq& request, CSUnlockDecorationRes& reply) {
    static const std::map<std::int32_t, Price> prices{{2001, {ResDef::CURRENCY_DIAMOND, 0, 150}},
                                                      {2002, {ResDef::CURRENCY_GOLD, 0, 400}},
                                                      {3001, {ResDef::CURRENCY_GOLD, 0, 300}},
                                                      {4001, {ResDef::CURRENCY_DIAMOND, 0, 60}}};
    if (!OwnsDecoration(player, request.DecorationID) && PayFor(player, prices, static_cast<std::int32_t>(request.DecorationID)))
        GiveDecoration(player, request.DecorationID);
    else
        reply.Result.Ret = kTextRefused;
});

}  // namespace

void TellParty(Player& player) {
    Room* room = player.world.Of<Rooms>().Of(player.uin);
    if (!room) return;
    room->Member(player.uin)->PlayerBaseData = PublicCard(player);
    Rooms::Tell(player.world, *room);
}

}  // namespace server
