/*
 * Acts for the avatars without a player. Tick gives them one step each: Live outside a meeting,
 * Meet inside it, both working on the avatar's own Mind. On the map Go sets a goal and a way, Walk
 * follows it, Live does the work at its end, and Look stores who was seen where. In the meeting
 * Speak turns those sightings into a claim, Suspect spreads its weight to the others, and Meet
 * votes by the sum, to which Hear adds what players said.
 */
#include "server/match/Minds.h"

#include <algorithm>

#include "battle/BattleConfig.h"
#include "battle/EventCfgMgr.h"
#include "engine/Random.h"
#include "protocol/Chat.h"
#include "resources/ParamConfigMgr.h"
#include "server/match/Match.h"
#include "server/match/Opinion.h"

namespace server {

using engine::Vec2;

namespace {

// choice must not be empty, and RandomInt has to leave out its upper bound: of 3 entries, 0, 1 or
// 2.
template <class T> const T& Any(const std::vector<T>& choice) {
    return choice[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(choice.size())))];
}

constexpr float kFirstWord = 2;         // seconds after a meeting was called
constexpr std::uint32_t kNewcomer = 3;  // a level: up to it a player is spared until the first meeting

}  // namespace

// By gid, not by address: Remember picks from the sightings by index, so with addresses the same
// random number could give another claim in the next run.
bool Minds::BySeat::operator()(const std::pair<const Avatar*, std::int32_t>& a, const std::pair<const Avatar*, std::int32_t>& b) const {
    return std::pair(a.first->gid, a.second) < std::pair(b.first->gid, b.second);
}

// They set out when the players see them again: first everybody looks at the picture with his role.
void Minds::Begin() {
    constexpr float kPicture = 6, kLater = 9;
    for (const auto& avatar : m_match.avatars) m_minds[avatar.get()].busyUntil = Match::Time() + engine::RandomFloat(kPicture, kLater);
}

void Minds::Tick(double seconds) {
    if (!m_match.meeting.IsOn()) {  // in a meeting it stays where they came from
        m_hearsay.clear();
        // Players too, and before anybody looks, since Sees compares houses. Repairs are given out
        // before the steps, so whoever is sent can set out in the same tick.
        for (const auto& avatar : m_match.avatars) avatar->house = m_match.plan.HouseAt(avatar->at);
        SendToRepair();
    }
    for (const auto& avatar : m_match.avatars) {
        if (avatar->player || avatar->hasLeft) continue;
        Mind& mind = m_minds[avatar.get()];
        if (m_match.meeting.IsOn()) Meet(*avatar, mind);
        else Live(*avatar, mind, seconds);
        // Asked after each one, as what he did may have ended the match.
        if (!m_match.IsRunning()) return;
    }
}

void Minds::Live(Avatar& avatar, Mind& mind, double seconds) {
    mind.meets = mind.votes = false;
    if (avatar.Lives()) {
        // Seeing, striking and reporting come before the busy check, so even who is at work
        // notices people and bodies around him.
        Look(avatar, mind);
        if (avatar.IsWolf()) Break(avatar, mind);
        if (avatar.IsWolf() ? Strike(avatar) : Report(avatar, mind)) return;
    }
    if (Match::Time() < mind.busyUntil) return;
    if (!mind.way.empty()) return Walk(avatar, mind, seconds);
    if (mind.goal) {  // it has worked there
        if (avatar.Lives() && !avatar.IsWolf()) {
            constexpr float kBeside = 2.5f;
            const auto places = m_match.tasks.RepairPlaces();
            const bool repairsAlone = places.size() == 1 && places[0] == mind.goal;
            // The goal stays, so this is asked again next tick: he waits while a player within 2.5
            // may do the only repair, and does it himself when that no longer holds.
            if (repairsAlone && IsLeftToPlayers(m_match.plan.Find(mind.goal)->at, kBeside)) return;
            if (m_match.tasks.Repair(avatar, mind.goal)) return;  // holds a plate until the other one is held
        }
        // A copy, so the loop holds even if Do changes the tasks. The first one that Do accepts
        // here ends it.
        for (const net::CSTaskEntry& task : std::vector(avatar.tasks))
            if (m_match.tasks.Do(avatar, task.TaskID, mind.goal)) break;
        mind.goal = 0;
    }
    if (m_match.IsRunning()) Choose(avatar, mind);
}

