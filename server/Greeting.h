// What a player is told without asking, after each login of the role. One line where the subsystem's answers stand:
//
//     static Greeting shop([](Player& player) { player.Send(CSNotifyRoleDataDirty{}); });
#pragma once
#include <vector>

#include "server/World.h"

namespace server {

struct Greeting {
    using Tell = void (*)(Player&);
    Greeting(Tell tell) { All().push_back(tell); }
    static std::vector<Tell>& All() {
        static std::vector<Tell> all;
        return all;
    }
};

}  // namespace server
