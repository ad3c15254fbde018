/*
 * Turns presses into clicks, repeated clicks and long presses. OnPointerDown starts the timers
 * that are in use, Update runs them, and OnPointerUp stops them.
 */
#include "VyxButton.h"

#include <algorithm>

#include "engine/Button.h"
#include "engine/Clock.h"
#include "engine/Pointer.h"

static const engine::RegisterComponent<VyxButton> registered;

void VyxButton::OnPointerDown(engine::PointerData&) {
    m_cd = startPoint;
    m_isDown = m_enableCombo;
    // With an interval of 0 the loop in Update would not end.
    m_interval = std::max(m_interval, 0.01f);
    if (durationThreshold <= 0) return;
    timePressStarted = engine::Clock::UnscaledTime();
    isPointerDown = true;
    longPressTriggered = false;
    m_onLongPressStart.Send();
}

void VyxButton::Update() {
    if (isPointerDown && !longPressTriggered && engine::Clock::UnscaledTime() - timePressStarted > durationThreshold) {
        longPressTriggered = true;
        m_onLongPress.Send();
    }
    if (!m_isDown) return;
    m_cd -= engine::Clock::DeltaTime();
    while (m_cd < 0 && m_isDown) {  // a listener may stop it
        // An interval of 0.1 and m_cd at -0.22 after a slow frame give three clicks and leave
        // 0.08.
        m_cd += m_interval;
        m_onClick.Send();
    }
}

void VyxButton::OnPointerUp(engine::PointerData&) {
    isPointerDown = m_isDown = false;
    if (durationThreshold > 0) m_onLongPressCancel.Send();
}

void VyxButton::OnPointerExit(engine::PointerData&) {
    isPointerDown = false;
    if (durationThreshold > 0) m_onLongPressCancel.Send();
}

void VyxButton::OnPointerClick(engine::PointerData&) {
    // OnPointerUp leaves longPressTriggered alone, so the click of the same release can still see
    // it.
    if (!longPressTriggered) m_onClick.Send();
}

void VyxButton::Change(engine::LookState& state) const {
    if (engine::Pointer::Instance().IsHeld(Owner())) engine::LookPressed(Owner(), state);
}
