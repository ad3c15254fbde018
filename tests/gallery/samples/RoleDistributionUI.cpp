/*
 * Shows the dealing of roles at its start and 3.1 later, for the usual side and for a wolf.
 */
#include "meeting/RoleDistributionUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

namespace {

void Reveal(RoleDistributionUI&) { sample::Match::Running().Run(3.1); }

const gallery::Sample<RoleDistributionUI> roles({
    {"start", [](RoleDistributionUI&) {}, [] { sample::Match::Start(); }},
    {"", Reveal, [] { sample::Match::Start(); }},
    {"wolf", Reveal,
     [] {
         sample::Match& match = sample::Match::Start();
         // The swap must precede TellPlayers, which sends out the sides as they then stand.
         std::swap(match.Player(1).side, match.Player(2).side);
         match.OnServer().TellPlayers();
         match.Run(0.1);
     }},
});

}  // namespace
