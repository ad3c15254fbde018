// Passes on that the screen's picture is needed in this frame.
#pragma once
#include "core/Singleton.h"
#include "engine/Clock.h"
#include "engine/Event.h"

class VyxPostGrapScreenMgr : public BSingleton<VyxPostGrapScreenMgr> {
public:
    void AddGrapHandle(engine::Handler<std::int32_t> handler) { m_request.Add(std::move(handler)); }
    void RequestGrapScreen() { m_request.Send(engine::Clock::FrameCount()); }

private:
    engine::Event<std::int32_t> m_request;
};
