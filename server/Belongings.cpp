/*
 * Keeps what a player owns and tells the client of changes. Goods and outfits live in the role
 * data as arrays with a count, where removal moves the last entry into the gap; bought decorations
 * live in a set of their own that is saved with the account. GiveGoods is the common entrance and
 * hands items that stand for an outfit, pet or decoration to GiveFashion or GiveDecoration. An end
 * time of 0 means owned for good, any other means lent, and TakeBack removes what has run out.
 */
#include "server/Belongings.h"

#include <algorithm>
#include <set>
#include <span>

#include "protocol/Bag.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Hourly.h"
#include "server/Membership.h"
#include "server/PublicCard.h"

namespace server {

using namespace net;

namespace {

// Fashion ids from here on are pets, lower ones outfits; GiveFashion and TakeBack both rely on
// this border.
constexpr std::uint32_t kFirstPet = 201;
constexpr std::int32_t kFirstOutfit = 101;

// By kind: the first of each is everybody's.
constexpr std::uint32_t kDecorations[][3] = {{2000, 2001, 2002}, {3000, 3001}, {4000, 4001}};

// An id enters `unseen` only when `bought` takes it for the first time, and leaves it when the
// player looks at it.
struct Decorations {
    std::set<std::uint32_t> bought, unseen;
};
const Lasting decorations(
    "decorations", [](Player& player) { return SaveList(player.Of<Decorations>().bought); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Decorations>().bought); });
const Lasting unseenDecorations(
    "unseenDecorations", [](Player& player) { return SaveList(player.Of<Decorations>().unseen); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Decorations>().unseen); });

// What goods turn into; 0: they stay goods.
std::uint32_t FashionOf(std::uint32_t item) { return item / 100 == 31 || item / 100 == 32 ? item - 3000 : 0; }
// 3301 becomes 2001 and 3304 becomes 4001, while 3305 is past the table and gives 0. The lower
// bound is tested first because the unsigned subtraction would wrap for smaller items.
std::uint32_t DecorationOf(std::uint32_t item) {
    constexpr std::uint32_t kFirst = 3301, kBecomes[] = {2001, 2002, 3001, 4001};
    return item >= kFirst && item - kFirst < std::size(kBecomes) ? kBecomes[item - kFirst] : 0;
}

std::span<CSItemData> GoodsOf(Player& player) {
    CSBagData& bag = RoleDataOf(player).BagData;
    return bag.UsedItemData();
}
CSItemData* FindGoods(Player& player, std::uint32_t item) {
    for (CSItemData& goods : GoodsOf(player))
        if (goods.ItemID == item) return &goods;
    return nullptr;
}

std::span<CSFashionEntry> WardrobeOf(Player& player) {
    CSFashionData& data = RoleDataOf(player).FashionData;
    return data.UsedFashionList();
}
CSFashionEntry* FindFashion(Player& player, std::int32_t fashion) {
    for (CSFashionEntry& entry : WardrobeOf(player))
        if (entry.FashionID == fashion) return &entry;
    return nullptr;
}

// Until when members have the gold frame. 0: the player has it for good, or not at all.
std::uint32_t LentUntil(Player& player, std::uint32_t decoration) {
    constexpr std::uint32_t kGoldFrame = 2001;
    // Membership lends the frame only while its end lies ahead. A player who bought the frame gets
    // 0 here, so it never shows an end.
    const std::uint32_t end = player.Of<Membership>().endTime;
    return decoration == kGoldFrame && end > World::Now() && !player.Of<Decorations>().bought.contains(decoration) ? end : 0;
}

void TellWardrobe(Player& player) {
    CSNotifyRoleDataDirty change;
    change.RoleData.HaveFashionData = 1;
    change.RoleData.FashionData = RoleDataOf(player).FashionData;
    player.Send(change);
}

// Sends a single stack, not the whole bag. TakeGoods uses it with a count of 0 to report a stack
// that is used up.
void TellGoods(Player& player, const CSItemData& goods) {
    CSNotifyRoleDataDirty change;
    change.RoleData.HaveBagData = 1;
    change.RoleData.BagData.ItemCnt = 1;
    change.RoleData.BagData.ItemData[0] = goods;
    player.Send(change);
}

}  // namespace

bool Pay(Player& player, std::int32_t currency, std::int64_t price) {
    CSRoleBaseData& role = RoleOf(player);
    std::uint32_t& money = currency == ResDef::CURRENCY_DIAMOND ? role.Diamond : role.Gold;
    // A negative price is refused, as subtracting it would add money. The comparison runs in 64
    // bits, so a price beyond 32 bits is not cut down, and the cast below fits because the price
    // is at most the balance.
    if (price < 0 || money < price) return false;
    if (price == 0) return true;
    money -= static_cast<std::uint32_t>(price);
    TellRole(player);
    return true;
}

