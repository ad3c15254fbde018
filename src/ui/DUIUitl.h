// Gradients, outlines, click sounds and animations of nodes. None as the node: nothing happens.
#pragma once
#include "IUIUtil.h"
#include "core/BaseClsTemplate.h"

class DUIUitl : public BaseClsTemplate<IUIUtil> {
public:
    using Go = engine::Ref<engine::Node>;

    // See GradientColor.
    static void SetGradientColor(Go rectTran, engine::Color colorTop, engine::Color colorBottom, engine::Color colorLeft = {}, engine::Color colorRight = {},
                                 bool splitTextGradient = false, float gradientOffsetVertical = 0, float gradientOffsetHorizontal = 0) {
        Call(&IUIUtil::SetGradientColor, rectTran, colorTop, colorBottom, colorLeft, colorRight, splitTextGradient, gradientOffsetVertical,
             gradientOffsetHorizontal);
    }
    static void DisableGradientColor(Go rectTran) { Call(&IUIUtil::DisableGradientColor, rectTran); }
    static void SetOutlineColor(Go rectTran, engine::Color effectColor);
    static void DisableOutlineColor(Go rectTran);

    // Called with a UIButtonSoundType at every click on a node that has a sound.
    static void RegUIClickSound(engine::Handler<std::int32_t> onClick) { Call(&IUIUtil::RegUIClickSound, onClick); }
    static void PlayAnimation(Go go, const std::string& animName, bool isLoop) { Call(&IUIUtil::PlayAnimation, go, animName, isLoop); }
};
