// How far and how strongly bright places shine.
#pragma once
#include "IPostEffect.h"

struct VyxBloomEffectParam : PostEffectParam {
    enum class Resolution { Low, High };
    float threshhold = 0.25f;  // the brightness from which light spreads
    float intensity = 0.75f;
    float blurSize = 1;
    Resolution resolution = Resolution::Low;
    std::int32_t blurIterations = 2;
};

// A set of them that a designer keeps by name.
struct VyxBloomEffectParamScript {
    VyxBloomEffectParam m_param;
};
