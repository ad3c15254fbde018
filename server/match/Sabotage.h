// What the wolves break: doors that close for a while, and urgent events that somebody must repair.
#pragma once
#include <map>

#include "engine/Life.h"
#include "engine/Math.h"
#include "resources/MapObjects.h"

namespace server {

class Match;
struct Avatar;

class Sabotage {
public:
    explicit Sabotage(Match& match) : m_match(match) {}

    bool Start(Avatar& wolf, std::int32_t eventId);  // false: not now
    void Repaired();
    void Calm();  // a meeting ends it
    // Whether a shut door stands in the way of this step.
    bool Blocks(engine::Vec2 from, engine::Vec2 to) const;
    int Started() const { return m_started; }  // urgent ones
    int Repairs() const { return m_repairs; }
    bool IsUrgent() const { return m_urgent != 0; }
    std::int32_t State(std::int32_t eventId) const;  // a net::EventState
    double Lasts() const;                            // for so many seconds already, the urgent one
    bool IsEarly() const;                            // there is time to see whether a player repairs it
    void Show(const Avatar& avatar) const;
    void Tick();

private:
    using Row = engine::Ref<const ResDef::EventConfig>;
    struct Event {
        std::int32_t state;
        double until;
    };
    void SetState(std::int32_t eventId, std::int32_t state, double seconds);
    void SetDoors(std::int32_t roomId, bool closed);
    void SetGas(bool on);  // where it comes from
    void Next(std::int32_t eventId);

    Match& m_match;
    std::map<std::int32_t, Event> m_events;  // those that are not ready
    int m_started = 0, m_repairs = 0;
    std::int32_t m_urgent = 0;  // the one that runs
    double m_urgentSince = 0;
};

}  // namespace server
