// What players say and decide in a match.
#include "protocol/Battle.h"

#include "protocol/Chat.h"
#include "server/Answer.h"
#include "server/Refusal.h"
#include "server/match/Match.h"

namespace server {
namespace {

using namespace net;

// Decides whether a player may call a meeting, vote or talk in a match, and leaves the doing to
// match.meeting and match.Say. In callMeeting and vote the first refusal that fits is the one
// sent, and the action stands in the last branch, where the conditions above it have been met. The
// question about the bell and the call itself both use Meeting::Bell, so the client is shown the
// same state that decides.
constexpr std::int32_t kTextNoMeetingsLeft = 20530020, kTextNotDuringSabotage = 20530021, kTextNotNow = 20901436, kTextVoted = 20530026, kTextNotYet = 20530028,
                       kTextVoteIsOver = 20530015, kTextGhost = 20530029;

Answer callMeeting([](Player& player, const CSBattleMeetingReq& request, CSBattleMeetingRes& reply) {
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        // Null when no such body is known, which is usual when the bell is rung. It is followed
        // further down only in the case where isThere has proved that it exists.
        const Kills::Body* body = match.kills.FindBody(request.DiedActorID);
        const CSCheckUrgentMeetingRes bell = match.meeting.Bell(avatar);
        const bool rings = request.Type == CS_BATTLE_MEETING_TYPE_URGENT;
        // For the bell, one emergency thing within reach is enough. Other request types count as
        // reporting a body, and then the avatar must be near the place where it lies.
        const bool isThere = rings ? std::ranges::any_of(match.plan.Things(),
                                                         [&](const MapPlan::Thing& thing) {
                                                             return thing.row->NpcFuncType == ResDef::EmergencyMeetingFunc && Match::IsNear(avatar, thing.at);
                                                         })
                                   : body && Match::IsNear(avatar, body->at);
        // The order decides what the player reads: a sabotage is named before used-up meetings,
        // and those before the waiting time. The last three refusals concern the bell alone, so a
        // found body can be reported in spite of them.
        if (!avatar.Lives() || !match.IsRunning() || !isThere) reply.Result.Ret = kTextNotNow;
        else if (rings && bell.IsUrgent) reply.Result.Ret = kTextNotDuringSabotage;
        else if (rings && !bell.SponsoredNum) reply.Result.Ret = kTextNoMeetingsLeft;
        else if (rings && bell.CDEndTime) Refuse(reply.Result, Refusal::NoMeetingYet, bell.CDEndTime);
        else match.meeting.Call(avatar, rings ? nullptr : body->who);
    });
});

Answer bell([](Player& player, const CSCheckUrgentMeetingReq&, CSCheckUrgentMeetingRes& reply) {
    Matches::With(player, [&](Match& match, Avatar& avatar) { reply = match.meeting.Bell(avatar); });
});

Answer vote([](Player& player, const CSBattleVoteReq& request, CSBattleVoteRes& reply) {
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        // Outside the voting, the talk of a meeting means it is too early, and other states mean
        // it is too late. After that the voter must live and not have voted yet. The suspect must
        // be in the match and alive, unless the player abstains: then BallotUin is ignored and 0
        // is passed on.
        if (!match.meeting.IsVoting()) reply.Result.Ret = match.meeting.State().MeetingStatus == NORMAL_TYPE_STATE_MEETING ? kTextNotYet : kTextVoteIsOver;
        else if (!avatar.Lives()) reply.Result.Ret = kTextGhost;
        else if (match.meeting.HasVoted(avatar)) reply.Result.Ret = kTextVoted;
        else if (const Avatar* suspect = match.Find(request.BallotUin); !request.IsAbstain && !(suspect && suspect->Lives())) reply.Result.Ret = kTextNotNow;
        else match.meeting.Vote(avatar, request.IsAbstain ? 0 : request.BallotUin);
    });
});

Answer chat([](Player& player, const CSBattleChatReq& request, CSBattleChatRes&) {
    // Chat types outside this range are dropped without a word to the player.
    if (request.ChatType < CS_BATTLE_CHAT_TYPE_MEETING || request.ChatType > CS_BATTLE_CHAT_TYPE_RESULT) return;
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        // Only a meeting's talk has a button that translates. Elsewhere ready-made phrases come in each listener's language.
        const bool isMeeting = request.ChatType == CS_BATTLE_CHAT_TYPE_MEETING;
        match.Say(avatar, isMeeting ? Said(request.Text) : Said(Words{InOtherWords(request.Text, "en")}), request.ChatType);
        // The minds get the text as it was sent, not the English wording used for ready-made
        // phrases.
        match.minds.Hear(avatar, request.Text);
    });
});

}  // namespace
}  // namespace server
