/*
 * Plays whole matches between ten players taken from Villagers() and adds up how they went. Run
 * fixes the clock and the random seed, calls Play once for each match and sorts the two lists of
 * times, which Report and Median rely on. Play steps world and match together until the match
 * ends, noting who was in which house, then checks the villagers' claims against these notes.
 */
#include "server/match/Simulation.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/Random.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace server {

using namespace net;

namespace {

constexpr double kStep = 0.1;

// Of an even number it takes the upper of the middle two: of 4 values the one at index 2.
double Median(const std::vector<double>& sorted) { return sorted.empty() ? 0 : sorted[sorted.size() / 2]; }

void Play(Simulation& sum, std::uint32_t id) {
    World world;
    Room room;
    room.MapID = 1;
    for (std::size_t seat = 0; seat < 10; ++seat) room.PlayerList[static_cast<std::size_t>(room.PlayerCount++)].PlayerBaseData = Villagers()[seat];
    Match match(world, id, room);
    match.Begin();
    std::map<std::pair<const Avatar*, std::int32_t>, std::vector<double>> wasThere;  // each step in each house
    double played = 0, firstKill = 0;
    while (match.IsRunning()) {
        // Counted before the tick, so that a drop during a meeting shows that somebody was voted
        // out.
        const int wolves = match.Living(CS_PLAYER_SIDE_WOLF), living = wolves + match.Living(CS_PLAYER_SIDE_CIVILIAN);
        const bool meets = match.meeting.IsOn();
        engine::Clock::Advance(kStep);
        world.Tick();
        match.Tick();
        if (!meets) {
            played += kStep;
            // Zero means nobody yet; played has already grown by a step here, so a real time is
            // above zero.
            if (!firstKill && !match.kills.Bodies().empty()) firstKill = played;
            for (const auto& avatar : match.avatars) wasThere[{avatar.get(), avatar->house}].push_back(Match::Time());
        } else if (match.Living(CS_PLAYER_SIDE_WOLF) + match.Living(CS_PLAYER_SIDE_CIVILIAN) < living) {
            ++sum.votedOut;
            sum.wolvesVotedOut += match.Living(CS_PLAYER_SIDE_WOLF) < wolves;
            // With 2 wolves among 8 living this adds 0.25, the share that a random draw would hit.
            sum.chance += static_cast<double>(wolves) / living;
        }
    }
    for (const Minds::Claim& claim : match.minds.Said()) {
        if (claim.by->IsWolf()) continue;
        const auto& times = wasThere[{claim.about ? claim.about : claim.by, claim.house}];
        // A Struck claim is true if the one named is a wolf who has a kill. Other kinds need a
        // note of that house less than 0.2 s from the time claimed.
        const bool isTrue = claim.kind == Minds::Claim::Struck ? claim.about->IsWolf() && claim.about->kills > 0
                                                               : std::ranges::any_of(times, [&](double at) { return std::abs(at - claim.at) < 2 * kStep; });
        ++sum.claims;
        sum.untrue += !isTrue;
    }
    ++sum.matches;
    sum.wonByWolves += match.Winner() == CS_PLAYER_SIDE_WOLF;
    sum.meetings += match.meeting.Held();
    sum.sabotages += match.sabotage.Started();
    sum.repairs += match.sabotage.Repairs();
    sum.played.push_back(played);
    // Matches without a knock-out are left out, or their zeros would pull the median down.
    if (firstKill) sum.firstKill.push_back(firstKill);
}

}  // namespace

Simulation Simulation::Run(int matches, std::uint32_t seed) {
    engine::Clock::StepByHand();
    engine::SeedRandom(seed);
    Simulation sum;
    for (int i = 0; i < matches; ++i) Play(sum, static_cast<std::uint32_t>(i) + 1);
    std::ranges::sort(sum.played);
    std::ranges::sort(sum.firstKill);
    return sum;
}

std::string Simulation::Report() const {
    char text[1024];
    std::snprintf(text, sizeof text,
                  "%d matches\n"
                  "Play without meetings: median %.0f s, shortest %.0f s, longest %.0f s\n"
                  "First knock-out: earliest %.0f s, median %.0f s\n"
                  "Won by wolves: %d, by villagers: %d\n"
                  "Meetings: %.1f a match; urgent sabotages: %.1f, %d of %d repaired\n"
                  "Voted out: %d, of them wolves: %d (by lot: %.0f)\n"
                  "What villagers said: %d sightings, %d untrue\n",
                  matches, Median(played), played.empty() ? 0 : played.front(), played.empty() ? 0 : played.back(), firstKill.empty() ? 0 : firstKill.front(),
                  Median(firstKill), wonByWolves, matches - wonByWolves, matches ? static_cast<double>(meetings) / matches : 0,
                  matches ? static_cast<double>(sabotages) / matches : 0, repairs, sabotages, votedOut, wolvesVotedOut, chance, claims, untrue);
    return text;
}

}  // namespace server
