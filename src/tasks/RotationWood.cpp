/*
 * Lets a finger turn a plank about its own position until it reaches the target angle. Down stops
 * any swing still running, Drag turns, snaps and creaks, and Up either fixes the plank or swings
 * it back to the angle it had at InitParam. A fixed plank takes no more input and tells the window
 * through an event.
 */
#include "tasks/RotationWood.h"

#include "engine/Image.h"
#include "engine/Tween.h"
#include "events/IMiniGameUI.h"
#include "tasks/Feedback.h"
#include "ui/AudioSys.h"

using engine::PointerData;
using engine::PointerEvent;
using engine::Tween;

void RotationWood::ScriptGenerator() {
    Bind(m_imgWood, "m_imgWood");
    Bind(m_imgNail, "m_imgWood/m_imgNail");
    const auto fingers = m_imgWood->Owner().GetOrAdd<engine::EventTrigger>();
    fingers->Add(PointerEvent::Down, {this, &RotationWood::OnPointerDown});
    fingers->Add(PointerEvent::Drag, {this, &RotationWood::OnDrag});
    fingers->Add(PointerEvent::Up, {this, &RotationWood::OnPointerUp});
}

void RotationWood::InitParam(float targetAngle, const Ref<Node>& rectBG, float creakAngle) {
    m_targetAngle = targetAngle;
    m_rectBg = rectBG;
    // The plank must still be at its starting angle here, as this is where it swings back to.
    m_initAngle = node()->LocalEuler().z;
    // 0 keeps the default of 10 degrees between creaks.
    if (creakAngle != 0) m_rotAngle = creakAngle;
}

void RotationWood::OnPointerDown(PointerData& data) {
    if (!m_grip.Take(data)) return;
    Tween::CancelAll(node());
    m_deltaAngle = 0;
}

// Its right end follows the finger, and snaps into its place when it comes near.
void RotationWood::OnDrag(PointerData& data) {
    if (!m_grip.Is(data)) return;
    const float before = Angle();
    node()->SetRight(engine::Vec3(Finger::PlaceIn(*m_rectBg, data.position) - node()->AnchoredPosition()));
    constexpr float kSnaps = 4;
    if (std::abs(Angle() - m_targetAngle) <= kSnaps) node()->SetLocalEuler({0, 0, m_targetAngle});
    // Turns are summed with their sign, so 6 degrees forth and 6 back make no creak, while 6 and 5
    // the same way do at the default. The snap counts too, as it comes before this.
    m_deltaAngle += Angle() - before;
    if (std::abs(m_deltaAngle) > m_rotAngle) {
        AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameMoveWood);
        m_deltaAngle = 0;
    }
    m_imgNail->SetActive(IsRight());
}

void RotationWood::OnPointerUp(PointerData& data) {
    if (!m_grip.Release(data)) return;
    if (IsRight()) return FinishRotation();
    Tween::RotateZ(node(), m_initAngle, 0.25f).SetEase(engine::Ease::OutBack);
    m_imgNail->SetActive(false);
}

void RotationWood::FinishRotation() {
    // IsRight allows a degree of error, which is removed here.
    node()->SetLocalEuler({0, 0, m_targetAngle});
    // Without its handlers the finished plank cannot be turned away again.
    m_imgWood->Owner().Get<engine::EventTrigger>()->Clear();
    m_imgWood->SetTakesHits(false);
    Feedback::Pop(m_imgNail);
    GameEvent::Get<IMiniGameUI>()->OnWindowWoodStateChange();
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCandle);
}
