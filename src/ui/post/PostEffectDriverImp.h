/*
 * Hands each handler for screen requests on to the shared VyxPostGrapScreenMgr, which keeps it.
 */
#pragma once
#include "DPostEffectDriver.h"
#include "VyxPostGrapScreenMgr.h"

class PostEffectDriverImp : public IPostEffectDriver {
public:
    void AddGrapScreenReqHandle(engine::Handler<std::int32_t> handler) override { VyxPostGrapScreenMgr::Instance().AddGrapHandle(std::move(handler)); }
};
