// Work that waits across frames and ends with its host.
#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <list>

#include "Handler.h"

namespace engine {

class RoutineRun;
using RoutineHandle = std::shared_ptr<RoutineRun>;

// What a routine function returns. `co_await` it to run it as a part of the calling routine.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;
    Routine(Routine&& other) noexcept : m_frame(std::exchange(other.m_frame, nullptr)) {}
    ~Routine() { Free(); }

    bool await_ready() const { return false; }
    void await_suspend(Frame caller);
    void await_resume() const;

private:
    friend class RoutineRun;
    friend class Routines;
    explicit Routine(Frame frame) : m_frame(frame) {}
    void Free() {
        if (m_frame) std::exchange(m_frame, nullptr).destroy();
    }
    Frame m_frame;
};

// One started routine with everything it awaits.
class RoutineRun {
public:
    enum class State { Running, Done, Failed, Stopped };
    const std::string name;

    RoutineRun(std::string name, Ref<Ending> host, Routine routine);
    State Now() const { return m_state == State::Running && !m_host ? State::Stopped : m_state; }
    bool IsRunning() const { return Now() == State::Running; }
    void Stop() {
        if (m_state == State::Running) m_state = State::Stopped;
    }

private:
    friend class Routine;
    friend class Routines;
    friend struct Until;
    void Resume();
    Ref<Ending> m_host;
    Routine m_routine;
    Routine::Frame m_innermost;
    std::function<bool()> m_ready;  // none: at the next step
    bool m_waiting = false, m_afterDrawing = false;
    std::exception_ptr m_error;
    State m_state = State::Running;
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    Frame caller;
    std::exception_ptr error;
    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() { run->m_innermost = caller; }
    void unhandled_exception() {
        error = std::current_exception();
        run->m_innermost = caller;
    }
};

// co_await NextFrame();   co_await Until([=] { return request->IsDone(); });   co_await Done(other);
struct Until {
    std::function<bool()> ready;
    bool afterDrawing = false;
    explicit Until(std::function<bool()> ready, bool afterDrawing = false) : ready(std::move(ready)), afterDrawing(afterDrawing) {}
    bool await_ready() const { return false; }
    void await_suspend(Routine::Frame self);
    void await_resume() const {}
};
inline Until NextFrame() { return Until(nullptr); }
// After this frame's drawing, headless too.
inline Until EndOfFrame() { return Until(nullptr, true); }
// Scaled time.
Until Seconds(float seconds);
// A routine that failed or was stopped never lets its waiter go on.
Until Done(RoutineHandle other);

class Routines {
public:
    using Report = void (*)(std::string_view where, std::exception_ptr);
    explicit Routines(Report report) : m_report(report) {}

    // Keeps the function, with what it captured, and its arguments.
    template <class F, class... A> RoutineHandle Start(Ref<Ending> host, std::string name, F function, A... args) {
        auto run = std::make_shared<RoutineRun>(std::move(name), std::move(host), Keep(std::move(function), std::move(args)...));
        m_runs.push_back({run, m_frame});
        Resume(*run);
        return run;
    }
    void Frame();
    // Goes on with those that wait for the end of the frame.
    void FrameDrawn();
    // Before the ended things are freed: what a routine leaves behind may still touch its host.
    void EndOfFrame();

private:
    struct Entry {
        RoutineHandle run;
        unsigned startedIn;
    };
    template <class F, class... A> static Routine Keep(F function, A... args) { co_await function(args...); }
    void Resume(RoutineRun& run);
    Report m_report;
    std::list<Entry> m_runs;
    unsigned m_frame = 0;
};

// A reference parameter dangles after the first wait. Allowed are the receiver of a method, when it is a thing that
// ends or a singleton, and a lambda (still incomplete here), which Start keeps.
template <class T> constexpr bool MayBeParameter() {
    if constexpr (!std::is_reference_v<T>) return true;
    else if constexpr (requires { sizeof(std::remove_cvref_t<T>); }) return Receiver<std::remove_cvref_t<T>>;
    else return true;
}

}  // namespace engine

template <class... A> struct std::coroutine_traits<engine::Routine, A...> {
    static_assert((engine::MayBeParameter<A>() && ...), "a routine takes its parameters by value");
    using promise_type = engine::Routine::promise_type;
};
