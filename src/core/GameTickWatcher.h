// A stopwatch with whole milliseconds.
#pragma once
#include "engine/Clock.h"

class GameTickWatcher {
public:
    GameTickWatcher() { Refresh(); }
    void Refresh() { m_start = engine::Clock::RealtimeSinceStartup(); }
    // Seconds since the last refresh.
    float ElapseTime() const { return static_cast<float>(static_cast<std::int64_t>((engine::Clock::RealtimeSinceStartup() - m_start) * 1000)) / 1000; }

private:
    double m_start;
};
using BTickWatcher = GameTickWatcher;