// ---- on the way

void Minds::Go(const Avatar& avatar, Mind& mind, std::int32_t goal) {
    // The goal must be an NPC of the plan with a place to stand, else places.at(0) throws.
    // Clearing busyUntil lets SendToRepair call somebody away from his work.
    mind.goal = goal;
    mind.busyUntil = 0;
    const std::vector<Vec2> places = m_match.plan.PlacesAt(*m_match.plan.Find(goal));
    constexpr float kApart = 0.9f;  // room for a name
    // Who is still walking takes up the end of his way, not the spot where he is now; kept ways
    // run backwards, so that end is front().
    const auto isFree = [&](Vec2 place) {
        return std::ranges::none_of(m_match.avatars, [&](const auto& other) {
            const std::vector<Vec2>& way = m_minds[other.get()].way;
            return other.get() != &avatar && !other->hasLeft && Length((way.empty() ? other->at : way.front()) - place) < kApart;
        });
    };
    const auto place = std::ranges::find_if(places, isFree);
    std::vector<Vec2> way = m_match.plan.Way(avatar.at, place == places.end() ? places.at(0) : *place);
    // Here the end is still at the back. If the last leg is 2 long and its end taken, the end
    // moves back by 0.9 to leave 1.1, then 0.2; that is shorter than kApart, so the corner is
    // dropped. The last corner left stays, free or not.
    while (way.size() > 1 && !isFree(way.back())) {  // in a line before it
        const Vec2 back = way[way.size() - 2] - way.back();
        if (Length(back) > kApart) way.back() = way.back() + back * (kApart / Length(back));
        else way.pop_back();
    }
    mind.way.assign(way.rbegin(), way.rend());
}

// The next task; later a stroll.
void Minds::Choose(const Avatar& avatar, Mind& mind) {
    // A place is listed once for each task, or for a wolf once for each villager heading there, so
    // one that two share is twice as likely.
    std::vector<std::int32_t> goals;
    for (const net::CSTaskEntry& task : avatar.tasks) goals.insert(goals.end(), task.ActiveNpcID.begin(), task.ActiveNpcID.begin() + task.ActiveNpcCount);
    if (goals.empty() && avatar.IsWolf())  // after somebody: else the last ones may never meet
        for (const auto& other : m_match.avatars)
            if (other->Lives() && !other->IsWolf() && m_minds[other.get()].goal) goals.push_back(m_minds[other.get()].goal);
    if (goals.empty())
        for (const MapPlan::Thing& thing : m_match.plan.Things())
            if (thing.row->NpcFuncType == ResDef::MissionFunc) goals.push_back(thing.row->NpcId);
    Go(avatar, mind, Any(goals));
}

bool Minds::IsLeftToPlayers(Vec2 place, float distance) const {
    return m_match.sabotage.IsEarly() && std::ranges::any_of(m_match.avatars, [&](const auto& avatar) {
               return avatar->player && avatar->isOnMap && avatar->Lives() && !avatar->IsWolf() && !m_match.tasks.Holds(*avatar) &&
                      Length(avatar->at - place) <= distance;
           });
}

// To each place of a repair runs who is nearest, once he has noticed what happened.
void Minds::SendToRepair() {
    constexpr double kNotices = 7;
    if (m_match.sabotage.Lasts() < kNotices) return;
    const auto places = m_match.tasks.RepairPlaces();
    // Go sets the goal inside the loop below, so with two places the same villager is not picked
    // for both.
    const auto isAtWork = [&](const Avatar& avatar) { return std::ranges::find(places, m_minds[&avatar].goal) != places.end(); };
    for (const std::int32_t place : places) {
        const Vec2 at = m_match.plan.Find(place)->at;
        const bool isHeld = std::ranges::any_of(m_match.avatars, [&](const auto& avatar) { return avatar->player && m_match.tasks.Holds(*avatar, place); });
        Avatar* nearest = nullptr;
        bool isTaken = isHeld;
        for (const auto& avatar : m_match.avatars) {
            if (avatar->player || !avatar->Lives() || avatar->IsWolf()) continue;
            std::int32_t& goal = m_minds[avatar.get()].goal;
            // A player has taken over. Without the goal he no longer counts as at work, so a place
            // later in the list can have him in this same pass.
            if (isHeld && goal == place) {  // he is needed elsewhere
                m_match.tasks.LetGo(*avatar);
                goal = 0;
            }
            isTaken = isTaken || goal == place;
            if (!isAtWork(*avatar) && (!nearest || Length(avatar->at - at) < Length(nearest->at - at))) nearest = avatar.get();
        }
        if (nearest && !isTaken && !IsLeftToPlayers(at, Length(nearest->at - at))) Go(*nearest, m_minds[nearest], place);
    }
}

