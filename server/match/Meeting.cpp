#include "server/match/Meeting.h"

#include <algorithm>
#include <cmath>

#include "protocol/Chat.h"
#include "resources/ParamConfigMgr.h"
#include "server/match/Match.h"

namespace server {

using namespace net;

namespace {

double Seconds(std::int32_t ofTheRoom, std::int32_t parameter) { return ofTheRoom ? ofTheRoom : ParamConfigMgr::Instance().GetFloatParam(parameter); }

}  // namespace

float Meeting::TalkTime() const { return static_cast<float>(Seconds(m_match.settings.MeetingTalkTime, FuncIdDef::MeetingDuration)); }

void Meeting::Go(std::int32_t status, double seconds) {
    m_state.MeetingStatus = status;
    m_state.StatusTime = World::Now();
    m_state.StatusDurTime = static_cast<std::uint32_t>(seconds);
    m_until = Match::Time() + seconds;
    m_match.Tell(m_state);
}

bool Meeting::SetTimeLeft(std::int32_t seconds) {
    if (IsOn()) Go(m_state.MeetingStatus, seconds);
    return IsOn();
}

void Meeting::Begin() { m_bellAt = Match::Time() + Seconds(0, FuncIdDef::BattleStartCannotOpenMeetingTime); }

void Meeting::Call(Avatar& sponsor, const Avatar* died) {
    if (IsOn() || !m_match.IsRunning() || m_match.IsDecided()) return;
    ++m_held;
    m_calledAt = World::Now();
    m_house = 0;
    for (const Kills::Body& body : m_match.kills.Bodies())
        if (body.who == died) m_house = m_match.plan.HouseAt(body.at);
    if (!died) ++sponsor.urgentMeetings;
    m_votes.clear();
    m_talk.clear();
    m_state = {.MeetingType = died ? CS_BATTLE_MEETING_TYPE_NORMAL : CS_BATTLE_MEETING_TYPE_URGENT,
               .SponsorsUin = sponsor.Uin(),
               .DiedUin = died ? static_cast<std::int32_t>(died->Uin()) : 0};
    m_match.kills.LeaveBurrows();
    m_match.sabotage.Calm();
    m_match.tasks.TellProgress(true);
    Go(NORMAL_TYPE_STATE_MEETING, TalkTime());
    m_match.Gather();
    m_match.kills.ClearBodies();
}

void Meeting::Vote(const Avatar& voter, std::uint32_t target) {
    if (!IsVoting() || !voter.Lives() || !m_votes.emplace(voter.Uin(), target).second) return;
    m_state.PlayerNum = 0;
    for (const auto& [uin, chosen] : m_votes) {
        const Avatar* who = m_match.Find(chosen);
        m_state.PlayerList[static_cast<std::size_t>(m_state.PlayerNum++)] = {.Uin = static_cast<std::int32_t>(uin),
                                                                             .IsAbstain = chosen == 0,
                                                                             .VoteUin = static_cast<std::int32_t>(chosen),
                                                                             .VotedSide = static_cast<std::uint8_t>(who ? who->side : 0)};
    }
    m_match.Tell(m_state);
    CheckVotes();
}

void Meeting::CheckVotes() {
    constexpr double kLastLook = 1;
    if (IsVoting() && std::ranges::all_of(m_match.avatars, [this](const auto& avatar) { return !avatar->Lives() || HasVoted(*avatar); }))
        m_until = std::min(m_until, Match::Time() + kLastLook);
}

CSCheckUrgentMeetingRes Meeting::Bell(const Avatar& avatar) const {
    const std::int32_t left = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::UrgentMeetingCountLimit) - avatar.urgentMeetings;
    const double wait =
        m_match.IsRunning() ? std::max(m_bellAt - Match::Time(), 0.0) : m_match.SecondsToBegin() + Seconds(0, FuncIdDef::BattleStartCannotOpenMeetingTime);
    return {.SponsoredNum = std::max(left, 0), .CDEndTime = static_cast<std::uint32_t>(std::ceil(wait)), .IsUrgent = m_match.sabotage.IsUrgent()};
}

