/*
 * Runs a game in two steps: a letter is dragged down within its holder, then a downward swipe
 * closes it. Releasing the letter far enough down turns on the close box, whose own handler waits
 * for the swipe. After that the opened letter replaces the holder, slides for a moment, and the
 * task is reported when the slide ends. The grip ties the drag to the finger that took the letter.
 */
#include "TakeLetterGameUI.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "ui/AudioSys.h"

using engine::PointerEvent;
using engine::Tween;

static const RegisterWindow<TakeLetterGameUI> registered;

void TakeLetterGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_goUnlockLetter, "BG/m_goUnlockLetter");
    Bind(m_tfLetter, "BG/m_goUnlockLetter/Mask/Holder/m_tfLetter");
    Bind(m_goCloseBox, "BG/m_goUnlockLetter/m_goCloseBox");
    Bind(m_goOpenLetter, "BG/m_goOpenLetter");
    Bind(m_textTip, "BG/m_textTip");
}

void TakeLetterGameUI::BindMemberProperty() {
    const auto letter = m_tfLetter->GetOrAdd<engine::EventTrigger>();
    letter->Add(PointerEvent::Down, {this, &TakeLetterGameUI::OnPointerDown});
    letter->Add(PointerEvent::Drag, {this, &TakeLetterGameUI::OnDrag});
    letter->Add(PointerEvent::Up, {this, &TakeLetterGameUI::OnPointerUp});
    m_goCloseBox->GetOrAdd<engine::EventTrigger>()->Add(PointerEvent::Up, {this, &TakeLetterGameUI::OnPointerUpCloseLetter});
}

void TakeLetterGameUI::OnInitDataAction() {
    constexpr std::int32_t kPullDown = 20500003;
    ChangeLetterState(true);
    m_textTip->SetText(TextConfigMgr::Instance().GetText(kPullDown));
}
// Not the end of the game: the server does not hear of that here.
void TakeLetterGameUI::OnDestroy() {}

void TakeLetterGameUI::ChangeLetterState(bool isOpen) {
    m_goUnlockLetter->SetActive(isOpen);
    m_goOpenLetter->SetActive(!isOpen);
    // Off in both states; only a letter released low enough turns it on.
    m_goCloseBox->SetActive(false);
}

// ---- the letter

void TakeLetterGameUI::OnPointerDown(PointerData& pointer) {
    // Measured in the parent's space, which stays still while the letter moves, so later
    // differences are true finger movement.
    if (m_grip.Take(pointer)) m_oldPlace = Finger::PlaceIn(*m_tfLetter->Parent(), pointer.position).y;
}

void TakeLetterGameUI::OnDrag(PointerData& pointer) {
    if (!m_grip.Is(pointer)) return;
    constexpr float kOut = -200, kIn = 0;
    const float finger = Finger::PlaceIn(*m_tfLetter->Parent(), pointer.position).y;
    const engine::Vec3 place = m_tfLetter->LocalPosition();
    // Adds the finger's movement since the last event, so the letter doesn't jump to the finger.
    // At -150 a move of -80 would give -230, which is held at -200.
    m_tfLetter->SetLocalPosition({place.x, std::clamp(place.y + finger - m_oldPlace, kOut, kIn), 0});
    // Updated even when the letter is stopped at a limit, so it follows at once when the finger
    // turns back.
    m_oldPlace = finger;
}

void TakeLetterGameUI::OnPointerUp(PointerData& pointer) {
    constexpr float kPulledOut = -190;
    constexpr std::int32_t kSwipeDown = 20500004;
    // The letter needn't reach the full -200: -195 is enough, -180 isn't.
    if (!m_grip.Release(pointer) || m_tfLetter->LocalPosition().y > kPulledOut) return;
    m_goCloseBox->SetActive(true);
    m_textTip->SetText(TextConfigMgr::Instance().GetText(kSwipeDown));
}

// ---- the holder

void TakeLetterGameUI::OnPointerUpCloseLetter(PointerData& pointer) {
    constexpr float kSwipe = 50;
    // Down is the smaller y: pressed at 300 and released at 240 gives 60, which counts, while an
    // upward swipe gives a negative number.
    if (pointer.pressPosition.y - pointer.position.y >= kSwipe) CloseLetterOver();
}

void TakeLetterGameUI::CloseLetterOver() {
    constexpr float kHeight = 20, kSlides = 2;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameTakeLetter);
    m_textTip->Owner().SetActive(false);
    ChangeLetterState(false);
    // Set before the slide, as GameComplete runs only 2 seconds later.
    m_isWon = true;
    Tween::MoveLocalY(m_goOpenLetter, kHeight, kSlides).OnComplete({this, &TakeLetterGameUI::GameComplete});
}
