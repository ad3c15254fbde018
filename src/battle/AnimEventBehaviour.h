// Hands on the events of the clips that play on its node.
#pragma once
#include "engine/Animated.h"
#include "engine/Event.h"

class AnimEventBehaviour : public engine::AnimEventReceiver {
public:
    void AddEventHandle(engine::Handler<std::int32_t> handle) { m_handle.Add(std::move(handle)); }
    void RemoveEventHandle(engine::Handler<std::int32_t> handle) { m_handle.Remove(std::move(handle)); }
    void OnAnimEventHandle(std::int32_t eventId) override { m_handle.Send(eventId); }

private:
    engine::Event<std::int32_t> m_handle;
};
