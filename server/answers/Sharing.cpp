// What sharing a picture brings, once a day for each occasion.
#include "protocol/Adverts.h"

#include <map>

#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// Pays gold for the first share of a day on an occasion. The player keeps the day of the last
// reward for each occasion; reward compares it with today, stores it, credits the gold and sends
// the list again. Occasions builds that list from the same days, so the new day must be stored
// before it is called.
constexpr std::uint32_t kGold = 100;

struct Shared {
    std::map<std::int32_t, std::uint32_t> days;  // of the last reward, by occasion
};

const Lasting saved(
    "shared",
    [](Player& player) {
        engine::Json json;
        for (const auto& [type, day] : player.Of<Shared>().days) json.Set(std::to_string(type), day);
        return json;
    },
    [](Player& player, const engine::Json& json) {
        for (std::int32_t type = SHARE_TYPE_DIVISION_UP; type <= SHARE_TYPE_MEDAL; ++type)
            player.Of<Shared>().days[type] = static_cast<std::uint32_t>(json.Integer(std::to_string(type)));
    });

CSNotifyShareConfigData Occasions(Player& player) {
    CSNotifyShareConfigData all;
    for (std::int32_t type = SHARE_TYPE_DIVISION_UP; type <= SHARE_TYPE_MEDAL; ++type) {
        CSShareConfigDataEntry& entry = all.ShareTypeConfigDataList[static_cast<std::size_t>(all.SharedTypeCount++)];
        entry.ShareType = type;
        // An occasion without a reward so far gets day 0 here, which is not today.
        entry.IsAwardToday = player.Of<Shared>().days[type] == World::Today();
        entry.BootyList.AwardItemCnt = 1;
        entry.BootyList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold};
        entry.Desc = Words{"Share it and get {0} coins", {std::to_string(kGold)}}.In(player.language);
    }
    return all;
}

Greeting occasions([](Player& player) { player.Send(Occasions(player)); });

Answer reward([](Player& player, const CSNotifyShareReq& request, CSNotifyShareRes& reply) {
    std::uint32_t& day = player.Of<Shared>().days[request.ShareType];
    // A second share on the same day leaves the reply as it came, with no award and no refusal.
    if (day == World::Today()) return;
    day = World::Today();
    reply.BootyAwardList.AwardItemCnt = 1;
    reply.BootyAwardList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold};
    // Added straight to the role, so TellRole has to follow to send the new sum.
    RoleOf(player).Gold += kGold;
    TellRole(player);
    player.Send(Occasions(player));
});

}  // namespace
}  // namespace server
