// One timer, and the list of its kind that owns it.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Handler.h"

enum class GameTimerType { TimerTime, TimerFrameUpdate, TimerFrameLateUpdate, TimerFrameOnceUpdate, TimerUnscaledTime };

// Whoever made it holds a Ref, which is none once the timer has run for the last time or was destroyed.
class GameTimer : public engine::Ending {
public:
    static bool IsNull(const engine::Ref<GameTimer>& timer) { return !timer; }
    const GameTimer* Next() const { return m_next; }
    // When it runs next, by its clock.
    float TriggerTime() const { return m_triggerTime; }

private:
    friend class GameTimerList;
    friend class GameTimerMgr;
    std::string m_sourceName;
    engine::Handler<> m_callAction;
    GameTimerType m_type = GameTimerType::TimerTime;
    bool m_loop = false;
    bool m_inExeQueue = false;  // a running pass holds it, not its list
    float m_interval = 0, m_triggerTime = 0;
    GameTimer *m_prev = nullptr, *m_next = nullptr;
};

class GameTimerList {
public:
    GameTimer* Head() const { return m_head; }
    std::int32_t Count() const { return m_count; }

    void AddTail(GameTimer* timer) { Insert(timer, nullptr); }
    // Before those that are due at the same time.
    void AddSorted(GameTimer* timer, float triggerTime);
    void Remove(GameTimer* timer);
    // Takes out the timers due until `now` as a chain.
    GameTimer* TakeDue(float now);

private:
    void Insert(GameTimer* timer, GameTimer* next);
    GameTimer *m_head = nullptr, *m_tail = nullptr;
    std::int32_t m_count = 0;
};