void Minds::Walk(Avatar& avatar, Mind& mind, double seconds) {
    constexpr double kTellMove = 0.3, kRepair = 6, kShortWork = 14, kLongWork = 34;
    const float speed = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::ActorMoveSpeed);
    // This may reach past a corner: with 0.5 to go and the corner 0.2 away, he gets there and
    // spends the other 0.3 on the next leg.
    float left = speed * static_cast<float>(seconds);
    const Vec2 before = avatar.forward;
    while (left > 0 && !mind.way.empty()) {
        const Vec2 way = mind.way.back() - avatar.at;
        const float length = Length(way);
        // Tested before he moves. The way is kept and tried again next tick, and exchange sees to
        // it that the stop is told once.
        if (m_match.sabotage.Blocks(avatar.at, length <= left ? mind.way.back() : avatar.at + way * (left / length))) {
            if (std::exchange(avatar.isRunning, false)) m_match.TellMove(avatar);
            return;  // until the door opens
        }
        if (length > 0.01f) avatar.forward = way * (1 / length);
        avatar.at = length <= left ? mind.way.back() : avatar.at + avatar.forward * left;
        if (length <= left) mind.way.pop_back();
        left -= length;
    }
    const bool starts = !avatar.isRunning;
    avatar.isRunning = !mind.way.empty();
    avatar.isAtWork = !avatar.isRunning;
    if (starts || !avatar.isRunning || !(before == avatar.forward) || Match::Time() >= mind.toldMoveAt) {
        mind.toldMoveAt = Match::Time() + kTellMove;
        m_match.TellMove(avatar);
    }
    if (avatar.isRunning) return;
    const bool repairs = std::ranges::find(m_match.tasks.RepairPlaces(), mind.goal) != m_match.tasks.RepairPlaces().end();
    // Arrived. Live does the work itself once this time is over, so leaving earlier means that
    // nothing was done.
    mind.busyUntil = Match::Time() + (repairs ? kRepair : engine::RandomFloat(kShortWork, kLongWork));
}

// ---- what they see

bool Minds::Sees(const Avatar& avatar, const Avatar& other) const {
    constexpr float kSight = 5;
    return &avatar != &other && other.Lives() && !other.burrow && avatar.house == other.house && Length(avatar.at - other.at) < kSight;
}

void Minds::Look(const Avatar& avatar, Mind& mind) {
    for (const auto& other : m_match.avatars) {
        if (!Sees(avatar, *other)) continue;
        // One entry for each person and house, so a sighting elsewhere doesn't wipe out this one.
        // workedAt keeps its old time when he is seen idle, so Remember must check its age
        // separately.
        Mind::Sight& sight = mind.seen[{other.get(), other->house}];
        sight.at = Match::Time();
        if (other->isAtWork) sight.workedAt = sight.at;
    }
}

// striker stays set until another wolf is seen striking, which is why Remember asks whether he
// still lives.
void Minds::Witness(const Avatar& wolf, const Avatar& victim) {
    for (const auto& avatar : m_match.avatars)
        if (avatar.get() != &victim && !avatar->IsWolf() && avatar->Lives() && Sees(*avatar, wolf)) m_minds[avatar.get()].striker = &wolf;
}

