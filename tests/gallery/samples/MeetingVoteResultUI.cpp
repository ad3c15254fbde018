/*
 * Plays the result of a vote and halts it at several moments: three for seat 3 being voted out and
 * one for nobody. Show works on a running match, so each state starts one.
 */
#include "meeting/MeetingVoteResultUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

using namespace net;

namespace {

void Show(MeetingVoteResultUI& result, std::size_t out, double seconds) {
    sample::Match& match = sample::Match::Running();
    // With out as 0, player and side are 0 and VoteResult is 1; otherwise both are taken from that
    // seat and VoteResult is 0.
    result.InitResult({.SponsorsUin = match.Player(2).Uin(),
                       .OutPlayer = out ? match.Player(out).Uin() : 0,
                       .OutPlayerSide = static_cast<std::uint8_t>(out ? match.Player(out).side : 0),
                       .LeftWolfCnt = 1,
                       .VoteResult = out ? 0 : 1});
    match.Run(seconds);
}

const gallery::Sample<MeetingVoteResultUI> results({
    {"kick", [](MeetingVoteResultUI& result) { Show(result, 3, 1.3); }, [] { sample::Match::Start(); }},
    {"flies", [](MeetingVoteResultUI& result) { Show(result, 3, 2); }, [] { sample::Match::Start(); }},
    {"", [](MeetingVoteResultUI& result) { Show(result, 3, 3.2); }, [] { sample::Match::Start(); }},
    {"nobody", [](MeetingVoteResultUI& result) { Show(result, 0, 0.1); }, [] { sample::Match::Start(); }},
});

}  // namespace
