// What a player says of the others in a meeting, in any of the client's languages.
//
//     Opinions("Tansy was with me, it was 2", {{"Tansy", 3}, {"Oswin", 2}})   // {-1, 1}: defends the one, accuses the other
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace server {

struct Named {
    std::string name;
    int number = 0;  // players are called by it, too
};

// For each of them; 0: nothing, or only a question.
std::vector<int> Opinions(std::string_view text, const std::vector<Named>& players);

}  // namespace server
