/*
 * Derives frame times from either the steady clock or a time stepped by hand; BeginFrame fixes the
 * values that a frame then reads.
 */
#include "Clock.h"

#include <algorithm>
#include <chrono>

namespace engine {

double Clock::RealtimeSinceStartup() {
    if (s_byHand) return s_handTime;
    static const auto start = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

std::int64_t Clock::WallMilliseconds() {
    constexpr std::int64_t kHandStart = 1'700'000'000'000;
    if (s_byHand) return kHandStart + s_wallOffset + static_cast<std::int64_t>(s_handTime * 1000);
    using namespace std::chrono;
    return s_wallOffset + duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// WallMilliseconds already contains the old offset, so adding the difference makes it read `now`,
// and it runs on from there.
void Clock::SetWallMilliseconds(std::int64_t now) { s_wallOffset += now - WallMilliseconds(); }

void Clock::BeginFrame(double length) {
    if (length >= 0) {
        s_handTime += length;
    } else {
        length = RealtimeSinceStartup() - s_lastReal;
    }
    s_lastReal = RealtimeSinceStartup();
    s_unscaledDelta = static_cast<float>(length);
    s_unscaledTime += length;
    // After a frame of 2 seconds at scale 0.5 the scaled time moves by about 0.167, the unscaled
    // time by the full 2.
    s_delta = std::min(static_cast<float>(length), 1 / 3.0f) * s_scale;
    s_time += s_delta;
    ++s_frameCount;
}

}  // namespace engine
