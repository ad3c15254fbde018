/*
 * Hides its node on being enabled and shows it again after the delay.
 */
#include "Delay.h"

namespace {
const engine::RegisterComponent<Delay> registered;
}

void Delay::OnEnable() {
    // DelayFunc's own activation arrives here too; without the flag it would hide the node again.
    if (std::exchange(m_enableMySelf, false)) return;
    Owner().SetActive(false);
    Invoke(delayTime, {this, &Delay::DelayFunc});
}

void Delay::DelayFunc() {
    m_enableMySelf = true;
    Owner().SetActive(true);
}