// Frightened at first, then it calls the others.
bool Minds::Report(Avatar& avatar, Mind& mind) {
    constexpr float kSight = 4.5f, kWitness = 7, kShortFright = 2, kLongFright = 3.5f;
    for (const Kills::Body& body : m_match.kills.Bodies()) {
        if (Length(body.at - avatar.at) > (mind.striker ? kWitness : kSight) || m_match.plan.HouseAt(body.at) != avatar.house) continue;
        // 0 means not frightened yet. If he notices the body at 100 and draws 2.8, he stands
        // still, as true ends Live's step, and calls at 102.8.
        if (!mind.reportsAt) {
            mind.reportsAt = Match::Time() + engine::RandomFloat(kShortFright, kLongFright);
            if (std::exchange(avatar.isRunning, false)) m_match.TellMove(avatar);
        }
        if (Match::Time() >= mind.reportsAt) {
            mind.found = body.who;
            m_match.meeting.Call(avatar, body.who);
        }
        return true;
    }
    mind.reportsAt = 0;
    return false;
}

// ---- wolves

bool Minds::Strike(Avatar& wolf) {
    constexpr float kReach = 1.3f, kCareful = 3.5f;  // who stands further off may see it
    constexpr int kPatience = 25;                    // steps, on average
    if (engine::RandomInt(0, kPatience)) return false;
    for (const auto& victim : m_match.avatars) {
        if (Length(victim->at - wolf.at) > kReach || m_match.kills.Refusal(wolf, *victim)) continue;
        const bool isSpared = victim->player && victim->card.Level <= kNewcomer && !m_match.meeting.Held();
        // Less than the 5 of Sees: a villager 4 away doesn't hold the wolf back, yet counts for
        // Witness.
        const bool isSeen = std::ranges::any_of(m_match.avatars, [&](const auto& other) {
            return other != victim && !other->IsWolf() && other->Lives() && Sees(*other, wolf) && Length(other->at - wolf.at) < kCareful;
        });
        if (isSpared || isSeen) continue;
        m_match.kills.Kill(wolf, *victim);
        m_minds[&wolf].way.clear();  // away from here
        m_minds[&wolf].goal = 0;
        m_minds[&wolf].busyUntil = 0;
        return true;
    }
    return false;
}

// Now and then: a door, or something that must be repaired.
void Minds::Break(Avatar& wolf, Mind& mind) {
    constexpr float kSoon = 40, kLate = 110;
    // The first step only draws a time. When it is due, the next one is drawn before anything
    // starts, so a try that comes to nothing also costs a full wait.
    const bool isDue = mind.breaksAt && Match::Time() >= mind.breaksAt;
    if (!mind.breaksAt || isDue) mind.breaksAt = Match::Time() + engine::RandomFloat(kSoon, kLate);
    if (!isDue) return;
    auto events = EventCfgMgr::Instance().GetMapAllEventCfgs(m_match.plan.mapId);
    const bool urgent = engine::RandomInt(0, 2);
    std::erase_if(events, [=](const auto& event) { return (event->EventType == ResDef::EVENT_TYPE_URGENT) != urgent; });
    if (!events.empty()) m_match.sabotage.Start(wolf, Any(events)->EventID);
}

// ---- the meeting

bool Minds::IsFresh(const Mind& mind, const Mind::Sight& sight) {
    // Counted back from the start of the meeting, so nothing grows stale during the talk: called
    // at 200, a sighting at 160 counts, one at 159 doesn't.
    constexpr double kFresh = 40;
    return mind.calledAt - sight.at <= kFresh;
}

