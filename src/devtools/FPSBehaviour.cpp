/*
 * Measures the frame rate and draws it with other numbers. Update adds up time and frames in each
 * frame, the Refresh routine turns the sums into text and colour every half second, and OnGui
 * draws whatever was stored last.
 */
#include "FPSBehaviour.h"

#include "engine/Clock.h"
#include "engine/Format.h"
#include "engine/Loop.h"
#include "engine/Number.h"
#include "engine/Phone.h"
#include "engine/Quality.h"
#include "resources/DResources.h"

void FPSBehaviour::Start() {
    engine::StartRoutine(this, "frame rate", [this] { return Refresh(); });
}

void FPSBehaviour::Update() {
    // Unscaled time, so slowing the game down does not change the measured rate.
    m_accum += engine::Clock::UnscaledDeltaTime();
    ++m_frames;
}

engine::Routine FPSBehaviour::Refresh() {
    constexpr double kShortest = 0.01, kInterval = 0.5, kGood = 20;
    for (;;) {
        // Right after the start hardly any time has been counted, and dividing by it would give a
        // wild number.
        if (m_accum < kShortest) co_await engine::NextFrame();
        // 15 frames in 0.5 seconds give 30.
        const double fps = m_accum > 0 ? m_frames / m_accum : 0;
        m_text = Numbers(fps);
        m_color = fps > kGood ? engine::Color{0.5f, 0.5f, 0.5f, 1} : engine::Color{1, 0, 0, 1};
        m_accum = 0;
        m_frames = 0;
        co_await engine::Seconds(kInterval);
    }
}

std::string FPSBehaviour::Numbers(double fps) const {
    const engine::Loop& loop = engine::Loop::Instance();
    const std::string pools = engine::Format("GP({0}-{1}-{2}-{3})", DResources::GetGoPoolObjectCount(), DResources::GetCacheResourceCount(),
                                             DResources::GetDelayFreeObjectCount(), DResources::GetFreedDelayCount());
    return engine::Format("{0}{1}Q({2}-{3}-{4})M(C{5})A({6}){7}{8}", m_headText.empty() ? "" : m_headText + "|", engine::FixedText(fps, 1),
                          engine::Quality::Level(), loop.VsyncCount(), loop.TargetFrameRate(), engine::HeapSize() >> 20, DResources::GetAllAssetBundleCount(),
                          pools, m_customText);
}

void FPSBehaviour::OnGui() {
    // The returned area is kept, so a dragged window stays where it was left.
    m_area = DrawWindow(0, m_area, "", [this] {
        DrawLabel({0, 0, m_area.width, m_area.height}, engine::Format("{0}/{1}", m_text, engine::Quality::Level()), 16, m_color);
        DragWindow();
    });
}
