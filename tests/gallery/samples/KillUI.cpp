/*
 * Plays the kill scene and halts it at three moments, and displays the kick scene after two
 * seconds. The kill scene takes its actors from a running match, so its states start one.
 */
#include "meeting/KillUI.h"

#include "battle/ActorManager.h"
#include "gallery/Sample.h"
#include "meeting/KickUI.h"
#include "meeting/SampleMatch.h"

namespace {

void Show(KillUI& scene, double seconds) {
    sample::Match& match = sample::Match::Running();
    // Turns a seat of the match into its actor by way of the player's gid.
    const auto actor = [&](std::size_t seat) { return ActorManager::Instance().GetActorByActorGID(match.Player(seat).gid); };
    scene.UpdateModel(actor(2), actor(1));
    // Time runs through the match here: 0.5, 1.25 and 2.2 seconds select the moment displayed.
    match.Run(seconds);
}

const gallery::Sample<KillUI> kill({
    {"before", [](KillUI& scene) { Show(scene, 0.5); }, [] { sample::Match::Start(); }},
    {"strike", [](KillUI& scene) { Show(scene, 1.25); }, [] { sample::Match::Start(); }},
    {"", [](KillUI& scene) { Show(scene, 2.2); }, [] { sample::Match::Start(); }},
});
const gallery::Sample<KickUI> kick({{"", [](KickUI& scene) {
                                         scene.UpdateModel();
                                         test::StepSeconds(2);
                                     }}});

}  // namespace
