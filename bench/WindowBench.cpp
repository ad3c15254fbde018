// Opening a large window and closing it again, from the package and from memory.
#include <benchmark/benchmark.h>

#include "engine/Clock.h"
#include "engine/Layout.h"
#include "engine/Loop.h"
#include "events/ILoginUI.h"
#include "game/AppDriver.h"
#include "platform/BaseLibMgr.h"
#include "resources/DResources.h"
#include "resources/ResourceStart.h"
#include "ui/UISys.h"

namespace {

// Has no code of its own, so the time is that of the window system, the template and the layout.
struct WidgetSampleUI : UIWindow {};

void ShowWindow(benchmark::State& state, bool cold) {
    // Static, because the start below may itself bring this interface into being. Later calls must
    // keep the answer from before it.
    static const bool isAlone = !GameEvent::Get<ILoginUI>();  // others prepare a part of the game, which starts once
    if (!isAlone) return state.SkipWithError("needs a run of its own: --benchmark_filter=ShowWindow");
    // Runs once for both the warm and the cold benchmark. A failed opening of the bundles is
    // remembered too, and every call then ends as skipped.
    static const bool started = [] {
        BaseLibMgr::InitLib();
        ResourceStart::Register();
        bool open = ResourceStart::OpenBundles();
        AppDriver::Instance()->InitInGameMode();
        return open;
    }();
    if (!started) return state.SkipWithError("no package");
    engine::Clock::StepByHand();
    for (auto _ : state) {
        UISys::Mgr().ShowWindow<WidgetSampleUI>();
        engine::Layout::Settle();
        state.PauseTiming();
        UISys::Mgr().CloseWindow<WidgetSampleUI>();
        // Gives the closed window a frame to go, so that the next round opens a new one.
        engine::Loop::Instance().Frame(1 / 60.0);
        // Dropping the caches and unused bundles makes the next opening load again; the warm
        // benchmark keeps them.
        if (cold) {
            DResources::FreeCacheAndPool();
            DResources::UnloadUnusedAb(true);
        }
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(ShowWindow, warm, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ShowWindow, cold, true)->Unit(benchmark::kMicrosecond);

}  // namespace
