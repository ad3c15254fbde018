/*
 * Performs one chosen action on another node some time after being enabled. OnEnable starts a
 * chain of two timed callbacks, OnEffectEventFire carries out the action, and OnDisable reverses a
 * switched node. The counter `m_enabling` ties them together: a callback that holds an outdated
 * number does nothing.
 */
#include "EffectTimeDelay.h"

#include "engine/Animation.h"
#include "engine/ParticleSystem.h"

namespace {
const engine::RegisterComponent<EffectTimeDelay> registered;
}

void EffectTimeDelay::OnEnable() {
    if (!trans || ModeSet == EffectTimeDelayMode::None) return;
    // Enabled, disabled and enabled again, the counter goes 1, 2, 3; a callback still holding 1
    // finds 3 and stops.
    const std::int32_t enabling = ++m_enabling;
    // The delay is counted from this first callback and not from OnEnable itself.
    Invoke(0, {this, [this, enabling] {
                   if (enabling != m_enabling) return;
                   Invoke(timeDelay, {this, [this, enabling] {
                                          if (enabling == m_enabling) OnEffectEventFire();
                                      }});
               }});
}

void EffectTimeDelay::OnEffectEventFire() {
    m_trigger = true;
    // Checked again, since the node may have gone during the delay.
    if (!trans) return;
    // Looked up only when firing; without the component, the emitter and animation modes do
    // nothing.
    const auto particles = trans->Get<engine::ParticleSystem>();
    const auto animation = trans->Get<engine::Animation>();
    switch (ModeSet) {
        case EffectTimeDelayMode::NodeOn: return trans->SetActive(true);
        case EffectTimeDelayMode::NodeOff: return trans->SetActive(false);
        case EffectTimeDelayMode::EmitterOn:
            if (particles) particles->Play();
            return;
        case EffectTimeDelayMode::EmitterOff:
            if (particles) particles->Stop();
            return;
        case EffectTimeDelayMode::AnimationStart:
            if (animation) animation->Play();
            return;
        case EffectTimeDelayMode::AnimationStop:
            if (animation) animation->Stop();
            return;
        case EffectTimeDelayMode::None: return;
    }
}

void EffectTimeDelay::OnDisable() {
    // Voids callbacks that are still waiting, so nothing fires for an effect already switched off.
    ++m_enabling;
    // Until the action has fired for the first time there is nothing to undo. Emitters and
    // animations are left as they are.
    if (!trans || !m_trigger) return;
    if (ModeSet == EffectTimeDelayMode::NodeOn) trans->SetActive(false);
    if (ModeSet == EffectTimeDelayMode::NodeOff) trans->SetActive(true);
}
