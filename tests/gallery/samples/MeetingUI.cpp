#include "meeting/MeetingUI.h"
#include "NativeRecorder.h"

#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"
#include "protocol/Chat.h"

using namespace net;

namespace {

// Two are out, three have voted, one of them for nobody.
void Meet(std::int32_t status) {
    sample::Match& match = sample::Match::Start();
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
        votes.PlayerList[static_cast<std::size_t>(votes.PlayerNum++)] = {.Uin = static_cast<std::int32_t>(match.Player(seat).Uin()),
                                                                         .IsAbstain = target == 0,
                                                                         .VoteUin = target ? static_cast<std::int32_t>(match.Player(target).Uin()) : 0};
    };
    vote(3, 2);
    vote(4, 2);
    vote(5, 0);
    match.Player(9).isDead = match.Player(10).isDead = true;
    match.OnServer().TellPlayers();
    match.Tell(state(NORMAL_TYPE_STATE_INIT), state(NORMAL_TYPE_STATE_MEETING), line(4, "I saw him run [scared]"), line(6, "I fed the cat!"),
               state(NORMAL_TYPE_STATE_VOTE), line(1, "Who was at the well?"), votes, state(status));
}
void Vote() { Meet(NORMAL_TYPE_STATE_VOTE); }

void OnAPhoneWithVoiceRooms() {
    static const auto rooms = test::InstallRecorder("engine.VoiceRooms");
    Vote();
}

void Press(MeetingUI& window, std::string_view button) { window.FindChildComponent<engine::Button>(button)->OnClick().Send(); }

const gallery::Sample<MeetingUI> meeting({
    {"", [](MeetingUI&) {}, Vote},
    {"emoji", [](MeetingUI& window) { Press(window, "m_itemChatPage/m_btnEmoji"); }, Vote},
    {"result", [](MeetingUI&) {}, [] { Meet(NORMAL_TYPE_STATE_VOTE_END); }},
    {"voice", [](MeetingUI& window) { Press(window, "m_itemChatPage/m_btnToVoice"); }, OnAPhoneWithVoiceRooms},
});

}  // namespace
