#include "server/match/Minds.h"

#include <algorithm>

#include "battle/BattleConfig.h"
#include "engine/Random.h"
#include "protocol/Chat.h"
#include "resources/ParamConfigMgr.h"
#include "server/match/Match.h"

namespace server {

using engine::Vec2;

namespace {

template <class T>
const T& Any(const std::vector<T>& choice) { return choice[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(choice.size())))]; }

}  // namespace

void Minds::Tick(double seconds) {
    for (const auto& avatar : m_match.avatars) {
        if (avatar->player || avatar->hasLeft) continue;
        Mind& mind = m_minds[avatar.get()];
        if (m_match.meeting.IsOn()) Meet(*avatar, mind);
        else Live(*avatar, mind, seconds);
        if (!m_match.IsRunning()) return;
    }
}

void Minds::Live(Avatar& avatar, Mind& mind, double seconds) {
    mind.meets = mind.votes = false;
    if (avatar.Lives() && (Report(avatar) || (avatar.IsWolf() && Strike(avatar)))) return;
    if (Match::Time() < mind.busyUntil) return;
    if (!mind.way.empty()) return Walk(avatar, mind, seconds);
    if (mind.goal) {  // it has worked there
        for (const net::CSTaskEntry& task : std::vector(avatar.tasks))
            if (m_match.tasks.Do(avatar, task.TaskID, mind.goal)) break;
        mind.goal = 0;
    }
    if (m_match.IsRunning()) Choose(avatar, mind);
}

// The next task; later a stroll.
void Minds::Choose(Avatar& avatar, Mind& mind) {
    std::vector<std::int32_t> goals;
    for (const net::CSTaskEntry& task : avatar.tasks)
        goals.insert(goals.end(), task.ActiveNpcID.begin(), task.ActiveNpcID.begin() + task.ActiveNpcCount);
    if (goals.empty())
        for (const MapPlan::Thing& thing : m_match.plan.Things())
            if (thing.row->NpcFuncType == ResDef::MissionFunc) goals.push_back(thing.row->NpcId);
    mind.goal = Any(goals);
    mind.way = m_match.plan.Way(avatar.at, m_match.plan.Find(mind.goal)->at);
    std::ranges::reverse(mind.way);
}

void Minds::Walk(Avatar& avatar, Mind& mind, double seconds) {
    constexpr double kTellMove = 0.3, kShortWork = 3, kLongWork = 7;
    const float speed = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::ActorMoveSpeed);
    float left = speed * static_cast<float>(seconds);
    const Vec2 before = avatar.forward;
    while (left > 0 && !mind.way.empty()) {
        const Vec2 way = mind.way.back() - avatar.at;
        const float length = Length(way);
        if (length > 0.01f) avatar.forward = way * (1 / length);
        avatar.at = length <= left ? mind.way.back() : avatar.at + avatar.forward * left;
        if (length <= left) mind.way.pop_back();
        left -= length;
    }
    const bool starts = !avatar.isRunning;
    avatar.isRunning = !mind.way.empty();
    if (starts || !avatar.isRunning || !(before == avatar.forward) || Match::Time() >= mind.toldMoveAt) {
        mind.toldMoveAt = Match::Time() + kTellMove;
        m_match.TellMove(avatar);
    }
    if (!avatar.isRunning) mind.busyUntil = Match::Time() + engine::RandomFloat(kShortWork, kLongWork);
}

bool Minds::IsSeen(Vec2 place, const Avatar& wolf, const Avatar& victim) const {
    constexpr float kSight = 4;
    return std::ranges::any_of(m_match.avatars, [&](const auto& other) {
        return other.get() != &wolf && other.get() != &victim && other->Lives() && !other->IsWolf() && Length(other->at - place) < kSight;
    });
}

bool Minds::Strike(Avatar& wolf) {
    constexpr float kReach = 0.9f;
    for (const auto& victim : m_match.avatars) {
        if (Length(victim->at - wolf.at) > kReach || m_match.kills.Refusal(wolf, *victim) || IsSeen(wolf.at, wolf, *victim)) continue;
        m_match.kills.Kill(wolf, *victim);
        return true;
    }
    return false;
}

bool Minds::Report(Avatar& avatar) {
    constexpr float kSight = 2;
    for (const Kills::Body& body : m_match.kills.Bodies()) {
        if (avatar.IsWolf() || Length(body.at - avatar.at) > kSight) continue;
        m_match.meeting.Call(avatar, body.who);
        return true;
    }
    return false;
}

// One line a meeting, or none.
void Minds::Speak(const Avatar& avatar, Mind& mind) {
    static const std::vector<std::string> kLines{
        "Where was it?", "I was at the well", "I saw nobody", "Who was near the mill?", "I did my tasks", "Somebody ran past me",
        "Let's skip this time", "I can vouch for nobody", "It was dark, I saw a cloak", "Who is so quiet here?"};
    constexpr float kFirst = 2, kLast = 45;  // later than the talk lasts: they stay silent
    if (!std::exchange(mind.meets, true)) mind.speaksAt = Match::Time() + engine::RandomFloat(kFirst, kLast);
    if (m_match.meeting.IsVoting() || mind.speaksAt == 0 || Match::Time() < mind.speaksAt) return;
    mind.speaksAt = 0;
    m_match.Say(avatar, Words{Any(kLines)}, net::CS_BATTLE_CHAT_TYPE_MEETING);
}

void Minds::Meet(Avatar& avatar, Mind& mind) {
    constexpr float kFirstVote = 2, kLastVote = 12;
    mind.way.clear();
    mind.goal = 0;
    if (avatar.Lives()) Speak(avatar, mind);
    if (!avatar.Lives() || !m_match.meeting.IsVoting() || m_match.meeting.HasVoted(avatar)) return;
    if (!std::exchange(mind.votes, true)) mind.votesAt = Match::Time() + engine::RandomFloat(kFirstVote, kLastVote);
    if (Match::Time() < mind.votesAt) return;
    std::vector<std::uint32_t> choice{0};
    for (const auto& other : m_match.avatars)
        if (other.get() != &avatar && other->Lives() && !(avatar.IsWolf() && other->IsWolf())) choice.push_back(other->Uin());
    m_match.meeting.Vote(avatar, Any(choice));
}

}  // namespace server
