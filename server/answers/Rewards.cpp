// What players get beside playing: for adverts, for the membership, and for a rating in the store.
#include <algorithm>
#include <map>

#include "protocol/Adverts.h"
#include "protocol/Binding.h"
#include "protocol/Charge.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Awards.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/Hourly.h"
#include "server/Membership.h"
#include "server/PublicCard.h"
#include "server/Refusal.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// Gives awards in three separate ways: for counted advert views, for a timed membership, and once
// for a rating. Each part keeps its state on the player and turns it into Json and back through a
// Lasting. Its Greeting sends the settings; its Answer checks a claim, records it, gives the award
// and then sends the new state, so that what is sent already counts the claim. MakeMember sets the
// end time which both the daily award and the advert check read.
constexpr std::uint32_t kDay = 86400;

// ---- adverts

struct Advert {
    std::int32_t type, each, most;  // so many bring a reward; so many a day
    const char *box, *icon;         // none: it has no box
    std::uint8_t quality;
    CSBootyAwardList awards;
};
// Built on the first call. The order of the rows also numbers the boxes. With each = 3 and most =
// 3, the epic row needs all three views of a day for its one reward.
const std::vector<Advert>& Adverts() {
    static const std::vector<Advert> all{
        {AD_TYPE_FREE_BOX_RARE, 1, 3, "Rare box", "box_1", 3, Awards({{BOOTY_ITEM_TYPE_GOLD, 100}})},
        {AD_TYPE_FREE_BOX_EPIC, 3, 3, "Epic box", "box_2", 4, Awards({{BOOTY_ITEM_TYPE_GOLD, 300}, {BOOTY_ITEM_TYPE_DIAMOND, 5}})},
        {AD_TYPE_FREE_BOX_LEGEND, 1, 1, "Legendary box", "box_3", 5, Awards({{BOOTY_ITEM_TYPE_DIAMOND, 20}})},
        {AD_TYPE_GOLD_HAND, 1, 5, nullptr, nullptr, 0, Awards({{BOOTY_ITEM_TYPE_GOLD, 80}})},
    };
    return all;
}

struct Watched {
    std::map<std::int32_t, std::int32_t> times;  // by type
    std::uint32_t day = 0;
};
std::map<std::int32_t, std::int32_t>& WatchedToday(Player& player) {
    Watched& watched = player.Of<Watched>();
    // Stores today and compares it with what stood there before, so the first use on a new day
    // clears the old counts. Go through this function before raising or showing a count.
    if (const std::uint32_t today = World::Today(); std::exchange(watched.day, today) != today) watched.times.clear();
    return watched.times;
}
const Lasting savedAdverts(
    "adverts",
    [](Player& player) {
        engine::Json saved;
        // The day is saved with the counts, even old ones: after loading, WatchedToday sees by it
        // whether they still hold. Without it a load would start the day's limits afresh.
        saved.Set("day", player.Of<Watched>().day);
        for (const Advert& advert : Adverts()) saved.Set(std::to_string(advert.type), player.Of<Watched>().times[advert.type]);
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        player.Of<Watched>().day = static_cast<std::uint32_t>(saved.Integer("day"));
        for (const Advert& advert : Adverts()) player.Of<Watched>().times[advert.type] = static_cast<std::int32_t>(saved.Integer(std::to_string(advert.type)));
    });

void TellAdverts(Player& player) {
    CSNotifyAdData data;
    for (const Advert& advert : Adverts()) {
        const std::int32_t times = WatchedToday(player)[advert.type];
        data.AdTypeDataList[static_cast<std::size_t>(data.AdTypeCount++)] = {.AdType = advert.type, .WatchNum = times, .DailyWatchNum = times, .IsActive = 1};
    }
    player.Send(data);
}

Greeting adverts([](Player& player) {
    CSNotifyAdConfigData config;
    CSNotifyAdBoxCfg boxes;
    for (const Advert& advert : Adverts()) {
        config.AdTypeConfigDataList[static_cast<std::size_t>(config.AdTypeCount++)] = {
            .AdType = advert.type, .DailyMaxWatchNum = advert.most, .ActiveParam = advert.each, .BootyList = advert.awards};
        if (!advert.box) continue;
        const std::int32_t number = ++boxes.BoxCount;
        boxes.BoxCfgList[static_cast<std::size_t>(number - 1)] = {.BoxID = number,
                                                                  .AdType = advert.type,
                                                                  .BoxName = Words{advert.box}.In(player.language),
                                                                  .IconName = advert.icon,
                                                                  .Quality = advert.quality,
                                                                  .BootyList = advert.awards};
    }
    player.Send(config);
    player.Send(boxes);
    TellAdverts(player);
});

Answer begin([](Player&, const CSBeginWatchAdReq&) {});
Answer finish([](Player& player, const CSFinWatchAdReq& request, CSFinWatchAdRes& reply) {
    const auto advert = std::ranges::find(Adverts(), request.AdType, &Advert::type);
    const bool isMember = player.Of<Membership>().endTime > World::Now();
    // An unknown type must be refused here: the lines below use the found row, and indexing the
    // counts would add an entry for it. A request with IsTeQuan set also needs a running
    // membership.
    if (advert == Adverts().end() || (request.IsTeQuan && !isMember)) return Refuse(reply.Result, Refusal::NotNow);
    std::int32_t& times = WatchedToday(player)[request.AdType];
    if (times >= advert->most) return Refuse(reply.Result, Refusal::NotNow);
    // With each = 3 the first two views only count and the third pays, as 3 % 3 is 0; with each =
    // 1 every view pays.
    if (++times % advert->each == 0) {
        Give(player, advert->awards);
        player.Send(CSNotifyWatchAd{.AdType = advert->type, .BootyList = advert->awards});
    }
    TellAdverts(player);
});

