/*
 * Displays the splash before a meeting, for a normal and an urgent one. Show needs a running
 * match: it names seat 3 as the player and runs half a second.
 */
#include "meeting/MeetingEveUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

namespace {

void Show(MeetingEveUI& splash, std::int32_t type) {
    sample::Match& match = sample::Match::Running();
    splash.Init(type, match.Player(3).Uin());
    match.Run(0.5);
}

const gallery::Sample<MeetingEveUI> splash({
    {"", [](MeetingEveUI& splash) { Show(splash, net::CS_BATTLE_MEETING_TYPE_NORMAL); }, [] { sample::Match::Start(); }},
    {"bell", [](MeetingEveUI& splash) { Show(splash, net::CS_BATTLE_MEETING_TYPE_URGENT); }, [] { sample::Match::Start(); }},
});

}  // namespace
