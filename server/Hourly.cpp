#include "server/Hourly.h"

#include <algorithm>
#include <utility>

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

struct Stay {
    bool isWatched = false;
    Time told;
};

void Watch(Player& player) {
    constexpr double kOften = 1;
    player.world.After(kOften, [&player] {
        Stay& stay = player.Of<Stay>();
        stay.isWatched = !player.lobby.expired();
        if (!stay.isWatched) return;
        // A match counts on as it began: there nobody's time may jump.
        if (std::ranges::none_of(player.world.Players(), [](const auto& other) { return Matches::Of(*other); })) World::FollowDate();
        if (stay.told != Time()) Hourly::Look(player);
        Watch(player);
    });
}

const Greeting stay([](Player& player) {
    Hourly::Look(player);
    if (!std::exchange(player.Of<Stay>().isWatched, true)) Watch(player);
});

}  // namespace

void Hourly::Look(Player& player) {
    player.Of<Stay>().told = {};
    TellTime(player);
    for (const Greeting::Tell look : All()) look(player);
}

void Hourly::LookAt(Player& player, std::uint32_t time) {
    constexpr std::uint32_t kHour = 3600;
    if (const std::uint32_t now = World::Now(); time > now && time - now <= kHour) player.world.After(time - now, [&player] { Look(player); });
}

}  // namespace server
