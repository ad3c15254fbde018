// What is looked at every second while a player is there, from his login on.
//
//     static EverySecond friends([](Player& player) { … });
#pragma once
#include "server/Greeting.h"

namespace server {

struct EverySecond {
    EverySecond(Greeting::Tell look) { All().push_back(look); }
    static std::vector<Greeting::Tell>& All() {
        static std::vector<Greeting::Tell> all;
        return all;
    }
};

}  // namespace server
