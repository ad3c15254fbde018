// The drawn area of the window, in pixels.
#pragma once
#include <cstdint>

#include "Math.h"

namespace engine {

class Screen {
public:
    static std::int32_t Width() { return s_width; }
    static std::int32_t Height() { return s_height; }
    static Vec2 Size() { return {static_cast<float>(s_width), static_cast<float>(s_height)}; }
    static float Aspect() { return static_cast<float>(s_width) / static_cast<float>(s_height); }
    // Called by whoever owns the window, and by tests. Canvases follow in the next layout.
    static void SetSize(std::int32_t width, std::int32_t height) {
        s_width = width > 0 ? width : 1;
        s_height = height > 0 ? height : 1;
    }

private:
    static inline std::int32_t s_width = 1138, s_height = 640;
};

}  // namespace engine
