/*
 * Switches an effect between its normal state and its end. DelayDestroy hides the listed nodes,
 * stops the emission of particles and sets the animators' "Destroy" flag; OnEnable brings nodes
 * and emission back. Removing the effect itself is not done here.
 */
#include "EffectDestroyCtr.h"

namespace {
const engine::RegisterComponent<EffectDestroyCtr> registered;
}

void EffectDestroyCtr::DelayDestroy() {
    m_setDisappeared = true;
    SetNodes(false);
    SetEmission(false);
    SetAnimators(true);
}

void EffectDestroyCtr::OnEnable() {
    // Nodes are shown only if DelayDestroy ran before, so a first enabling leaves their own state
    // alone.
    if (std::exchange(m_setDisappeared, false)) SetNodes(true);
    SetEmission(true);
}

void EffectDestroyCtr::SetNodes(bool active) {
    for (const auto& node : DestroyImmediatelyNodes)
        if (node) node->SetActive(active);
}
void EffectDestroyCtr::SetEmission(bool on) {
    for (const auto& particles : DestroyLateParticles)
        if (particles) particles->SetEmission(on);
}
void EffectDestroyCtr::SetAnimators(bool destroy) {
    for (const auto& animator : DestroyAnimators)
        if (animator) animator->SetBool("Destroy", destroy);
}
