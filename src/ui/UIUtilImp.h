/*
 * Declares a stateless implementation of IUIUtil, whose methods work on the node or handler they
 * are given.
 */
#pragma once
#include "IUIUtil.h"

class UIUtilImp : public IUIUtil {
public:
    void SetGradientColor(engine::Ref<engine::Node> rectTran, engine::Color colorTop, engine::Color colorBottom, engine::Color colorLeft,
                          engine::Color colorRight, bool splitTextGradient, float gradientOffsetVertical, float gradientOffsetHorizontal) override;
    void DisableGradientColor(engine::Ref<engine::Node> rectTran) override;
    void RegUIClickSound(engine::Handler<std::int32_t> onClick) override;
    /* Does nothing when go is null or has no skeletal animation. */
    void PlayAnimation(engine::Ref<engine::Node> go, const std::string& animName, bool isLoop) override;
};
