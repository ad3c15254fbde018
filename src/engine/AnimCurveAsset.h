// A curve over time, drawn by a designer.
#pragma once
#include "Asset.h"

namespace engine {

struct AnimationCurve {
    struct Key {
        float time = 0, value = 0;
        static void Fields(auto field) {
            field("time", &Key::time);
            field("value", &Key::value);
        }
    };
    std::vector<Key> keys;  // by time
    static void Fields(auto field) { field("keys", &AnimationCurve::keys); }
};

class AnimCurveAsset final : public Asset {
public:
    AnimationCurve m_curve;
    static void Fields(auto field) { field("m_curve", &AnimCurveAsset::m_curve); }
};

}  // namespace engine
