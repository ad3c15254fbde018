// Who wants to know when something distorts the picture, and so needs a copy of the screen.
#pragma once
#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

class IPostEffectDriver {
public:
    virtual ~IPostEffectDriver() = default;
    // Gets the frame's number, once for each such thing and each camera that shows it.
    virtual void AddGrapScreenReqHandle(engine::Handler<std::int32_t> handler) = 0;
};

class DPostEffectDriver : public BaseClsTemplate<IPostEffectDriver> {
public:
    static void AddGrapScreenReqHandle(engine::Handler<std::int32_t> handler) { Call(&IPostEffectDriver::AddGrapScreenReqHandle, std::move(handler)); }
};
