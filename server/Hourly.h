// What time brings to a player: looked for at each login and, while he stays, at each full hour, at midnight, and when the
// clock was moved. Then his client hears the time, too.
//
//     static Hourly credit([](Player& player) { … });
#pragma once
#include "server/Greeting.h"

namespace server {

struct Hourly {
    Hourly(Greeting::Tell look) { All().push_back(look); }
    static std::vector<Greeting::Tell>& All() {
        static std::vector<Greeting::Tell> all;
        return all;
    }
    static void Look(Player& player);
    // For what ends before the next full hour: looks at that second, too.
    static void LookAt(Player& player, std::uint32_t time);
};

}  // namespace server
