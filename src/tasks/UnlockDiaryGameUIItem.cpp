/*
 * Makes an endless wheel out of ten labels on a moving strip. A drag moves the strip with the
 * finger; the release picks a digit to stop at, and OnUpdate brakes the strip until it is there
 * and raises the event. Every move goes through MoveStrip, which turns the height into a step and
 * has PlaceDigits lay the labels anew when the digit changes.
 */
#include "tasks/UnlockDiaryGameUIItem.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/VyxMath.h"
#include "engine/Label.h"
#include "events/IMiniGameUI.h"
#include "ui/AudioSys.h"

using engine::PointerData;
using engine::PointerEvent;

namespace {

constexpr std::int32_t kDigits = 10;

// The remainder of a negative number is negative in C++, hence the second round: -3 stays -3, then
// becomes 7.
std::int32_t Wrapped(std::int32_t number) { return (number % kDigits + kDigits) % kDigits; }

}  // namespace

void UnlockDiaryGameUIItem::ScriptGenerator() {
    Bind(m_tfNumberNode, "m_tfNumberNode");
    const Ref<Node> digit = FindChild("m_tfNumberNode/m_textNumber");
    digit->SetActive(false);
    m_textHightVal = digit->Height();
    for (std::int32_t i = 0; i < kDigits; ++i) {
        m_textList.push_back(digit->Copy(m_tfNumberNode, true));
        m_textList.back()->Get<Label>()->SetText(std::to_string(i));
    }
    PlaceDigits(0);
    const auto fingers = node()->GetOrAdd<engine::EventTrigger>();
    fingers->Add(PointerEvent::Down, {this, &UnlockDiaryGameUIItem::OnPointerDown});
    fingers->Add(PointerEvent::Drag, {this, &UnlockDiaryGameUIItem::OnDrag});
    fingers->Add(PointerEvent::Up, {this, &UnlockDiaryGameUIItem::OnPointerUp});
}

void UnlockDiaryGameUIItem::PlaceDigits(std::int32_t step) {
    m_curShowIndex = Wrapped(step);
    for (std::int32_t i = 0; i < kDigits; ++i) {
        constexpr std::int32_t kAbove = 4;
        // Spreads the digits from 4 rows above the shown one to 5 below. With 0 shown, 7 gets (7 +
        // 4) % 10 - 4 = -3 and stands three rows above it. The step added below cancels the height
        // of the strip itself.
        const std::int32_t offset = Wrapped(i - m_curShowIndex + kAbove) - kAbove;
        m_textList[static_cast<std::size_t>(i)]->SetLocalPosition({0, -m_textHightVal * static_cast<float>(step + offset), 0});
    }
}

void UnlockDiaryGameUIItem::MoveStrip(float y) {
    m_tfNumberNode->SetLocalPosition({0, y, 0});
    // With rows of 50 a height of 130 is step 3 and shows 3; a height of -60 is step -1 and shows
    // 9.
    const std::int32_t step = VyxMath::RoundToInt(y / m_textHightVal);
    if (Wrapped(step) == m_curShowIndex) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameUnlockDaiyBook_Code);
    PlaceDigits(step);
}

void UnlockDiaryGameUIItem::OnPointerDown(PointerData& data) {
    if (!m_canDrag || !m_grip.Take(data)) return;
    // A press catches a wheel that still runs; its event then waits until it comes to rest after a
    // release.
    m_isAutoMove = false;
    m_clickDownPos = m_oldPos = m_curPos = Finger::PlaceIn(*m_rectTransform, data.position).y;
    // Both heights are kept so that the strip follows from where it is, without a jump to the
    // finger.
    m_clickDownTransPos = StripY();
}

void UnlockDiaryGameUIItem::OnDrag(PointerData& data) {
    if (!m_canDrag || !m_grip.Is(data)) return;
    m_oldPos = std::exchange(m_curPos, Finger::PlaceIn(*m_rectTransform, data.position).y);
    MoveStrip(m_curPos - m_clickDownPos + m_clickDownTransPos);
}

void UnlockDiaryGameUIItem::OnPointerUp(PointerData& data) {
    // Release comes first so that it is also called when the wheel was locked during the drag.
    if (!m_grip.Release(data) || !m_canDrag) return;
    const float flick = std::clamp(m_curPos - m_oldPos, -m_textHightVal, m_textHightVal);
    m_isAutoMove = true;
    // The last move of the finger, at most one row, counts twice. With rows of 50, a strip at 70
    // and a move of 30 this is 130 / 50, so it stops at step 3.
    m_stopPosIndex = VyxMath::RoundToInt((StripY() + 2 * flick) / m_textHightVal);
    // Speed and braking are both twice the distance d, so the strip stops after one second and has
    // gone 2d - d = d. For d = 80 it starts at 160 a second. Both carry the sign of d, which
    // serves either direction.
    m_vSpeed = m_aSpeed = 2 * (m_textHightVal * static_cast<float>(m_stopPosIndex) - StripY());
}

void UnlockDiaryGameUIItem::OnUpdate() {
    if (!m_isAutoMove || !m_canDrag) return;
    MoveStrip(StripY() + m_vSpeed * GameTime::deltaTime);
    m_vSpeed -= m_aSpeed * GameTime::deltaTime;
    // Positive while the speed still has its first direction. With no distance to go it is 0, and
    // the wheel comes to rest at once.
    if (m_vSpeed * m_aSpeed > 0) return;
    m_isAutoMove = false;
    // Steps of a frame only come near the goal, so the strip is set on it exactly, before
    // listeners read the digit.
    MoveStrip(m_textHightVal * static_cast<float>(m_stopPosIndex));
    GameEvent::Get<IMiniGameUI>()->OnUnlockDiaryNumberChange();
}
