// The frame and its order; the end of the program.
#pragma once
#include <string>
#include <vector>

#include "Handler.h"
#include "Routine.h"

namespace engine {

// The order of a frame. What has a part in it adds a step to one of these phases.
enum class Phase {
    Network,   // sockets, HTTP, finished loads and downloads, messages of the phone's layer
    Input,     // touch list and keys, then pointer events to nodes
    Update,    // `Start` of components made since the last frame, then `Update` of all
    Delayed,   // delayed calls
    Routines,  // routines whose wait is over
    Tweens,
    Animators,  // with their clip events
    Particles,
    Physics,     // takes over what moved
    LateUpdate,  // sees all state that this frame's updates set
    Layout,      // layout, text and meshes of what changed
    Draw,        // cameras
    EndOfFrame,  // routines that wait for the end of the frame
    Count
};

class Loop {
public:
    static Loop& Instance();

    // Steps of one phase run in the order added; each is a border for exceptions.
    void Add(Phase phase, std::string name, Handler<> step);

    // One frame. Without a length it takes the time since the last one.
    void Frame(double length = -1);
    // Tests: frames of a 60th of a second until so much time is over.
    void StepSeconds(double seconds, double frame = 1.0 / 60);

    // The program ends after the running frame: quit callbacks, then `OnDestroy` of every component.
    void Quit() { m_quit = true; }
    bool HasQuit() const { return m_over; }
    // The program starts anew `seconds` later. Asked for repeatedly it acts once.
    void RestartAfter(double seconds);
    bool RestartWanted() const { return m_restartAt >= 0; }

    // A minimised window is paused; frames go on, for the connections must live.
    void SetPaused(bool paused);

    // The rate that the program asks for, frames a second, and the screen refreshes a frame (0: not tied to them).
    void SetFrameRate(int rate, bool useVsync);
    int TargetFrameRate() const { return m_rate; }
    int VsyncCount() const { return m_vsync; }

    Routines& Running() { return m_routines; }

private:
    Loop();
    void Finish();
    struct Step {
        std::string name;
        Handler<> run;
    };
    std::vector<Step> m_steps[static_cast<int>(Phase::Count)];
    Routines m_routines;
    double m_restartAt = -1;
    int m_rate = 30, m_vsync = 0;
    bool m_quit = false, m_over = false, m_paused = false;
};

// Runs `function`, which returns a Routine, up to its first wait. It ends with its host.
template <class F, class... A> RoutineHandle StartRoutine(Ref<Ending> host, std::string name, F function, A... args) {
    return Loop::Instance().Running().Start(std::move(host), std::move(name), std::move(function), std::move(args)...);
}

}  // namespace engine
