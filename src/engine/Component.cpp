#include "Component.h"

#include "Clock.h"
#include "Log.h"
#include "World.h"

namespace engine {

void Component::SetEnabled(bool enabled) {
    if (m_enabled == enabled || HasEnded()) return;
    m_enabled = enabled;
    Refresh();
}

// Brings the component in line with its node and its own switch. A callback may change both again.
void Component::Refresh() {
    bool shown = m_owner->m_shown;
    if (shown && !m_woken) {
        m_woken = true;
        Guard(m_type->name, [&] { Wake(); });
    }
    bool on = !HasEnded() && m_owner->m_shown && m_enabled;
    if (on == m_on) return;
    m_on = on;
    if (on && !m_started && !m_queued) {
        m_queued = true;
        World::Instance().m_toStart.push_back(this);
    }
    Guard(m_type->name, [&] { on ? OnEnable() : OnDisable(); });
}

// The last callbacks; from then on it is none.
void Component::Leave() {
    if (HasEnded()) return;
    if (m_on) {
        m_on = false;
        Guard(m_type->name, [&] { OnDisable(); });
    }
    if (m_woken) Guard(m_type->name, [&] { OnDestroy(); });
    End();
}

void Component::Destroy() {
    if (HasEnded()) return;
    Leave();
    std::erase_if(m_owner->m_components, [&](const auto& component) { return component.get() == this; });
}

void Component::Invoke(float seconds, Handler<> call) { World::Instance().m_delayed.push_back({Clock::Time() + seconds, -1, this, std::move(call)}); }

void Component::InvokeRepeating(float seconds, Handler<> call) {
    World::Instance().m_delayed.push_back({Clock::Time() + seconds, seconds, this, call});
    Guard(m_type->name, call);
}

}  // namespace engine
