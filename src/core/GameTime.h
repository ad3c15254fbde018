// The game's copy of the frame's times, taken at the start of each of its steps.
#pragma once
#include "engine/Clock.h"

class GameTime {
public:
    static inline float time = 0, deltaTime = 0, unscaledTime = 0, unscaledDeltaTime = 0;
    static inline std::int32_t frameCount = 0;
    // Moves inside a frame.
    static float realtimeSinceStartup() { return static_cast<float>(engine::Clock::RealtimeSinceStartup()); }

    static void StartFrame() {
        time = engine::Clock::Time();
        deltaTime = engine::Clock::DeltaTime();
        unscaledTime = engine::Clock::UnscaledTime();
        unscaledDeltaTime = engine::Clock::UnscaledDeltaTime();
        frameCount = engine::Clock::FrameCount();
    }
};