Refusal PayToUnlock(Player& player, std::int32_t how, std::int32_t what, std::int32_t number) {
    if (how == ResDef::ACTIVE_TYPE_MONEY) return Pay(player, what, number) ? Refusal::None : Refusal::TooExpensive;
    if (how != ResDef::ACTIVE_TYPE_ITEM) return Refusal::NotForSale;
    // A number of 0 costs nothing and must skip TakeGoods, which refuses a count of 0.
    const bool isPaid = number == 0 || TakeGoods(player, static_cast<std::uint32_t>(what), static_cast<std::uint32_t>(number));
    return isPaid ? Refusal::None : Refusal::TooFewGoods;
}

void GiveGoods(Player& player, std::uint32_t item, std::uint32_t count) {
    // Item 3101 becomes outfit 101 and item 3201 becomes pet 201, both for good. The count plays
    // no part for such items or for decorations.
    if (const std::uint32_t fashion = FashionOf(item)) return GiveFashion(player, static_cast<std::int32_t>(fashion));
    if (const std::uint32_t decoration = DecorationOf(item)) return GiveDecoration(player, decoration);
    CSBagData& bag = RoleDataOf(player).BagData;
    CSItemData* stack = FindGoods(player, item);
    if (!stack) {
        // A full bag takes no new kind of item, while stacks already in it can still grow.
        if (static_cast<std::size_t>(bag.ItemCnt) == bag.ItemData.size()) return;
        std::uint32_t last = 0;
        // The new stack gets the highest id in the bag plus one: with 4 and 9 present it is 10.
        // Counting entries instead could repeat an id after a removal.
        for (const CSItemData& other : GoodsOf(player)) last = std::max(last, other.ItemGID);
        stack = &bag.ItemData[static_cast<std::size_t>(bag.ItemCnt++)];
        *stack = {.ItemGID = last + 1, .ItemID = item, .CreateTime = World::Now()};
    }
    stack->StackCnt += count;
    TellGoods(player, *stack);
}

std::uint32_t CountGoods(Player& player, std::uint32_t item) {
    const CSItemData* stack = FindGoods(player, item);
    return stack ? stack->StackCnt : 0;
}

bool TakeGoods(Player& player, std::uint32_t item, std::uint32_t count) {
    CSItemData* stack = FindGoods(player, item);
    if (!stack || count == 0 || stack->StackCnt < count) return false;
    stack->StackCnt -= count;
    // Told before the entry is removed, since afterwards this place holds another stack.
    TellGoods(player, *stack);
    if (stack->StackCnt == 0) {
        *stack = GoodsOf(player).back();
        // The last stack has been copied into the gap, so lowering the count drops only the
        // duplicate. The order of the bag changes, and pointers into it from before the call may
        // now show other goods.
        --RoleDataOf(player).BagData.ItemCnt;
    }
    return true;
}

bool IsOwnedOnce(std::uint32_t item) { return FashionOf(item) || DecorationOf(item); }
bool OwnsFashion(Player& player, std::int32_t fashion) {
    const CSFashionEntry* entry = FindFashion(player, fashion);
    return entry && entry->EndTime == 0;
}
bool HasDecoration(Player& player, std::uint32_t decoration) { return OwnsDecoration(player, decoration) || LentUntil(player, decoration); }
bool OwnsDecoration(Player& player, std::uint32_t decoration) {
    return player.Of<Decorations>().bought.contains(decoration) || std::ranges::any_of(kDecorations, [&](const auto& kind) { return kind[0] == decoration; });
}
bool Owns(Player& player, std::uint32_t item) {
    const std::uint32_t fashion = FashionOf(item), decoration = DecorationOf(item);
    // Looking at `bought` is enough here: DecorationOf never yields the first of a kind, which
    // everybody has without buying.
    return (fashion && OwnsFashion(player, static_cast<std::int32_t>(fashion))) || (decoration && player.Of<Decorations>().bought.contains(decoration));
}

void GiveFashion(Player& player, std::int32_t fashion, std::uint32_t end) {
    CSFashionData& data = RoleDataOf(player).FashionData;
    CSFashionEntry* entry = FindFashion(player, fashion);
    // Owned for good stays so, and lending can't put an end to it. An entry that is lent goes on
    // and takes the new end, where 0 turns it into the player's own.
    if (entry && entry->EndTime == 0) return;
    if (!entry) {
        if (static_cast<std::size_t>(data.FashionCount) == data.FashionList.size()) return;
        const auto kind = static_cast<std::uint8_t>(fashion < static_cast<std::int32_t>(kFirstPet) ? ResDef::RoleFashionType : ResDef::PetFashionType);
        entry = &data.FashionList[static_cast<std::size_t>(data.FashionCount++)];
        *entry = {.FashionID = fashion, .FashionType = kind};
    }
    entry->EndTime = end;
    CSNotifyFashionDirtyData change{.ModifyCnt = 1};
    change.ModifyFashionList[0] = *entry;
    player.Send(change);  // marks it as new
}

