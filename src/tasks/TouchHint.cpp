/*
 * Loops a hand over the owner until a finger has done what it shows, then switches the owner off.
 * Update looks for touches that begin on the owner: without a way the first one ends the hint,
 * with a way it becomes the finger that Move follows.
 */
#include "tasks/TouchHint.h"

#include "core/GameTime.h"
#include "tasks/Finger.h"

static const engine::RegisterComponent<TouchHint> registered;

using engine::Vec2;

void TouchHint::Start() { m_home = Owner().Child(0)->AnchoredPosition(); }

void TouchHint::Update() {
    for (const engine::Touch& touch : engine::Input::Instance().Touches()) {
        if (touch.phase != engine::TouchPhase::Began || !Finger::IsIn(Owner(), touch.position)) continue;
        if (m_way == Vec2{}) return Owner().SetActive(false);
        m_finger = touch.id;
        m_from = Finger::PlaceIn(Owner(), touch.position);
    }
    if (m_way != Vec2{}) Move();
}

// It leaves the place to the finger, and comes back when that gives up.
void TouchHint::Move() {
    constexpr float kMost = 0.6f, kSeconds = 1, kRests = 0.6f;
    const engine::Touch* finger = engine::Input::Instance().FindTouch(m_finger);
    const bool isDragged = finger && !finger->IsOver();
    // Only the distance from the press counts, not the direction: for a way of 100 a drag of 60 is
    // enough.
    if (isDragged && Length(Finger::PlaceIn(Owner(), finger->position) - m_from) >= kMost * Length(m_way)) return Owner().SetActive(false);
    const engine::Ref<engine::Node> hand = Owner().Child(0);
    hand->SetActive(!isDragged);
    if (!isDragged) m_finger = -1;
    // A round takes 1.6 seconds: the hand travels for one, then `min` holds it at the end for 0.6.
    // A drag keeps the time at 0, so the hand starts from its home again.
    m_time = isDragged ? 0 : std::fmod(m_time + GameTime::deltaTime, kSeconds + kRests);
    hand->SetAnchoredPosition(m_home + m_way * std::min(m_time / kSeconds, 1.f));
}
