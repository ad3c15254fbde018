// Matches of scripted players alone, on a clock stepped by hand: how long they take and who wins.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace server {

struct Simulation {
    int matches = 0, wonByWolves = 0, meetings = 0, sabotages = 0, repairs = 0, votedOut = 0, wolvesVotedOut = 0;
    int claims = 0, untrue = 0;             // what villagers said
    double chance = 0;                      // wolves among those voted out, had they been drawn by lot
    std::vector<double> played, firstKill;  // seconds without meetings, sorted

    // The same seed gives the same matches. The program's clock stands still afterwards.
    static Simulation Run(int matches, std::uint32_t seed);
    std::string Report() const;
};

}  // namespace server
