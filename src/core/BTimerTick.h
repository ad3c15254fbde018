// A tick for owners that are stepped themselves: at most one a call, whenever more than the interval has passed.
#pragma once
#include "engine/Clock.h"
#include "engine/Handler.h"

class BTimerTick {
public:
    using OnTick = engine::Handler<>;
    BTimerTick(float interval, OnTick tickHandle) : m_handle(std::move(tickHandle)), m_interval(interval) {}

    // With `immeditate` the first tick comes at once. Without `resetInterval` a late tick keeps the rhythm.
    void Init(float interval, bool immeditate, bool resetInterval, OnTick tickHandle) {
        m_interval = interval;
        m_resetInterval = resetInterval;
        m_handle = std::move(tickHandle);
        if (!immeditate) m_lastTime = engine::Clock::Time();
    }
    void OnUpdate() {
        float now = engine::Clock::Time();
        if (now <= m_lastTime + m_interval) return;
        m_lastTime = m_resetInterval || m_lastTime == 0 ? now : m_lastTime + m_interval;
        m_handle();
    }

private:
    OnTick m_handle;
    float m_lastTime = 0, m_interval;
    bool m_resetInterval = true;
};
