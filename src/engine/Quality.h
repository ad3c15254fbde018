// How much is asked of the phone's graphics chip. Flat pictures look the same at every level and throw no shadows.
#pragma once
#include <algorithm>
#include <string_view>

namespace engine {

class Quality {
public:
    static constexpr int kHighest = 5;
    static constexpr int kShadowCascades = 0;
    static constexpr float kShadowDistance = 0;
    static constexpr std::string_view kShadowProjection = "StableFit";

    static int Level() { return s_level; }
    static void Increase() { s_level = std::min(s_level + 1, kHighest); }
    static void Decrease() { s_level = std::max(s_level - 1, 0); }

private:
    static inline int s_level = 2;
};

}  // namespace engine