// He may know a part of it, or another one that is over. So he forgets that, and it goes by again from its beginning.
void Meeting::Show(const Avatar& avatar) const {
    Match::Tell(avatar, CSNotifyBattleMeeting{});
    const bool isOver = m_state.MeetingStatus > NORMAL_TYPE_STATE_VOTE_END;  // only its result is to be seen
    for (std::int32_t status = isOver ? m_state.MeetingStatus : NORMAL_TYPE_STATE_MEETING; status <= m_state.MeetingStatus; ++status) {
        CSNotifyBattleMeeting state = m_state;
        if (status < m_state.MeetingStatus) {
            state.MeetingStatus = status;
            state.StatusTime = m_calledAt;
        }
        Match::Tell(avatar, state);
        for (const Line& line : m_talk)
            if (line.status == status && !isOver && (!line.isGhost || avatar.isDead))
                Match::SayTo(avatar, *line.speaker, line.words, CS_BATTLE_CHAT_TYPE_MEETING);
    }
}

void Meeting::Remember(const Avatar& speaker, const Said& words) {
    constexpr std::size_t kLines = 200;  // who floods it fills no memory
    if (!IsOn()) return;
    if (m_talk.size() == kLines) m_talk.erase(m_talk.begin());
    m_talk.push_back({&speaker, words, speaker.isDead, m_state.MeetingStatus});
}

void Meeting::Tick() {
    if (!IsOn() || Match::Time() < m_until) return;
    constexpr double kNobody = 3, kKick = 6;  // as long as the clients show it
    switch (m_state.MeetingStatus) {
        case NORMAL_TYPE_STATE_MEETING: return Go(NORMAL_TYPE_STATE_VOTE, Seconds(m_match.settings.MeetingVoteTime, FuncIdDef::VoteDuration));
        case NORMAL_TYPE_STATE_VOTE: return Go(NORMAL_TYPE_STATE_VOTE_END, Seconds(m_match.settings.MeetingSummaryTime, FuncIdDef::VoteEndDuration));
        case NORMAL_TYPE_STATE_VOTE_END: Count(); return Go(NORMAL_TYPE_STATE_MEETING_END, m_state.OutPlayer ? kKick : kNobody);
        default: Finish();
    }
}

void Meeting::Count() {
    constexpr std::int32_t kTie = 1, kMostSilent = 2;
    std::map<std::uint32_t, int> votes;
    int silent = m_match.Living(CS_PLAYER_SIDE_WOLF) + m_match.Living(CS_PLAYER_SIDE_CIVILIAN);
    for (const auto& [uin, chosen] : m_votes) {
        if (!chosen) continue;
        ++votes[chosen];
        --silent;
    }
    std::uint32_t out = 0;
    int most = 0;
    m_state.VoteResult = kMostSilent;
    for (const auto& [uin, number] : votes) {
        if (number < most) continue;
        out = number == most ? 0 : uin;
        most = number;
        m_state.VoteResult = out ? 0 : kTie;
    }
    if (silent >= most) {
        out = 0;
        m_state.VoteResult = silent > most ? kMostSilent : kTie;
    }
    if (Avatar* loser = m_match.Find(out)) {
        m_state.OutPlayer = out;
        loser->isDead = true;
    }
    for (const auto& [uin, chosen] : m_votes) {
        const Avatar* suspect = m_match.Find(chosen);
        Avatar* voter = m_match.Find(uin);
        if (!suspect || !voter) continue;
        ++voter->votes;
        if (suspect->IsWolf()) ++voter->votesRight;
    }
    if (m_match.settings.MapID && !m_match.settings.OutPlayerShowSide) return;  // the room keeps it secret
    if (const Avatar* loser = m_match.Find(out)) m_state.OutPlayerSide = static_cast<std::uint8_t>(loser->side);
    m_state.LeftWolfCnt = m_match.Living(CS_PLAYER_SIDE_WOLF);
}

void Meeting::Finish() {
    for (const auto& avatar : m_match.avatars) avatar->meetings += !avatar->hasLeft;
    constexpr std::uint32_t kClock = 2;
    m_state = {};
    m_match.Tell(m_state);  // else the clients keep the votes
    m_match.TellPlayers();
    m_match.kills.StartClock(kClock, m_match.kills.CoolDown());
    const bool mayFollowAtOnce = m_match.settings.MapID && !m_match.settings.UrgentMeetingCDTime;
    m_bellAt = Match::Time() + (mayFollowAtOnce ? 0 : Seconds(m_match.settings.UrgentMeetingCDTime, FuncIdDef::UrgentMeetingCoolTime));
    m_match.CheckEnd();
}

}  // namespace server
