// Wolves strike, and go through the burrows.
#pragma once
#include <vector>

#include "engine/Math.h"
#include "protocol/Map.h"

namespace server {

class Match;
struct Avatar;

class Kills {
public:
    explicit Kills(Match& match) : m_match(match) {}

    // 0 when the wolf may; else the text that says why not.
    std::int32_t Refusal(const Avatar& wolf, const Avatar& victim) const;
    void Kill(Avatar& wolf, Avatar& victim);
    void Die(Avatar& avatar);                             // the room hears it
    static std::int32_t SecondsLeft(const Avatar& wolf);  // until the next strike
    void StartClock(std::uint32_t type, double seconds);
    double CoolDown() const;

    // Into the burrow, or out of it.
    void UseBurrow(Avatar& wolf, std::int32_t npcId);
    void LeaveBurrows();

    struct Body {
        std::uint32_t gid;
        const Avatar* who;
        engine::Vec2 at;
    };
    const std::vector<Body>& Bodies() const { return m_bodies; }
    const Body* FindBody(std::uint32_t gid) const;
    net::CSMapActorData ActorOf(const Body& body) const;
    void ClearBodies();
    std::vector<std::uint32_t> BodiesGone() const;  // those that no longer lie there

private:
    Match& m_match;
    std::vector<Body> m_bodies;
    std::uint32_t m_lastBody = 5000;
};

}  // namespace server
