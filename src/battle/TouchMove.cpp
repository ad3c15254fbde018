/*
 * Turns a finger or the keys into a direction that is fetched through TryGetMoveDir. Pointer
 * events begin and end a touch; in between, OnUpdate works out the knob and m_moveScreenDir from
 * the finger, and on a PC it reads the axes as well. Lifting the finger, losing it and BreakMove
 * all end in DoMovePointUp, which puts the stick back and tells InPutSys to stop.
 */
#include "TouchMove.h"

#include "engine/Canvas.h"
#include "engine/Input.h"
#include "events/IBattleLogicEvent.h"
#include "platform/DPlatform.h"

using engine::Vec2;

void TouchMove::ScriptGenerator() {
    Bind(m_touchRect, "TouchMove");
    Bind(m_touchMoveBackground, "TouchMove/TouchBG");
    Bind(m_touchMoveButton, "TouchMove/TouchBG/TouchButton");
    Bind(m_arrow, "TouchMove/TouchBG/ContainerArrow");
    const auto trigger = m_touchRect->GetOrAdd<engine::EventTrigger>();
    trigger->Add(engine::PointerEvent::Down, {this, &TouchMove::OnPointDown});
    trigger->Add(engine::PointerEvent::Up, {this, &TouchMove::OnPointUp});
    InPutSys::Instance().SetMoveCtrlUI(this);
}
void TouchMove::RegisterEvent() { AddUIEvent(IBattleLogicEvent_Event::BreakTouchMove, {this, &TouchMove::BreakMove}); }
void TouchMove::OnVisible() { m_arrow->SetActive(false); }
void TouchMove::OnDestroy() {
    // Another joystick may have registered since, and its entry must stay.
    if (InPutSys::Instance().MoveCtrlUI() == this) InPutSys::Instance().SetMoveCtrlUI(nullptr);
}

// The finger goes before the keys, but inside the dead zone its direction is zero and the keys get
// their turn. No value means that nobody steers. The lengths have no common scale: up to 50 from
// the finger, plain axis values from the keys.
std::optional<VyxVector2> TouchMove::TryGetMoveDir() {
    if (m_moveTouchPress && !m_moveScreenDir.IsZero()) return m_moveScreenDir;
    if (m_keyControl) return m_keyMoveScreenDir;
    return std::nullopt;
}

// A finger still down steers no more until it presses again, while keys still held take over at
// the next OnUpdate.
void TouchMove::BreakMove() {
    DoMovePointUp();
    m_keyControl = false;
}

// ---- the finger

bool TouchMove::IsFingerThere() const { return engine::Input::Instance().FindTouch(m_moveTouchFingerId) != nullptr; }

Vec2 TouchMove::FingerPos() const {
    const engine::Input& input = engine::Input::Instance();
    const engine::Touch* touch = input.FindTouch(m_moveTouchFingerId);
    const Vec2 screen = touch ? touch->position : input.MousePosition();
    return m_touchRect->ToLocal(Canvas::Of(*m_touchRect)->ScreenToWorld(screen)).Flat();
}

// One finger steers at a time.
void TouchMove::OnPointDown(engine::PointerData& event) {
    // A second finger is ignored while the first is down; an id whose touch is gone does not block
    // a new one.
    if (event.id != m_moveTouchFingerId && IsFingerThere()) return;
    m_moveTouchPress = true;
    m_moveTouchFingerId = event.id;
    // FingerPos looks the touch up by m_moveTouchFingerId, so the id has to be set first.
    m_moveTouchCenterPos = FingerPos();
    // Taken before the stick is first moved, and kept: a later press must not replace the place of
    // rest.
    if (!m_moveTouchInitPos) m_moveTouchInitPos = m_touchMoveBackground->LocalPosition().Flat();
    m_touchMoveBackground->SetLocalPosition(engine::Vec3(m_moveTouchCenterPos, m_touchMoveBackground->LocalPosition().z));
    m_moveScreenDir.SetZero();
}
void TouchMove::OnPointUp(engine::PointerData& event) {
    if (m_moveTouchPress && event.id == m_moveTouchFingerId) DoMovePointUp();
}

void TouchMove::DoMovePointUp() {
    m_moveTouchPress = false;
    // BreakMove may come before any press; the stick is then still at rest, so its present place
    // is the one to keep.
    if (!m_moveTouchInitPos) m_moveTouchInitPos = m_touchMoveBackground->LocalPosition().Flat();
    m_touchMoveBackground->SetLocalPosition(engine::Vec3(*m_moveTouchInitPos));
    m_touchMoveButton->SetLocalPosition({0, 0, m_touchMoveButton->LocalPosition().z});
    m_moveScreenDir.SetZero();
    m_moveTouchFingerId = -1;
    InPutSys::Instance().OnUIManualStop();
    m_arrow->SetActive(false);
}

void TouchMove::OnUpdate() {
    // A touch can vanish without an up event, and the stick would then go on steering.
    if (m_moveTouchPress && !IsFingerThere()) {
        DLogger::Error("invalid fingerId[{0}]", m_moveTouchFingerId);
        DoMovePointUp();
    }
    if (m_moveTouchPress) UpdateTouchMovePos();
    if (DPlatform::IsPcOrEditorPlatform()) UpdateKeyMove();
}

void TouchMove::UpdateTouchMovePos() {
    constexpr float kReach = 50, kDeadZone = 10;
    const Vec2 offset = FingerPos() - m_moveTouchCenterPos;
    const float length = Length(offset);
    // Shortens the offset to the reach and keeps its direction: (60, 80) has length 100 and
    // becomes (30, 40).
    const Vec2 knob = length > kReach ? offset * (kReach / length) : offset;
    m_touchMoveButton->SetLocalPosition(engine::Vec3(knob, m_touchMoveButton->LocalPosition().z));
    // Each axis has its own dead zone, tested on the raw offset but filled from the knob. An
    // offset of (60, 8) gives about (49.6, 0), so a nearly level pull runs exactly level.
    m_moveScreenDir.Set(std::abs(offset.x) >= kDeadZone ? knob.x : 0, std::abs(offset.y) >= kDeadZone ? knob.y : 0);
    m_arrow->SetActive(true);
    // A zero offset has no direction, so the arrow keeps its last one.
    if (length > 0) m_arrow->SetUp(engine::Vec3(offset));
}

void TouchMove::UpdateKeyMove() {
    const engine::Input& input = engine::Input::Instance();
    const float x = input.Axis("Horizontal"), y = input.Axis("Vertical");
    const bool steers = std::abs(x) > 0.01f || std::abs(y) > 0.01f;
    // The exchange yields the state before, so the stop goes out once when the keys are let go and
    // not in each idle frame.
    if (std::exchange(m_keyControl, steers) && !steers) InPutSys::Instance().OnUIManualStop();
    m_keyMoveScreenDir.Set(x, y);
}
