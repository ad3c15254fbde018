// How the parts of one actor talk to each other.
//
//     actor.Event().AddEventListener<ActorEventType::CtrlMoveDir>({this, &ActorMoveCmpt::CtrlMoveDir}, this);
//     actor.Event().SendEvent<ActorEventType::CtrlMoveDir>(dir);
#pragma once
#include <algorithm>
#include <any>
#include <map>
#include <vector>

#include "ActorTypes.h"
#include "core/DLogger.h"

class ActorEventDispatcher {
public:
    template <ActorEventType Id> void AddEventListener(typename ActorEvent<Id>::Callback callback, engine::Ref<engine::Ending> owner = nullptr) {
        std::vector<EventRegInfo>& listeners = m_dictAllEventListener[Id];
        for (EventRegInfo& known : listeners) {
            if (*std::any_cast<typename ActorEvent<Id>::Callback>(&known.callback) != callback) continue;
            if (!known.deleted) return DLogger::EditorFatal("AddEvent hashId repeated: {0}", static_cast<int>(Id));
            known.deleted = false;
            return DLogger::Error("AddEvent hashId deleted, repeat add: {0}", static_cast<int>(Id));
        }
        listeners.push_back({std::move(callback), std::move(owner)});
    }

    // Who joins while it is delivered hears the next one. Who is removed meanwhile still hears this one.
    template <ActorEventType Id, class... Args> void SendEvent(const Args&... args) {
        const auto found = m_dictAllEventListener.find(Id);
        if (found == m_dictAllEventListener.end()) return;
        struct Delivery {
            ActorEventDispatcher& events;
            ~Delivery() {
                events.m_processEevent.pop_back();
                events.CheckDelayDetete(Id);
            }
        };
        m_processEevent.push_back(Id);
        Delivery delivery{*this};
        for (std::size_t i = 0, count = found->second.size(); i < count; ++i) {
            const auto callback = std::any_cast<typename ActorEvent<Id>::Callback>(found->second[i].callback);
            callback(args...);
        }
    }

    void RemoveAllListenerByOwner(engine::Ref<engine::Ending> owner);

private:
    struct EventRegInfo {
        std::any callback;
        engine::Ref<engine::Ending> owner;
        bool deleted = false;
    };
    bool IsInProcess(ActorEventType id) const { return std::ranges::find(m_processEevent, id) != m_processEevent.end(); }
    // The last one takes the place of the removed.
    void CheckDelayDetete(ActorEventType id);

    std::map<ActorEventType, std::vector<EventRegInfo>> m_dictAllEventListener;
    std::vector<ActorEventType> m_processEevent;  // being delivered, the innermost last
};
