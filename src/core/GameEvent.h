// How the parts of the client tell each other something without knowing each other.
//
//     GameEvent::AddListener(IFriendUI_Event::UpdateFriendData, {this, &FriendUI::Refresh});
//     GameEvent::Get<IFriendUI>()->UpdateFriendData();
//
// The interfaces stand in schema/events, each becomes a header of its own: "events/IFriendUI.h".
#pragma once
#include <type_traits>

#include "DEventDispatcher.h"

// One event of an interface, called like a function.
template <class... Args> class EventCall {
public:
    explicit constexpr EventCall(const EventId<Args...>& event) : m_event(&event) {}
    void operator()(Args... args) const { DEventDispatcher::Send(*m_event, args...); }

private:
    const EventId<Args...>* m_event;
};

class GameEvent {
public:
    // Once, before the first `Get`.
    static void Init();

    template <class T> static engine::Ref<const T> Get() { return s_interface<T>; }

    // False: the same handler listens already.
    template <class... Args> static bool AddListener(const EventId<Args...>& event, std::type_identity_t<engine::Handler<Args...>> handler) {
        return DEventDispatcher::AddListener(event, std::move(handler));
    }
    template <class... Args> static void RemoveListener(const EventId<Args...>& event, const std::type_identity_t<engine::Handler<Args...>>& handler) {
        DEventDispatcher::RemoveListener(event, handler);
    }

private:
    template <class T> static void Register();
    template <class T> static inline const T* s_interface = nullptr;
};
