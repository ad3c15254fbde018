/*
 * Lets a finger raise a lying candle by turning it about its foot. Down takes the grip, Drag turns
 * the candle, and Up decides from the final angle whether it stands or falls back. A candle that
 * stands swaps its pictures, sounds and tells the window through an event.
 */
#include "tasks/PlaceCandlesGameUIItem.h"

#include <algorithm>

#include "events/IMiniGameUI.h"
#include "tasks/MiniGameBaseUI.h"
#include "ui/AudioSys.h"

using engine::PointerData;
using engine::PointerEvent;

namespace {

constexpr float kLying = 275, kNearlyUp = 335;  // degrees

}  // namespace

void PlaceCandlesGameUIItem::ScriptGenerator() {
    Bind(m_goNormal, "m_goNormal");
    Bind(m_goFail, "m_goFail");
    Bind(m_goFailShadow, "m_goFail/m_goFailShadow");
    Bind(m_goFailCandle, "m_goFail/m_goFailCandle");
    constexpr std::uint32_t kEffectFlame = 66;
    MiniGameBaseUI::CreateEffect(kEffectFlame, FindChild("m_goNormal/m_tfEffectNode"));
    const auto fingers = m_goFailCandle->Find("Candle")->GetOrAdd<engine::EventTrigger>();
    fingers->Add(PointerEvent::Down, {this, &PlaceCandlesGameUIItem::OnPointerDown});
    fingers->Add(PointerEvent::Drag, {this, &PlaceCandlesGameUIItem::OnDrag});
    fingers->Add(PointerEvent::Up, {this, &PlaceCandlesGameUIItem::OnPointerUp});
}

void PlaceCandlesGameUIItem::ResetFailState() {
    m_goFailCandle->SetLocalScale({1, 1, 1});
    m_goFailCandle->SetLocalEuler({0, 0, kLying});
    m_goFailShadow->SetActive(true);
    // Just one of the two pictures shows, chosen by m_bFail, so the flag must be set before this
    // is called.
    m_goFail->SetActive(m_bFail);
    m_goNormal->SetActive(!m_bFail);
}

engine::Vec2 PlaceCandlesGameUIItem::FromFoot(const PointerData& data) const {
    return Finger::PlaceIn(*m_rectTransform, data.position) - node()->LocalPosition().Flat();
}

void PlaceCandlesGameUIItem::OnPointerDown(PointerData& data) {
    // The lock is tested first, so a locked candle does not take the grip and later drags are
    // ignored.
    if (!CanOperate || !m_grip.Take(data)) return;
    m_goFailShadow->SetActive(false);
    m_goFailCandle->SetLocalScale({1.05f, 1.05f, 1});
}

// Its top is a little above the finger. It turns no further down than it lay, and stands once it is nearly upright.
void PlaceCandlesGameUIItem::OnDrag(PointerData& data) {
    if (!m_grip.Is(data)) return;
    constexpr float kAbove = 80;
    const engine::Vec2 finger = FromFoot(data);
    m_goFailCandle->SetUp({finger.x, finger.y + kAbove});
    const float angle = engine::WrapDegrees(m_goFailCandle->LocalEuler().z);
    // A finger 80 to the right and level with the foot points the candle along (80, 80), which is
    // 315 degrees and is kept. An angle of 340 becomes 0, and 260 is held at 275. A finger
    // straight above or left of the foot also gives 0.
    m_goFailCandle->SetLocalEuler({0, 0, finger.x <= 0 || angle >= kNearlyUp ? 0 : std::max(angle, kLying)});
}

void PlaceCandlesGameUIItem::OnPointerUp(PointerData& data) {
    if (!m_grip.Release(data)) return;
    // OnDrag writes an exact 0 when the candle is up, so the comparison needs no tolerance. A
    // press without a drag leaves it at 275, still lying.
    m_bFail = m_goFailCandle->LocalEuler().z != 0;
    ResetFailState();
    if (m_bFail) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCandle);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCandleFire);
    // Sent last, because the window asks BFail of every candle when it hears this.
    GameEvent::Get<IMiniGameUI>()->OnPlaceCandlesStateChange();
}
