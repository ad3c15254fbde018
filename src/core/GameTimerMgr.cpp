/*
 * Creates timers, keeps each in the list of its type and runs them from Update and LateUpdate.
 * Lists of timed timers are sorted by trigger time on their own clock; frame lists keep the order
 * of creation. While a pass holds a timer, m_inExeQueue is set: DestroyTimer then only marks it as
 * ended, and the pass itself drops it. That is what lets a callback destroy its own timer or
 * others.
 */
#include "GameTimerMgr.h"

#include <algorithm>

#include "DLogger.h"
#include "GameTime.h"
#include "VyxPlatform.h"
#include "engine/Log.h"
#include "engine/StackTrace.h"
#include "platform/DCrashReport.h"

using enum GameTimerType;

void GameTimerMgr::Awake() { CreateLoopTimer(m_watch, "TimerDebug", 10, {this, &GameTimerMgr::WatchNumber}); }

GameTimer* GameTimerMgr::Create(GameTimerType type, std::string source, Action action) {
    auto* timer = new GameTimer;
    timer->m_type = type;
    timer->m_sourceName = std::move(source);
    timer->m_callAction = std::move(action);
    return timer;
}

float GameTimerMgr::Now(GameTimerType type) { return type == TimerUnscaledTime ? GameTime::unscaledTime : GameTime::time; }

GameTimerMgr::Timer GameTimerMgr::CreateTimed(GameTimerType type, std::string source, bool loop, float seconds, Action action) {
    GameTimer* timer = Create(type, std::move(source), std::move(action));
    timer->m_loop = loop;
    timer->m_interval = seconds;
    // The trigger time must come from the clock that RunDue reads for this type, or the comparison
    // with now means nothing.
    ListOf(type).AddSorted(timer, Now(type) + seconds);
    return timer;
}

// Loop intervals of zero or less are raised to this. One-shot timers are not: with an elapse of 0
// they are due at the next pass over their list.
constexpr float kShortestInterval = 0.001f;

bool GameTimerMgr::CreateLoopTimer(Timer& result, std::string source, float interval, Action timerAction) {
    if (result) return false;
    result = CreateTimed(TimerTime, std::move(source), true, std::max(interval, kShortestInterval), std::move(timerAction));
    return true;
}
GameTimerMgr::Timer GameTimerMgr::CreateOnceTimer(std::string source, float elapse, Action timerAction) {
    return CreateTimed(TimerTime, std::move(source), false, elapse, std::move(timerAction));
}
GameTimerMgr::Timer GameTimerMgr::CreateUnscaleLoopTimer(std::string source, float interval, Action timerAction) {
    return CreateTimed(TimerUnscaledTime, std::move(source), true, std::max(interval, kShortestInterval), std::move(timerAction));
}
GameTimerMgr::Timer GameTimerMgr::CreateUnscaleOnceTimer(std::string source, float elapse, Action timerAction) {
    return CreateTimed(TimerUnscaledTime, std::move(source), false, elapse, std::move(timerAction));
}

bool GameTimerMgr::CreateLoopFrameTimer(Timer& result, std::string source, Action timerAction) {
    if (result) return false;
    GameTimer* timer = Create(TimerFrameUpdate, std::move(source), std::move(timerAction));
    ListOf(TimerFrameUpdate).AddTail(timer);
    result = timer;
    return true;
}
bool GameTimerMgr::CreateLoopFrameLateTimer(Timer& result, std::string source, Action timerAction) {
    if (result) return false;
    GameTimer* timer = Create(TimerFrameLateUpdate, std::move(source), std::move(timerAction));
    ListOf(TimerFrameLateUpdate).AddTail(timer);
    result = timer;
    return true;
}
GameTimerMgr::Timer GameTimerMgr::CreateOnceFrameTimer(std::string source, Action timerAction) {
    GameTimer* timer = Create(TimerFrameOnceUpdate, std::move(source), std::move(timerAction));
    ListOf(TimerFrameOnceUpdate).AddTail(timer);
    return timer;
}

void GameTimerMgr::DestroyTimer(Timer& timer) {
    // The caller's handle is emptied first, so a second call with it does nothing.
    GameTimer* ending = std::exchange(timer, nullptr).Get();
    if (!ending) return;
    ending->End();
    if (ending->m_inExeQueue) return;  // the running pass drops it
    ListOf(ending->m_type).Remove(ending);
    engine::Retire{}(ending);
}

