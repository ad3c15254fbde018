/*
 * Shows the emergency meeting window with no wait and with a wait of 17.
 */
#include "meeting/UrgencyMeetingUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

namespace {

// Starts a new match and gives it the server's answer, before Init runs on the window.
void Answer(std::uint32_t wait) { sample::Match::Start().Tell(net::CSCheckUrgentMeetingRes{.SponsoredNum = 1, .CDEndTime = wait}); }

const gallery::Sample<UrgencyMeetingUI> bell({
    {"", [](UrgencyMeetingUI& bell) { bell.Init(); }, [] { Answer(0); }},
    {"wait", [](UrgencyMeetingUI& bell) { bell.Init(); }, [] { Answer(17); }},
});

}  // namespace
