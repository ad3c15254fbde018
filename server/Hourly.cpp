#include "server/Hourly.h"

#include <ctime>
#include <utility>

namespace server {
namespace {

struct Stay {
    bool isWatched = false;
};

constexpr std::uint32_t kHour = 3600;

void Wait(Player& player) {
    const std::time_t now = World::Now();
    const std::tm& local = *std::localtime(&now);
    player.world.After(kHour - static_cast<std::uint32_t>(local.tm_min * 60 + local.tm_sec) % kHour, [&player] {
        player.Of<Stay>().isWatched = !player.lobby.expired();
        if (!player.Of<Stay>().isWatched) return;
        Hourly::Look(player);
        Wait(player);
    });
}

const Greeting stay([](Player& player) {
    Hourly::Look(player);
    if (!std::exchange(player.Of<Stay>().isWatched, true)) Wait(player);
});

}  // namespace

void Hourly::LookAt(Player& player, std::uint32_t time) {
    if (const std::uint32_t now = World::Now(); time > now && time - now <= kHour) player.world.After(time - now, [&player] { Look(player); });
}

}  // namespace server