// The order matters to callbacks: a one-shot frame timer created by a timed or frame timer here
// still runs in this Update, while one created by another one-shot frame timer waits for the next.
void GameTimerMgr::Update() {
    RunDue(TimerTime);
    RunDue(TimerUnscaledTime);
    RunFrame(TimerFrameUpdate);
    RunDue(TimerFrameOnceUpdate);  // due at once, all of them
}
void GameTimerMgr::LateUpdate() { RunFrame(TimerFrameLateUpdate); }

void GameTimerMgr::Run(const GameTimer& timer) { engine::Guard(timer.m_sourceName, timer.m_callAction); }

// Works on a chain already cut from the list, so timers that callbacks add to the same list wait
// for the next pass, even with no delay.
void GameTimerMgr::RunDue(GameTimerType type) {
    float now = Now(type);
    GameTimer* due = ListOf(type).TakeDue(now);
    while (due) {
        GameTimer* timer = due;
        // The next one is read before the links are cleared; AddSorted below needs them null.
        due = timer->m_next;
        timer->m_prev = timer->m_next = nullptr;
        // An earlier callback of this pass may have ended the timer while it waited in the chain.
        if (!timer->HasEnded()) Run(*timer);
        if (timer->m_loop && !timer->HasEnded()) {
            timer->m_inExeQueue = false;
            // Counts from now, not from the missed trigger time: a 10 second loop due at 20 but
            // run at 20.3 comes next at 30.3, with no catching up.
            ListOf(type).AddSorted(timer, now + timer->m_interval);
        } else {
            engine::Retire{}(timer);
        }
    }
}

// Unlike RunDue, this leaves the timers linked while they run, and flags only the current one. A
// callback that destroys another timer of this list unlinks it at once, which is why the next one
// may be read only after the call.
void GameTimerMgr::RunFrame(GameTimerType type) {
    for (GameTimer* timer = ListOf(type).Head(); timer;) {
        timer->m_inExeQueue = true;
        Run(*timer);
        timer->m_inExeQueue = false;
        GameTimer* next = timer->m_next;  // after the call: those it added run too
        if (timer->HasEnded()) {
            ListOf(type).Remove(timer);
            engine::Retire{}(timer);
        }
        timer = next;
    }
}

void GameTimerMgr::WatchNumber() {
    if (ShowNumbers) {
        // Timers held by the running pass are out of their lists, so neither this timer nor others
        // still waiting in its chain are counted.
        int loops = ListOf(TimerFrameUpdate).Count() + ListOf(TimerFrameLateUpdate).Count(), onces = 0;
        for (GameTimerType type : {TimerTime, TimerUnscaledTime})
            for (const GameTimer* timer = ListOf(type).Head(); timer; timer = timer->m_next) ++(timer->m_loop ? loops : onces);
        ShowNumbers(engine::Format("T:{0}/{1}", loops, onces));
    }
    int total = 0;
    for (const GameTimerList& list : m_lists) total += list.Count();
    // Exactly 1000, or 2000 on other platforms, still passes.
    if (total <= (VyxPlatform::IsPcOrEditorPlatform() ? 1000 : 2000)) return;
    PrintDebug();
    DCrashReport::ReportException("Timer is too manay", "GameTimer is overflower", engine::StackTrace());
    // Stays last, because in editor mode it throws when fatal logs are on, and the report has to
    // be out by then.
    DLogger::EditorFatal("Timer is overflow: {0}", total);
}

void GameTimerMgr::PrintDebug() {
    for (GameTimerType type : {TimerFrameUpdate, TimerFrameLateUpdate, TimerTime, TimerUnscaledTime}) {
        // The names are views into the timers' own strings, valid only while those timers live.
        std::vector<std::pair<std::string_view, int>> counts;  // in the order in which the names appear
        for (const GameTimer* timer = ListOf(type).Head(); timer; timer = timer->m_next) {
            auto known = std::find_if(counts.begin(), counts.end(), [&](auto& count) { return count.first == timer->m_sourceName; });
            if (known == counts.end()) counts.emplace_back(timer->m_sourceName, 1);
            else ++known->second;
        }
        for (const auto& [name, count] : counts) DLogger::Warning("{0}:{1}", name, count);
    }
}
