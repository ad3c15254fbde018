/*
 * Steps coroutines from frame to frame. Routines picks the runs that are due, and
 * RoutineRun::Resume continues the innermost routine until an Until marks the run as waiting.
 * Awaiting a Routine makes it the innermost; when it ends, its promise hands control back to the
 * caller, and no innermost routine means the run is over.
 */
#include "Routine.h"

#include "Clock.h"

namespace engine {

void Until::await_suspend(Routine::Frame self) {
    RoutineRun& run = *self.promise().run;
    run.m_ready = std::move(ready);
    run.m_afterDrawing = afterDrawing;
    run.m_waiting = true;
}

Until Seconds(float seconds) {
    return Until([due = Clock::Time() + seconds] { return Clock::Time() >= due; });
}

Until Done(RoutineHandle other) {
    return Until([other = std::move(other)] { return other->Now() == RoutineRun::State::Done; });
}

void Routine::await_suspend(Frame caller) {
    m_frame.promise().run = caller.promise().run;
    m_frame.promise().caller = caller;
    caller.promise().run->m_innermost = m_frame;
}

// Rethrown inside the caller, which can catch it; what the outermost routine lets out fails the
// run and is reported.
void Routine::await_resume() const {
    if (m_frame.promise().error) std::rethrow_exception(m_frame.promise().error);
}

RoutineRun::RoutineRun(std::string name, Ref<Ending> host, Routine routine)
    : name(std::move(name)), m_host(std::move(host)), m_routine(std::move(routine)), m_innermost(m_routine.m_frame) {
    m_innermost.promise().run = this;
}

// Goes on up to the next wait. A loop, so that a thousand inner routines without a wait do not stack up.
void RoutineRun::Resume() {
    try {
        if (m_ready && !m_ready()) return;
    } catch (...) {
        m_error = std::current_exception();
        m_state = State::Failed;
        return;
    }
    m_ready = nullptr;
    // Cleared before going on, because the next Until sets them afresh.
    m_waiting = m_afterDrawing = false;
    while (!m_waiting && m_innermost && IsRunning()) m_innermost.resume();
    if (m_innermost) return;
    m_error = m_routine.m_frame.promise().error;
    m_state = m_error ? State::Failed : State::Done;
}

void Routines::Resume(RoutineRun& run) {
    run.Resume();
    if (run.m_error) m_report(run.name, std::exchange(run.m_error, nullptr));
}

void Routines::Frame() {
    ++m_frame;
    // Start has already taken a new run to its first wait, so it is skipped in the frame it began
    // in.
    for (auto& [run, startedIn] : m_runs)  // a list: routines start others
        if (run->IsRunning() && !run->m_afterDrawing && startedIn != m_frame) Resume(*run);
}

void Routines::FrameDrawn() {
    for (auto& [run, startedIn] : m_runs)
        if (run->IsRunning() && run->m_afterDrawing) Resume(*run);
}

void Routines::EndOfFrame() {
    // Ended runs leave m_runs before their frames are destroyed, since destructors of their locals
    // may start routines and so change that list.
    std::list<Entry> over;
    for (auto it = m_runs.begin(); it != m_runs.end();) {
        auto next = std::next(it);
        if (!it->run->IsRunning()) over.splice(over.end(), m_runs, it);
        it = next;
    }
    for (Entry& entry : over) entry.run->m_routine.Free();
}

}  // namespace engine
