// Using up goods, and the wardrobe.
#include "protocol/Bag.h"

#include "progression/HeadConfigMgr.h"
#include "protocol/Heads.h"
#include "resources/ItemConfigMgr.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"

namespace server {
namespace {

using namespace net;

// Spends a player's goods and money on gold, a change of sex, fashions or decorations, and changes
// what he wears. The handlers refuse by putting a reason into the reply and returning before
// anything is given. What the others in a room see of a player is a card stored there, so a new
// sex or new clothes end in TellParty, which renews that card and then passes the room on.
Answer useGoods([](Player& player, const CSItemUseReq& request, CSItemUseRes& reply) {
    constexpr std::uint32_t kMirrorCard = 1003, kSmallBox = 1004, kGoldInABox = 200;
    if (request.ItemID != kMirrorCard && request.ItemID != kSmallBox) return Refuse(reply.Result, Refusal::NotNow);
    // The mirror card swaps the sex, so a second one would undo the first. Small boxes have no
    // such limit here.
    if (request.ItemID == kMirrorCard && request.ItemNum > 1) return Refuse(reply.Result, Refusal::AtMost, 1);
    // The last step that can refuse. The effects below rely on the goods having been taken.
    if (!TakeGoods(player, request.ItemID, request.ItemNum)) return Refuse(reply.Result, Refusal::TooFewGoods);
    CSRoleBaseData& role = RoleOf(player);
    if (request.ItemID == kMirrorCard) {
        role.Sex = role.Sex == 1 ? 2 : 1;
        if (role.HeadSex) role.HeadSex = role.Sex;  // heads for everybody have none
    }
    if (request.ItemID == kSmallBox) {
        // Three boxes make 200 * 3 = 600 gold, reported as one award and not as three.
        const std::uint32_t gold = kGoldInABox * request.ItemNum;
        role.Gold += gold;
        reply.BootyAwardList.AwardItemCnt = 1;
        reply.BootyAwardList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = static_cast<std::int32_t>(gold)};
    }
    TellRole(player);
    if (request.ItemID == kMirrorCard) TellParty(player);
});

Answer unlockFashion([](Player& player, const CSActiveFashionReq& request, CSActiveFashionRes& reply) {
    if (OwnsFashion(player, request.FashionID)) return Refuse(reply.Result, Refusal::Owned);
    const auto fashion = ItemConfigMgr::Instance().GetFashionConfig(request.FashionID);
    // An unknown fashion goes on with zeroed data, and PayToUnlock decides about that as about
    // other kinds of payment.
    const auto& [how, what, number, unused] = fashion ? fashion->ActiveData : ResDef::FashionActiveData{};
    const Refusal why = PayToUnlock(player, how, what, number);
    why == Refusal::None ? GiveFashion(player, request.FashionID) : Refuse(reply.Result, why);
});

void Dress(Player& player, std::int32_t fashion, bool wears, ProtoResult& result) {
    if (!WearFashion(player, fashion, wears)) return Refuse(result, Refusal::NotOwned);
    TellParty(player);
}
Answer wear([](Player& player, const CSWearFashionReq& request, CSWearFashionRes& reply) { Dress(player, request.FashionID, true, reply.Result); });
Answer takeOff([](Player& player, const CSUnWearFashionReq& request, CSUnWearFashionRes& reply) { Dress(player, request.FashionID, false, reply.Result); });

Greeting decorations(TellDecorations);
Answer unlockDecoration([](Player& player, const CSUnlockDecorationReq& request, CSUnlockDecorationRes& reply) {
    if (OwnsDecoration(player, request.DecorationID)) return Refuse(reply.Result, Refusal::Owned);
    const auto decoration = HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(request.DecorationID));
    // The two first condition parameters are what to pay with and how much of it. Unlike a
    // fashion, an unknown decoration is refused here without asking PayToUnlock.
    const Refusal why = decoration ? PayToUnlock(player, decoration->ActiveType, decoration->ActiveCondition.ArrConditionParam[0],
                                                 decoration->ActiveCondition.ArrConditionParam[1])
                                   : Refusal::NotForSale;
    why == Refusal::None ? GiveDecoration(player, request.DecorationID) : Refuse(reply.Result, why);
});

}  // namespace

// Without a room there is nobody to tell. The card has to be renewed before Rooms::Tell, or the
// others would get the old looks. Member's result is used unchecked, which relies on Rooms::Of
// giving a room that has the player in it.
void TellParty(Player& player) {
    Room* room = player.world.Of<Rooms>().Of(player.uin);
    if (!room) return;
    room->Member(player.uin)->PlayerBaseData = PublicCard(player);
    Rooms::Tell(player.world, *room);
}

}  // namespace server
