/*
 * Displays the meeting window during the vote and after it, with emoji or voice opened. Meet
 * starts a match, builds the messages a server would send and has the match tell them in order.
 * The states differ in the votes given, the final status and the button pressed.
 */
#include "meeting/MeetingUI.h"
#include "NativeRecorder.h"

#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"
#include "protocol/Chat.h"

using namespace net;

namespace {

// Two are out, the others may have voted: by seat, and for whom.
void Meet(std::int32_t status, const std::vector<std::pair<std::size_t, std::size_t>>& given = {{3, 2}, {4, 2}, {5, 0}}) {
    sample::Match& match = sample::Match::Start();
    // A meeting message without votes; its start time is taken when the lambda is called.
    const auto state = [&](std::int32_t phase) {
        return CSNotifyBattleMeeting{.MeetingStatus = phase,
                                     .StatusTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds()),
                                     .StatusDurTime = 28,
                                     .MeetingType = CS_BATTLE_MEETING_TYPE_URGENT,
                                     .SponsorsUin = match.Player(5).Uin()};
    };
    const auto line = [&](std::size_t seat, const char* text) {
        return CSNotifyBattleChat{.ChatItemData = {.Sender = match.Player(seat).card, .Text = text, .ChatType = CS_BATTLE_CHAT_TYPE_MEETING}};
    };
    CSNotifyBattleMeeting votes = state(NORMAL_TYPE_STATE_VOTE);
    const auto vote = [&](std::size_t seat, std::size_t target) {
        // PlayerNum serves as the index and the count. The default pair {5, 0} becomes an
        // abstention with VoteUin 0, and {3, 2} carries the Uin of seat 2.
        votes.PlayerList[static_cast<std::size_t>(votes.PlayerNum++)] = {.Uin = static_cast<std::int32_t>(match.Player(seat).Uin()),
                                                                         .IsAbstain = target == 0,
                                                                         .VoteUin = target ? static_cast<std::int32_t>(match.Player(target).Uin()) : 0};
    };
    for (const auto& [seat, target] : given) vote(seat, target);
    // The deaths have to be set before TellPlayers, so that they are known when the meeting
    // begins.
    match.Player(9).isDead = match.Player(10).isDead = true;
    match.OnServer().TellPlayers();
    // The phases come in the order of a real meeting, with chat in between. The votes follow the
    // start of the voting phase, and the requested status comes last.
    match.Tell(state(NORMAL_TYPE_STATE_INIT), state(NORMAL_TYPE_STATE_MEETING), line(4, "I saw him run [scared]"), line(6, "I fed the cat!"),
               state(NORMAL_TYPE_STATE_VOTE), line(1, "Who was at the well?"), votes, state(status));
}
void Vote() { Meet(NORMAL_TYPE_STATE_VOTE); }

void OnAPhoneWithVoiceRooms() {
    // Installed once and kept for the rest of the run, so later calls find the same recorder.
    static const auto rooms = test::InstallRecorder("engine.VoiceRooms");
    Vote();
}

void Press(MeetingUI& window, std::string_view button) { window.FindChildComponent<engine::Button>(button)->OnClick().Send(); }

const gallery::Sample<MeetingUI> meeting({
    {"", [](MeetingUI&) {}, Vote},
    {"emoji", [](MeetingUI& window) { Press(window, "m_itemChatPage/m_btnEmoji"); }, Vote},
    {"result", [](MeetingUI&) {}, [] { Meet(NORMAL_TYPE_STATE_VOTE_END); }},
    {"crowd", [](MeetingUI&) {},
     [] {
         // Eight votes: seat 2 gets seven, from seat 1 and seats 3 to 8, and seat 1 gets the one
         // from seat 2.
         Meet(NORMAL_TYPE_STATE_VOTE_END, {{1, 2}, {2, 1}, {3, 2}, {4, 2}, {5, 2}, {6, 2}, {7, 2}, {8, 2}});
     }},
    {"voice", [](MeetingUI& window) { Press(window, "m_itemChatPage/m_btnToVoice"); }, OnAPhoneWithVoiceRooms},
});

}  // namespace
