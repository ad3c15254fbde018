/*
 * Builds lists of awards and books them onto a player. Goods go through GiveGoods, which tells the
 * client itself; money is added to the role and told once, after the loop.
 */
#include "server/Awards.h"

#include <ranges>

#include "server/Belongings.h"
#include "server/PublicCard.h"

namespace server {

using namespace net;

CSBootyAwardList Awards(std::initializer_list<std::pair<BootyItemType, std::int32_t>> awards) {
    CSBootyAwardList list;
    // The count doubles as the index of the next free entry.
    for (const auto& [type, count] : awards) list.AwardItem[static_cast<std::size_t>(list.AwardItemCnt++)] = {.AwardItemType = type, .AwardItemCnt = count};
    return list;
}

void Give(Player& player, const CSBootyAwardList& awards) {
    CSRoleBaseData& role = RoleOf(player);
    for (const CSBootyAwardItem& award : awards.UsedAwardItem()) {
        const auto count = static_cast<std::uint32_t>(award.AwardItemCnt);
        // What is neither goods nor gold is booked as diamonds.
        if (award.AwardItemType == BOOTY_ITEM_TYPE_ITEM) GiveGoods(player, static_cast<std::uint32_t>(award.AwardItemID), count);
        else (award.AwardItemType == BOOTY_ITEM_TYPE_GOLD ? role.Gold : role.Diamond) += count;
    }
    TellRole(player);
}

}  // namespace server