bool WearFashion(Player& player, std::int32_t fashion, bool wears) {
    CSFashionEntry* chosen = FindFashion(player, fashion);
    if (!chosen) return false;
    // At most the chosen entry of this kind stays worn. With `wears` false the whole kind is taken
    // off, whichever entry of it was named, and the role's id becomes 0.
    for (CSFashionEntry& entry : WardrobeOf(player))
        if (entry.FashionType == chosen->FashionType) entry.IsWear = wears && &entry == chosen;
    CSRoleBaseData& role = RoleOf(player);
    (chosen->FashionType == ResDef::PetFashionType ? role.PetID : role.FashionID) = wears ? fashion : 0;
    TellWardrobe(player);
    return true;
}

// What was lent goes home, and who wore it wears his first outfit, or no frame.
static void TakeBack(Player& player) {
    // Ids that ran out are collected first and removed in a second loop, because removal moves the
    // last entry and would upset the walk over the wardrobe.
    CSNotifyFashionDirtyData change;
    bool hasWorn = false;
    for (const CSFashionEntry& entry : WardrobeOf(player)) {
        // An end still ahead is handed to Hourly. An end of 0 matches neither branch, so what is
        // owned stays.
        if (entry.EndTime > World::Now()) Hourly::LookAt(player, entry.EndTime);
        else if (entry.EndTime) change.DelFashionList[change.DelFashionCnt++] = static_cast<std::uint32_t>(entry.FashionID);
    }
    for (const std::uint32_t id : change.UsedDelFashionList()) {
        const auto fashion = static_cast<std::int32_t>(id);
        const bool isPet = id >= kFirstPet;
        // Must come before the removal, while the entry can still be found. A pet is just taken
        // off; an outfit gives way to the first one.
        if (FindFashion(player, fashion)->IsWear) hasWorn = WearFashion(player, isPet ? fashion : kFirstOutfit, !isPet);
        *FindFashion(player, fashion) = WardrobeOf(player).back();
        --RoleDataOf(player).FashionData.FashionCount;
    }
    if (change.DelFashionCnt) {
        player.Send(change);
        TellWardrobe(player);  // as one that can be had again
    }
    // Kinds count from 1, as WornDecoration expects. The first decoration of each kind passes
    // HasDecoration for everybody, so in practice this catches the gold frame after membership has
    // ended.
    for (std::uint32_t kind = 1; kind <= std::size(kDecorations); ++kind)
        if (std::int32_t& worn = WornDecoration(player, kind); worn && !HasDecoration(player, static_cast<std::uint32_t>(worn))) {
            worn = 0;
            hasWorn = true;
        }
    if (!hasWorn) return;
    TellRole(player);
    TellDecorations(player);
    TellParty(player);
}
const Hourly lent(TakeBack);

void GiveDecoration(Player& player, std::uint32_t decoration) {
    // The insertion reports whether the id is new, so a second gift of the same decoration doesn't
    // mark it as new again.
    if (player.Of<Decorations>().bought.insert(decoration).second) player.Of<Decorations>().unseen.insert(decoration);
    TellDecorations(player);
}
void LookAtDecoration(Player& player, std::uint32_t decoration) {
    // Silent when the mark was already gone, so looking twice sends one message.
    if (player.Of<Decorations>().unseen.erase(decoration)) TellDecorations(player);
}

std::int32_t& WornDecoration(Player& player, std::uint32_t kind) {
    CSRoleBaseData& role = RoleOf(player);
    // Returns a reference into the role, which callers can write through. A kind that is neither
    // of the two named ones lands on the mic icon.
    return kind == ResDef::DECORATION_TYPE_HEADFRAME ? role.HeadFrame : kind == ResDef::DECORATION_TYPE_CHATFRAM ? role.ChatFrame : role.MicIcon;
}

void ListDecorations(Player& player, std::uint32_t& kinds, std::span<CSDecorationTypeEntry> list) {
    for (const auto& decorations : kDecorations) {
        // `kinds` is index and count in one and has to start at 0: the first row goes to list[0]
        // and gets type 1, the second to list[1] with type 2.
        CSDecorationTypeEntry& kind = list[kinds++];
        kind.DecorationType = kinds;
        const std::int32_t worn = WornDecoration(player, kinds);
        // With nothing worn, the first of the kind is shown as the chosen one.
        kind.DecorationID = worn ? static_cast<std::uint32_t>(worn) : decorations[0];
        for (const std::uint32_t id : decorations) {
            // Shorter rows are padded with zeros, which are no decorations.
            if (!id) continue;
            kind.DecorationList[kind.DecorationCnt++] = {.DecorationID = id,
                                                         .IsActive = HasDecoration(player, id),
                                                         .InvalidTime = LentUntil(player, id),
                                                         .IsNew = player.Of<Decorations>().unseen.contains(id)};
        }
    }
}

void TellDecorations(Player& player) {
    CSNotifyDecorationData data{.IsAll = 1};
    ListDecorations(player, data.DecorationTypeCnt, data.DecorationTypeList);
    player.Send(data);
}

}  // namespace server