// ---- the membership

constexpr std::uint32_t kVip = 1;

const Lasting saved(
    "membership",
    [](Player& player) {
        engine::Json json;
        json.Set("end", player.Of<Membership>().endTime);
        json.Set("award", player.Of<Membership>().lastAward);
        return json;
    },
    [](Player& player, const engine::Json& json) {
        player.Of<Membership>() = {static_cast<std::uint32_t>(json.Integer("end")), static_cast<std::uint32_t>(json.Integer("award"))};
    });

void TellMembership(Player& player) {
    const Membership& membership = player.Of<Membership>();
    // A begun day counts as a whole one: 1 second left gives 1 day, 86401 seconds give 2. The
    // comparison comes first because the unsigned difference would wrap to a huge number after the
    // end.
    const std::uint32_t now = World::Now(), left = membership.endTime > now ? (membership.endTime - now + kDay - 1) / kDay : 0;
    CSNotifyVipActData data{.DataCnt = 1};
    data.DataList[0] = {.VipType = kVip, .LeftDays = left, .EndTime = membership.endTime, .IsAwardDaily = World::DayOf(membership.lastAward) == World::Today()};
    player.Send(data);
    // In gold, also before others.
    if (const std::int32_t level = left > 0; std::exchange(RoleOf(player).VIPLevel, level) != level) {
        // Sent only when the level changes, so a daily award or an extension doesn't tell the
        // party again.
        TellRole(player);
        TellParty(player);
        TellDecorations(player);
    }
    // Hands the end time to Hourly, which is given this function below; when it runs after the
    // end, left is 0 and the level drops.
    Hourly::LookAt(player, membership.endTime);
}

CSBootyAwardList JoiningAward() { return Awards({{BOOTY_ITEM_TYPE_DIAMOND, 100}}); }
CSBootyAwardList DailyAward() { return Awards({{BOOTY_ITEM_TYPE_GOLD, 200}, {BOOTY_ITEM_TYPE_DIAMOND, 10}}); }

Greeting membership([](Player& player) {
    CSNotifyVipActCfg config{.CfgCnt = 1};
    // The 30 days are only shown here; the time really added is what the caller passes to
    // MakeMember, so keep both the same.
    config.CfgList[0] = {.VipType = kVip, .BootyList = DailyAward(), .Days = 30, .SubCfgCnt = 1};
    config.CfgList[0].SubCfgList[0] = {.VipSubType = 1, .DirectBootyList = JoiningAward()};
    player.Send(config);
});
Hourly membershipEnd(TellMembership);

Answer dailyAward([](Player& player, const CSVipActAwardReq&, CSVipActAwardRes& reply) {
    Membership& membership = player.Of<Membership>();
    const std::uint32_t now = World::Now();
    // What counts is the day, not 24 hours: an award taken late one day doesn't hold up the next
    // day's. A membership that ends this very second is over.
    if (membership.endTime <= now || World::DayOf(membership.lastAward) == World::Today()) return Refuse(reply.Result, Refusal::NotNow);
    membership.lastAward = now;
    reply.BootyList = DailyAward();
    Give(player, reply.BootyList);
    TellMembership(player);
});

// ---- a rating in the store

struct Rating {
    // 0 means not yet given; any other value bars the award for good.
    std::int32_t awardTime = 0;
};
const Lasting savedRating(
    "rating", [](Player& player) { return engine::Json(player.Of<Rating>().awardTime); },
    [](Player& player, const engine::Json& json) { player.Of<Rating>().awardTime = static_cast<std::int32_t>(json.AsInteger()); });
CSBootyAwardList RatingAward() { return Awards({{BOOTY_ITEM_TYPE_GOLD, 300}, {BOOTY_ITEM_TYPE_DIAMOND, 10}}); }

Greeting rating([](Player& player) {
    constexpr std::uint32_t kLevel = 5;
    player.Send(CSNotifyPingLunActCfg{.IsOpen = 1, .OpenLv = kLevel, .BootyLists = RatingAward()});
    player.Send(CSNotifyPingLunActData{.AwardTime = player.Of<Rating>().awardTime});
});
Answer rated([](Player& player, const CSGetPingLunActAwardReq&, CSGetPingLunActAwardRes& reply) {
    std::int32_t& awardTime = player.Of<Rating>().awardTime;
    if (awardTime) return Refuse(reply.Result, Refusal::NotNow);
    awardTime = static_cast<std::int32_t>(World::Now());
    reply.BootyAwardList = RatingAward();
    Give(player, reply.BootyAwardList);
    player.Send(CSNotifyPingLunActData{.AwardTime = awardTime});
});

}  // namespace

void MakeMember(Player& player, std::uint32_t days) {
    std::uint32_t& endTime = player.Of<Membership>().endTime;
    // A running membership grows from its end, a lapsed one starts from now: with 10 days left, 30
    // more make 40. The joining award below comes with each call, for extensions too.
    endTime = std::max(endTime, World::Now()) + days * kDay;
    Give(player, JoiningAward());
    TellMembership(player);
    // TellMembership sends them only when the level changes, which it doesn't for an extension.
    TellDecorations(player);  // some are lent for as long
}

}  // namespace server
