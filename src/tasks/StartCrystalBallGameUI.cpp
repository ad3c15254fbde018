/*
 * Runs a press-and-hold game: while the ball is held, the hands first move towards it, then it
 * glows and grows until the task is completed. Press starts the hand phase, OnUpdate advances the
 * phases from one running press time, and letting go too early puts everything back to the start.
 * Once the play is over, neither a press nor a release changes the picture.
 */
#include "StartCrystalBallGameUI.h"

#include "core/GameTime.h"
#include "engine/Image.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<StartCrystalBallGameUI> registered;

void StartCrystalBallGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_tfClickBox, "BG/Ball/m_tfClickBox");
    Bind(m_imgShuiJingQiu, "BG/Ball/m_tfClickBox/m_imgShuiJingQiu");
    Bind(m_tfEffectNode, "BG/m_tfEffectNode");
    Bind(m_imgLeftHand, "BG/Hands/m_imgLeftHand");
    Bind(m_imgRightHand, "BG/Hands/m_imgRightHand");
}

void StartCrystalBallGameUI::BindMemberProperty() {
    const auto fingers = m_tfClickBox->GetOrAdd<engine::EventTrigger>();
    fingers->Add(engine::PointerEvent::Down, {this, &StartCrystalBallGameUI::OnPress});
    fingers->Add(engine::PointerEvent::Up, {this, &StartCrystalBallGameUI::OnRelease});
}

void StartCrystalBallGameUI::OnCreate() {
    constexpr std::uint32_t kGlow = 16, kGrows = 17, kWakes = 18;
    // The effects are made once and then only shown or hidden. They have to exist before
    // ResetGameState, which hides all three.
    m_playNormalEffect = UIEffectHelper::CreateUIEffectGoById(kGlow, m_tfEffectNode);
    m_playGrowEffect = UIEffectHelper::CreateUIEffectGoById(kGrows, m_tfEffectNode);
    m_playOverBreakEffect = UIEffectHelper::CreateUIEffectGoById(kWakes, m_tfEffectNode);
}

void StartCrystalBallGameUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    m_handMoveTime = config->Param[0];
    m_effectPlayTime = config->Param[1];
    m_autoCloseTime = config->Param[2];
    ResetGameState();
}

void StartCrystalBallGameUI::ResetGameState() {
    m_playType = PlayType::None;
    m_pressTime = 0;
    // Reads m_playType, so the state is set back first.
    UpdatePlayStateImg();
    PlaceHands(0);
    m_imgShuiJingQiu->SetLocalScale({1, 1, 1});
    for (const auto& effect : {m_playNormalEffect, m_playGrowEffect, m_playOverBreakEffect}) effect->SetActive(false);
}

void StartCrystalBallGameUI::OnPress(engine::PointerData& data) {
    // The press is recorded before the state is tested, so the hold knows of the finger even when
    // the play is over.
    if (!m_hold.Press(data) || m_playType == PlayType::Over) return;
    m_isPress = true;
    m_playType = PlayType::MoveHand;
}
void StartCrystalBallGameUI::OnRelease(engine::PointerData& data) {
    if (!m_hold.Release(data)) return;
    m_isPress = false;
    if (m_playType != PlayType::Over) ResetGameState();
}

void StartCrystalBallGameUI::OnUpdate() {
    if (!m_isPress) return;
    m_pressTime += GameTime::deltaTime;
    // One phase runs per frame, so the ball starts to grow on the frame after the hands arrive.
    if (m_playType == PlayType::MoveHand) UpdatePlayHand();
    else if (m_playType == PlayType::PlayEffect) UpdatePlayEffect();
}

void StartCrystalBallGameUI::PlaceHands(float part) {
    constexpr engine::Vec3 kLeftAway{-258, -118}, kRightAway{285, -118}, kLeftNear{-145, -44}, kRightNear{166, -44};
    // Moves in a straight line from away at 0 to near at 1. Halfway, the left hand is at (-201.5,
    // -81).
    m_imgLeftHand->Owner().SetLocalPosition(kLeftAway + (kLeftNear - kLeftAway) * part);
    m_imgRightHand->Owner().SetLocalPosition(kRightAway + (kRightNear - kRightAway) * part);
}

void StartCrystalBallGameUI::UpdatePlayStateImg() {
    const char* hand = m_playType == PlayType::PlayEffect ? "icon_sjq_shou2" : "icon_sjq_shou1";
    DSpriteHelper::SetSprite(m_imgLeftHand, hand);
    DSpriteHelper::SetSprite(m_imgRightHand, hand);
}

void StartCrystalBallGameUI::UpdatePlayHand() {
    const bool isNear = m_pressTime >= m_handMoveTime;
    // Stops at 1 when a long frame overshoots. A move time of 0 counts as near at once, so nothing
    // is divided by it.
    PlaceHands(isNear ? 1 : m_pressTime / m_handMoveTime);
    if (!isNear) return;
    m_playType = PlayType::PlayEffect;
    UpdatePlayStateImg();
    m_playNormalEffect->SetActive(true);
    m_playGrowEffect->SetActive(true);
}

void StartCrystalBallGameUI::UpdatePlayEffect() {
    constexpr float kGrowsBy = 0.12f;
    // The press time runs on from the hand phase, so that part is taken off. With 1 second for the
    // hands and 2 for the effect, a press of 2 seconds gives 1 second of glow and a scale of 1.06.
    const float glowing = m_pressTime - m_handMoveTime;
    if (glowing < m_effectPlayTime) {
        const float scale = 1 + kGrowsBy * glowing / m_effectPlayTime;
        return m_imgShuiJingQiu->SetLocalScale({scale, scale, 1});
    }
    // Stops OnUpdate, so the task is completed once even if the finger stays down. Over then keeps
    // OnRelease from resetting the finished picture.
    m_isPress = false;
    m_playType = PlayType::Over;
    m_playOverBreakEffect->SetActive(true);
    TaskComplete(true, m_autoCloseTime, true);
}
