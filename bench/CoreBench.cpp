// What every frame pays: events, timers and the logic systems themselves.
#include <benchmark/benchmark.h>

#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "engine/World.h"
#include "events/IBattleUI.h"
#include "game/GameApp.h"

namespace {

struct Listener : engine::Ending {
    std::uint32_t sum = 0;
    void Hear(std::uint32_t uin) { sum += uin; }
    void Tick() { ++sum; }
};

void EventToTenListeners(benchmark::State& state) {
    std::vector<engine::Own<Listener>> listeners(10);
    for (auto& listener : listeners) {
        listener = engine::Make<Listener>();
        // RemoveListener below is given the same pairs of object and method. Without it the event
        // would keep listeners that end with this function.
        GameEvent::AddListener(IBattleUI_Event::ClickVoteItem, {listener.get(), &Listener::Hear});
    }
    for (auto _ : state) DEventDispatcher::Send(IBattleUI_Event::ClickVoteItem, 1u);
    for (auto& listener : listeners) GameEvent::RemoveListener(IBattleUI_Event::ClickVoteItem, {listener.get(), &Listener::Hear});
}
BENCHMARK(EventToTenListeners);

// A thousand loops of a hundred frames each: ten are due in every frame.
void FrameWithThousandTimers(benchmark::State& state) {
    engine::Clock::StepByHand();
    // A power of two, which a double holds exactly: adding up frames brings no rounding error that
    // could move a timer into the next frame.
    constexpr double kFrame = 1.0 / 64;
    GameTimerMgr& timers = GameTimerMgr::Instance();
    engine::Own<Listener> listener = engine::Make<Listener>();
    std::vector<GameTimerMgr::Timer> loops(1000);
    auto step = [&] {
        engine::Clock::BeginFrame(kFrame);
        GameTime::StartFrame();
    };
    for (std::size_t i = 0; i < loops.size(); ++i) {
        // The clock moves on before every tenth timer, so the thousand start in 100 different
        // frames, ten in each. With a period of 100 frames, ten come due in each later frame.
        if (i % 10 == 0) step();
        timers.CreateLoopTimer(loops[i], "loop", 100 * kFrame, {listener.get(), &Listener::Tick});
    }
    std::uint32_t before = listener->sum;
    for (auto _ : state) {
        step();
        timers.Update();
        timers.LateUpdate();
    }
    // Reads 10 if the timers are spread as intended.
    state.counters["due a frame"] = (listener->sum - before) / static_cast<double>(state.iterations());
    for (auto& loop : loops) timers.DestroyTimer(loop);
    engine::Retire::EndOfFrame();
}
BENCHMARK(FrameWithThousandTimers);

struct IdleSystem : ILogicSys {
    std::string_view ClassName() const override { return "IdleSystem"; }
};

void IdleFrameWith21Systems(benchmark::State& state) {
    // The library may call this function several times to find its number of rounds. The systems
    // are static because the app is handed references to them, and `added` registers them once, so
    // that there are 21 and not 42 on the second call.
    static std::vector<IdleSystem> systems(21);
    static const bool added = [] {
        for (IdleSystem& system : systems) GameApp::Instance().AddLogicSys(system);
        return true;
    }();
    (void)added;
    for (auto _ : state) {
        GameTime::StartFrame();
        GameApp::Instance().Update();
        GameTime::StartFrame();
        GameApp::Instance().LateUpdate();
    }
}
BENCHMARK(IdleFrameWith21Systems);

}  // namespace
