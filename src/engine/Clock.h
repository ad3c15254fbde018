// All times that the program reads. Fixed for the frame, but for the real time and the wall clock.
#pragma once
#include <cstdint>

namespace engine {

class Clock {
public:
    static float Time() { return static_cast<float>(s_time); }
    static float DeltaTime() { return s_delta; }
    static float UnscaledTime() { return static_cast<float>(s_unscaledTime); }
    static float UnscaledDeltaTime() { return s_unscaledDelta; }
    static std::int32_t FrameCount() { return s_frameCount; }
    static float TimeScale() { return s_scale; }
    static void SetTimeScale(float scale) { s_scale = scale < 0 ? 0 : scale; }

    // Seconds since the start, moving inside a frame.
    static double RealtimeSinceStartup();
    // Milliseconds since 1970, UTC.
    static std::int64_t WallMilliseconds();

    // From now on the clocks move by `Advance` and by the frames' given lengths only.
    static void StepByHand() { s_byHand = true; }
    // Moves the real time and the wall clock inside a frame.
    static void Advance(double seconds) { s_handTime += seconds; }
    static void SetWallMilliseconds(std::int64_t now);

    // Called by the loop. A negative length means: what has passed since the last frame.
    static void BeginFrame(double length);

private:
    static inline double s_time = 0, s_unscaledTime = 0, s_lastReal = 0, s_handTime = 0;
    static inline float s_delta = 0, s_unscaledDelta = 0, s_scale = 1;
    static inline std::int32_t s_frameCount = 0;
    static inline std::int64_t s_wallOffset = 0;
    static inline bool s_byHand = false;
};

}  // namespace engine
