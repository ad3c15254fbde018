// What the villagers do by themselves: walk from task to task, repair, report, talk and vote. They remember whom they
// saw where, say it in the meeting and vote by it. Villagers tell the truth; wolves strike, break things and lie.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/Math.h"

namespace server {

class Match;
struct Avatar;

class Minds {
public:
    explicit Minds(Match& match) : m_match(match) {}
    void Begin();               // with the match
    void Tick(double seconds);  // since the last one
    void Witness(const Avatar& wolf, const Avatar& victim);
    // What a player says in a meeting. It makes them look twice, but what decides is what they have seen themselves.
    void Hear(const Avatar& speaker, const std::string& text);

    // "`by` saw `about` in that house", said in a meeting.
    struct Claim {
        enum Kind { Nothing, Struck, WasThere, WasWithMe, Worked, Seen, Alone } kind = Nothing;
        const Avatar* by = nullptr;
        const Avatar* about = nullptr;
        std::int32_t house = 0;
        double at = 0;
    };
    const std::vector<Claim>& Said() const { return m_said; }
    float Suspicion(const Avatar& avatar, const Avatar& about) { return m_minds[&avatar].suspicion[&about] + m_hearsay[&about]; }

private:
    struct BySeat {  // the same in every run
        bool operator()(const std::pair<const Avatar*, std::int32_t>& a, const std::pair<const Avatar*, std::int32_t>& b) const;
    };
    struct Mind {
        std::vector<engine::Vec2> way;  // the next corner last
        std::int32_t goal = 0;          // the NPC at its end
        double busyUntil = 0, toldMoveAt = 0, reportsAt = 0, breaksAt = 0;
        struct Sight {
            double at = 0, workedAt = 0;
        };
        std::map<std::pair<const Avatar*, std::int32_t>, Sight, BySeat> seen;  // who was in which house
        std::map<const Avatar*, float> suspicion;
        const Avatar* striker = nullptr;    // seen in the act
        const Avatar* found = nullptr;      // knocked out, and not told yet
        const Avatar* asked = nullptr;      // a player spoke of him
        bool meets = false, votes = false;  // has made up its mind when to speak, and when to vote
        double calledAt = 0, speaksAt = 0, votesAt = 0;
    };
    void Live(Avatar& avatar, Mind& mind, double seconds);
    void Look(const Avatar& avatar, Mind& mind);
    void Walk(Avatar& avatar, Mind& mind, double seconds);
    void Go(const Avatar& avatar, Mind& mind, std::int32_t goal);
    void Choose(const Avatar& avatar, Mind& mind);
    void SendToRepair();
    // A player may repair it: who is so near, or nearer, and not busy with another place.
    bool IsLeftToPlayers(engine::Vec2 place, float distance) const;
    bool Strike(Avatar& wolf);
    void Break(Avatar& wolf, Mind& mind);
    bool Report(Avatar& avatar, Mind& mind);
    void Meet(Avatar& avatar, Mind& mind);
    void Speak(const Avatar& avatar, Mind& mind);
    static bool IsFresh(const Mind& mind, const Mind::Sight& sight);
    void Ask(const Avatar& about);
    Claim Remember(const Avatar& avatar, const Mind& mind) const;
    Claim Lie(const Avatar& wolf) const;
    void Suspect(const Avatar& speaker, const Avatar& about, float weight);
    bool Sees(const Avatar& avatar, const Avatar& other) const;

    Match& m_match;
    std::map<const Avatar*, Mind> m_minds;
    std::map<const Avatar*, float> m_hearsay;  // what players said of him in this meeting
    std::vector<Claim> m_said;
};

}  // namespace server
