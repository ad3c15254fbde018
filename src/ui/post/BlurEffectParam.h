#pragma once
#include "IPostEffect.h"

struct BlurEffectParam : PostEffectParam {
    enum class BlurKernelSize { Small, Medium, Big };
    BlurKernelSize kernelSize = BlurKernelSize::Big;
    float interpolation = 0.2f;   // by which the radius grows with each iteration
    std::int32_t downsample = 2;  // how often the picture is halved first
    std::int32_t iterations = 2;
};

// A set of them that a designer keeps by name.
struct VyxBlurEffectParamScript {
    BlurEffectParam m_param;
};
