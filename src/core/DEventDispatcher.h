// All listeners of all events, by the event's number.
#pragma once
#include <memory>

#include "DEventDelegateData.h"
#include "EventId.h"

class DEventDispatcher {
public:
    // False: already there.
    template <class... Args> static bool AddListener(const EventId<Args...>& event, engine::Handler<Args...> handler) {
        auto& listeners = Entry(event);
        if (!listeners) listeners = std::make_unique<DEventDelegateData<Args...>>(event);
        return static_cast<DEventDelegateData<Args...>&>(*listeners).AddHandler(std::move(handler));
    }
    template <class... Args> static void RemoveListener(const EventId<Args...>& event, const engine::Handler<Args...>& handler) {
        if (auto& listeners = Entry(event)) static_cast<DEventDelegateData<Args...>&>(*listeners).RmvHandler(handler);
    }
    // Calls every listener before it returns; each gets its own copy of the arguments.
    template <class... Args> static void Send(const EventId<Args...>& event, const Args&... args) {
        if (auto& listeners = Entry(event)) static_cast<DEventDelegateData<Args...>&>(*listeners).Callback(args...);
    }

private:
    // Its place stays where it is.
    static std::unique_ptr<DEventDelegateBase>& Entry(std::int32_t event);
};