// The weightiest thing that it knows of the time before the meeting; if it was asked about somebody, of him.
Minds::Claim Minds::Remember(const Avatar& avatar, const Mind& mind) const {
    // In this order: the strike, even if it was asked about another; who was last at the house of
    // the body; the only one beside it at the end; any other sighting, by chance. With two or more
    // beside it, that step is passed over.
    constexpr double kJustNow = 1;
    if (mind.striker && mind.striker->Lives()) return {Claim::Struck, &avatar, mind.striker, 0, mind.calledAt};
    Claim there;
    std::vector<Claim> company, others;
    bool wasAlone = true;
    for (const auto& [place, sight] : mind.seen) {
        const auto& [who, house] = place;
        if (!IsFresh(mind, sight) || (mind.asked && who != mind.asked)) continue;
        wasAlone = false;
        if (!who->Lives()) continue;
        if (house == m_match.meeting.House() && sight.at > there.at) there = {Claim::WasThere, &avatar, who, house, sight.at};
        if (mind.calledAt - sight.at < kJustNow) company.push_back({Claim::WasWithMe, &avatar, who, house, sight.at});
        // Called at 200, seen at 190, but at work only at 150: the work is too old, so the claim
        // is Seen.
        const bool worked = sight.workedAt > 0 && IsFresh(mind, {.at = sight.workedAt});
        others.push_back({worked ? Claim::Worked : Claim::Seen, &avatar, who, house, worked ? sight.workedAt : sight.at});
    }
    if (there.kind) return there;
    if (company.size() == 1) return company.front();
    if (!others.empty()) return Any(others);
    return wasAlone ? Claim{Claim::Alone, &avatar, nullptr, avatar.house, mind.calledAt} : Claim{};
}

// Some accuse; the others were far away, or know nothing.
Minds::Claim Minds::Lie(const Avatar& wolf) const {
    // With a house to name, it accuses half the time, and says it was alone or knows nothing a
    // quarter each. After the bell House() is 0 and only those two are left, half and half.
    std::vector<const Avatar*> others;
    for (const auto& other : m_match.avatars)
        if (other->Lives() && !other->IsWolf()) others.push_back(other.get());
    if (!others.empty() && m_match.meeting.House() && engine::RandomInt(0, 2))
        return {Claim::WasThere, &wolf, Any(others), m_match.meeting.House(), Match::Time()};
    return engine::RandomInt(0, 2) ? Claim{Claim::Alone, &wolf, nullptr, wolf.house, Match::Time()} : Claim{};
}

// Goes into every mind but those of the speaker and of the one spoken about. A negative weight
// clears him a little.
void Minds::Suspect(const Avatar& speaker, const Avatar& about, float weight) {
    for (const auto& listener : m_match.avatars)
        if (listener.get() != &speaker && listener.get() != &about) m_minds[listener.get()].suspicion[&about] += weight;
}

void Minds::Hear(const Avatar& speaker, const std::string& text) {
    constexpr float kWeight = 0.5f;  // alone not enough for a vote
    if (!m_match.meeting.IsOn() || !speaker.Lives()) return;
    std::vector<const Avatar*> others;
    std::vector<Named> names;
    for (const auto& other : m_match.avatars) {
        if (other.get() == &speaker || !other->Lives()) continue;
        others.push_back(other.get());
        names.push_back({other->card.RoleName, other->color});
    }
    const std::vector<int> opinions = Opinions(text, names);
    for (std::size_t i = 0; i < others.size(); ++i) {
        if (opinions[i] == 0) continue;
        // Must come before the line below adds the entry, else nobody would be asked. Further
        // opinions of him in this meeting don't ask again.
        if (!m_hearsay.contains(others[i])) Ask(*others[i]);
        float& hearsay = m_hearsay[others[i]];
        // Stays below the 0.55 that Meet wants: three accusations give 0.5, not 1.5, and one
        // defence after them brings it back to 0.
        hearsay = std::clamp(hearsay + kWeight * static_cast<float>(opinions[i]), -kWeight, kWeight);
    }
}

// Who has seen him answers.
void Minds::Ask(const Avatar& about) {
    // The first two in the order of the avatars answer. Setting speaksAt again gives a line even
    // to one who has already spoken.
    constexpr float kSoon = 1.5f, kLate = 5;
    constexpr int kAnswers = 2;
    int answers = 0;
    for (const auto& avatar : m_match.avatars) {
        Mind& mind = m_minds[avatar.get()];
        if (avatar->player || avatar->IsWolf() || !avatar->Lives() || avatar.get() == &about || answers == kAnswers) continue;
        if (std::ranges::none_of(mind.seen, [&](const auto& seen) { return seen.first.first == &about && IsFresh(mind, seen.second); })) continue;
        mind.asked = &about;
        mind.speaksAt = Match::Time() + engine::RandomFloat(kSoon, kLate);
        ++answers;
    }
}

