/*
 * Runs a frame: the clock first, then the phases in the order of the enum, each with its built-in
 * work before the steps added to it. Quit and restart only set state that takes effect after the
 * last phase, and the clean-up follows even in the frame that ends the program.
 */
#include "Loop.h"

#include "Clock.h"
#include "Graphic.h"
#include "Layout.h"
#include "Log.h"
#include "World.h"

namespace engine {

Loop& Loop::Instance() {
    static auto* loop = new Loop;
    return *loop;
}

Loop::Loop() : m_routines(&Report) {}

void Loop::Add(Phase phase, std::string name, Handler<> step) { m_steps[static_cast<int>(phase)].push_back({std::move(name), std::move(step)}); }

void Loop::Frame(double length) {
    if (m_over) return;
    Clock::BeginFrame(length);
    World& world = World::Instance();
    for (int phase = 0; phase < static_cast<int>(Phase::Count); ++phase) {
        switch (static_cast<Phase>(phase)) {
            case Phase::Update: world.Update(); break;
            case Phase::Delayed: world.RunDelayed(); break;
            case Phase::Routines: m_routines.Frame(); break;
            case Phase::LateUpdate: world.LateUpdate(); break;
            case Phase::Layout:
                Layout::Settle();
                Graphic::BuildDirty();
                break;
            case Phase::EndOfFrame: m_routines.FrameDrawn(); break;
            default: break;
        }
        for (std::size_t i = 0; i < m_steps[phase].size(); ++i) {
            // Adding may move the vector's storage while this step runs, hence the copy. A step
            // added to this phase still runs in this frame.
            Step step = m_steps[phase][i];  // a step may add others
            Guard(step.name, step.run);
        }
    }
    if (m_restartAt >= 0 && Clock::RealtimeSinceStartup() >= m_restartAt) m_quit = true;
    if (m_quit) Finish();
    m_routines.EndOfFrame();
    world.EndOfFrame();
    Layout::EndOfFrame();
    Retire::EndOfFrame();
}

void Loop::StepSeconds(double seconds, double frame) {
    // The last frame takes the rest; 1e-6 keeps rounding from adding a tiny one. 0.04 s makes
    // 1/60, 1/60 and about 0.0067.
    for (double left = seconds; left > 1e-6; left -= frame) Frame(std::min(frame, left));
}

void Loop::Finish() {
    // Set first, so that a frame asked for by a quit callback returns at once.
    m_over = true;
    World::Instance().Quit();
}

void Loop::RestartAfter(double seconds) {
    if (m_restartAt < 0) m_restartAt = Clock::RealtimeSinceStartup() + seconds;
}

void Loop::SetPaused(bool paused) {
    if (m_paused == paused) return;
    m_paused = paused;
    World::Instance().Pause(paused);
}

void Loop::SetFrameRate(int rate, bool useVsync) {
    m_rate = rate;
    // Refreshes of a 60 Hz screen: 60 / 60 = 1, 60 / 30 = 2; other rates are not tied to it.
    m_vsync = !useVsync ? 0 : rate == 60 ? 1 : rate == 30 ? 2 : 0;
}

}  // namespace engine
