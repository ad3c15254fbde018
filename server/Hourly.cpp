#include "server/Hourly.h"

#include <utility>

namespace server {
namespace {

struct Stay {
    bool isWatched = false;
};

void Wait(Player& player) {
    constexpr double kHour = 3600;
    player.world.After(kHour, [&player] {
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
}  // namespace server
