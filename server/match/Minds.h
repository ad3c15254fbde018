// What the villagers do by themselves: walk from task to task, strike when nobody looks, report what they find, vote.
#pragma once
#include <map>
#include <vector>

#include "engine/Math.h"

namespace server {

class Match;
struct Avatar;

class Minds {
public:
    explicit Minds(Match& match) : m_match(match) {}
    void Tick(double seconds);  // since the last one

private:
    struct Mind {
        std::vector<engine::Vec2> way;  // the next corner last
        std::int32_t goal = 0;          // the NPC at its end
        double busyUntil = 0, toldMoveAt = 0;
        bool meets = false, votes = false;  // has made up its mind when to speak, and when to vote
        double speaksAt = 0, votesAt = 0;
    };
    void Live(Avatar& avatar, Mind& mind, double seconds);
    void Walk(Avatar& avatar, Mind& mind, double seconds);
    void Choose(Avatar& avatar, Mind& mind);
    bool Strike(Avatar& wolf);
    bool Report(Avatar& avatar);
    void Meet(Avatar& avatar, Mind& mind);
    void Speak(const Avatar& avatar, Mind& mind);
    bool IsSeen(engine::Vec2 place, const Avatar& wolf, const Avatar& victim) const;

    Match& m_match;
    std::map<const Avatar*, Mind> m_minds;
};

}  // namespace server
