#include "server/Hourly.h"

#include <algorithm>

#include "server/EverySecond.h"
#include "server/PublicCard.h"
#include "server/match/Match.h"

namespace server {
namespace {

// What a client goes by: the clock, the time zone, and the hour of the day there.
struct Time {
    std::int64_t clock = World::Clock();
    std::int32_t zone = World::Zone();
    std::uint32_t hour = (World::Now() + static_cast<std::uint32_t>(zone)) / 3600;
    bool operator==(const Time&) const = default;
};

struct Told {
    Time time;
};

const EverySecond clock([](Player& player) {
    // A match counts on as it began: there nobody's time may jump.
    if (std::ranges::none_of(player.world.Players(), [](const auto& other) { return Matches::Of(*other); })) World::FollowDate();
    if (player.Of<Told>().time != Time()) Hourly::Look(player);
});
const Greeting login(Hourly::Look);

}  // namespace

void Hourly::Look(Player& player) {
    player.Of<Told>().time = {};
    TellTime(player);
    for (const Greeting::Tell look : All()) look(player);
}

void Hourly::LookAt(Player& player, std::uint32_t time) {
    constexpr std::uint32_t kHour = 3600;
    if (const std::uint32_t now = World::Now(); time > now && time - now <= kHour) player.world.After(time - now, [&player] { Look(player); });
}

}  // namespace server
