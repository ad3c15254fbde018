/*
 * Removes listeners in two steps: they are marked first and erased once their event is no longer
 * being delivered, so the index loop in `SendEvent` never has its list shrink under it.
 */
#include "ActorEventDispatcher.h"

void ActorEventDispatcher::RemoveAllListenerByOwner(engine::Ref<engine::Ending> owner) {
    for (auto& [id, listeners] : m_dictAllEventListener) {
        for (EventRegInfo& listener : listeners)
            if (listener.owner.IsSame(owner)) listener.deleted = true;
        CheckDelayDetete(id);
    }
}

void ActorEventDispatcher::CheckDelayDetete(ActorEventType id) {
    if (IsInProcess(id)) return;
    std::vector<EventRegInfo>& listeners = m_dictAllEventListener[id];
    for (std::size_t i = 0; i < listeners.size();) {
        if (!listeners[i].deleted) {
            ++i;
            continue;
        }
        // An entry is not moved onto itself. `i` stays put because the entry moved in may be
        // marked too.
        if (i + 1 < listeners.size()) listeners[i] = std::move(listeners.back());
        listeners.pop_back();
    }
}