// One line a meeting, or none. Who called it for somebody tells that first.
void Minds::Speak(const Avatar& avatar, Mind& mind) {
    // The number is what the line adds to suspicion. Struck is enough for a vote by itself;
    // WasThere takes two, 0.5 + 0.5 = 1, still 0.7 after one WasWithMe.
    static const std::map<Claim::Kind, std::pair<std::string, float>> kLines{{Claim::Struck, {"I saw it: {0} is a wolf!", 2.f}},
                                                                             {Claim::WasThere, {"{0} was at the {1} shortly before", 0.5f}},
                                                                             {Claim::WasWithMe, {"{0} was with me at the {1}", -0.3f}},
                                                                             {Claim::Worked, {"{0} was working at the {1}", -0.2f}},
                                                                             {Claim::Seen, {"I saw {0} at the {1}", 0.f}},
                                                                             {Claim::Alone, {"I was alone at the {1}", 0.f}}};
    // Stands before the test for voting, so it can still be told then; exchange makes it once.
    if (mind.found && Match::Time() >= mind.calledAt + kFirstWord)
        m_match.Say(avatar,
                    Words{"I found {0} at the {1}", {std::exchange(mind.found, nullptr)->card.RoleName, m_match.plan.HouseName(m_match.meeting.House())}},
                    net::CS_BATTLE_CHAT_TYPE_MEETING);
    if (m_match.meeting.IsVoting() || mind.speaksAt == 0 || Match::Time() < mind.speaksAt) return;
    mind.speaksAt = 0;
    const Claim claim = avatar.IsWolf() ? Lie(avatar) : Remember(avatar, mind);
    mind.asked = nullptr;
    static constexpr const char* kNothing[] = {"I know nothing.", "I saw nothing unusual.", "No idea who it is."};
    if (!claim.kind) return m_match.Say(avatar, Words{kNothing[avatar.color % 3]}, net::CS_BATTLE_CHAT_TYPE_MEETING);
    const auto& [line, weight] = kLines.at(claim.kind);
    m_said.push_back(claim);
    if (claim.about) {
        Suspect(avatar, *claim.about, weight);
        // Suspect leaves out the speaker, so his share is added here. A wolf, too, votes by its
        // own lie.
        mind.suspicion[claim.about] += weight;
    }
    m_match.Say(avatar, Words{line, {claim.about ? claim.about->card.RoleName : "", m_match.plan.HouseName(claim.house)}}, net::CS_BATTLE_CHAT_TYPE_MEETING);
}

void Minds::Meet(Avatar& avatar, Mind& mind) {
    constexpr float kFirstVote = 2, kLastVote = 12, kSure = 0.55f, kForgets = 0.5f;
    mind.way.clear();
    mind.goal = 0;
    mind.busyUntil = mind.reportsAt = 0;
    if (!avatar.Lives()) return;
    if (!std::exchange(mind.meets, true)) {
        // A Struck of 2 counts 1 in the next meeting and 0.5 in the one after, too little by
        // itself.
        for (auto& [who, weight] : mind.suspicion) weight *= kForgets;
        mind.calledAt = Match::Time();
        // 30 seconds of talk give a time from 2 to 27; with 4, max keeps the upper end at 2
        // instead of 1, below the lower end.
        mind.speaksAt = Match::Time() + engine::RandomFloat(kFirstWord, std::max(kFirstWord, m_match.meeting.TalkTime() - 3));
    }
    Speak(avatar, mind);
    if (!m_match.meeting.IsVoting() || m_match.meeting.HasVoted(avatar)) return;
    if (!std::exchange(mind.votes, true)) mind.votesAt = Match::Time() + engine::RandomFloat(kFirstVote, kLastVote);
    if (Match::Time() < mind.votesAt) return;
    const Avatar* suspect = nullptr;
    // Only a weight above 0.55 makes a suspect, and of equal ones the first stays. Wolves pass
    // over each other.
    float most = kSure;
    for (const auto& other : m_match.avatars) {
        const float weight = Suspicion(avatar, *other);
        if (other.get() == &avatar || !other->Lives() || weight <= most || (avatar.IsWolf() && other->IsWolf())) continue;
        suspect = other.get();
        most = weight;
    }
    m_match.meeting.Vote(avatar, suspect ? suspect->Uin() : 0);
}

}  // namespace server
