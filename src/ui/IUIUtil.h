// What the window system asks of the components that make looks and sounds.
#pragma once
#include <string>

#include "engine/Node.h"

// An abstract seam: the window system calls these methods and need not know the components behind
// them. The virtual destructor lets an implementer be deleted through this type.
struct IUIUtil {
    virtual ~IUIUtil() = default;
    // One colour pair and one offset belong to each axis.
    virtual void SetGradientColor(engine::Ref<engine::Node> rectTran, engine::Color colorTop, engine::Color colorBottom, engine::Color colorLeft,
                                  engine::Color colorRight, bool splitTextGradient, float gradientOffsetVertical, float gradientOffsetHorizontal) = 0;
    virtual void DisableGradientColor(engine::Ref<engine::Node> rectTran) = 0;
    virtual void RegUIClickSound(engine::Handler<std::int32_t> onClick) = 0;
    virtual void PlayAnimation(engine::Ref<engine::Node> go, const std::string& animName, bool isLoop) = 0;
};
