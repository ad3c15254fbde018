/*
 * A wheel turns a little each frame; a held hand brakes it to a stand, then it gains speed
 * backward, and reaching the target speed wins. The pointer handlers set flags, and OnUpdate acts
 * on them through ChangeSpeed and SpeedUpBackward. Letting go too early brings the wheel back to
 * its usual forward turn.
 */
#include "tasks/FindMemoryUI.h"

#include <algorithm>

#include "engine/Image.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<FindMemoryUI> registered;

void FindMemoryUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_imgRotation, "BG/m_imgRotation");
    Bind(m_imgBall, "BG/m_imgBall");
    const Ref<Node> hand = FindChild("BG/Image/m_tfInput");
    constexpr std::uint32_t kEffectTouchHere = 3;
    CreateEffect(kEffectTouchHere, hand);
    const auto fingers = hand->GetOrAdd<engine::EventTrigger>();
    fingers->Add(engine::PointerEvent::Down, {this, &FindMemoryUI::PointerDown});
    fingers->Add(engine::PointerEvent::Up, {this, &FindMemoryUI::PointerUp});
}

void FindMemoryUI::OnInitDataAction() {
    if (const auto config = Config()) {
        m_selfRotationRate = config->Param[0];
        m_addrate = config->Param[1];
        m_targetSpeed = config->Param[2];
        m_delayCloseTime = config->Param[3];
    }
    // Comes after the row is read, so that the wheel starts at the configured speed.
    m_curSpeed = m_selfRotationRate;
}

void FindMemoryUI::CreateBallEffect() {
    constexpr std::uint32_t kEffectStirs = 4;
    // The ball carries one effect at a time, so the former one goes first.
    UIEffectHelper::DestroyGoUiEffect(m_ballEffect);
    m_ballEffect = CreateEffect(kEffectStirs, &m_imgBall->Owner());
}

void FindMemoryUI::PointerDown(engine::PointerData& data) {
    // Press stands first so that the finger is counted even after the win. A second finger changes
    // nothing.
    if (!m_hold.Press(data) || m_isDone) return;
    CreateBallEffect();
    DSpriteHelper::SetSprite(m_imgBall, "icon_jiyiqiu_qiu2");
    m_slowdown = true;
}

void FindMemoryUI::PointerUp(engine::PointerData& data) {
    if (!m_hold.Release(data) || m_isDone) return;
    // Clearing both flags is what makes ChangeSpeed lead the wheel back, whether it was still
    // braking or already turning backward.
    m_slowdown = m_turnOffDone = false;
    DSpriteHelper::SetSprite(m_imgBall, "icon_jiyiqiu_qiu1");
}

void FindMemoryUI::OnUpdate() {
    if (!m_isDone) {
        ChangeSpeed();
        if (m_turnOffDone) SpeedUpBackward();
    }
    // m_curSpeed is the amount and m_value the direction. After the win both stay as they are, so
    // the wheel turns on backward until the window is gone.
    m_imgRotation->SetLocalEuler({0, 0, m_imgRotation->LocalEuler().z + m_curSpeed * static_cast<float>(m_value)});
}

void FindMemoryUI::ChangeSpeed() {
    if (m_slowdown) {
        // With the default values, 2.5 falls by 0.1 a frame, so the wheel stands after about 25
        // frames. Gaining 4 backward then takes about 40 more.
        m_curSpeed -= m_addrate;
        if (m_curSpeed > 0) return;
        m_curSpeed = 0;
        m_value = -1;
        m_slowdown = false;
        m_turnOffDone = true;
    } else if (m_value == -1 && !m_turnOffDone) {
        // Let go while turning backward: it brakes twice as fast as under the hand, and only at a
        // stand does the direction change. While m_turnOffDone is set, the speed belongs to
        // SpeedUpBackward.
        m_curSpeed -= 2 * m_addrate;
        if (m_curSpeed > 0) return;
        m_curSpeed = 0;
        m_value = 1;
    } else if (m_value == 1) {
        m_curSpeed = std::min(m_selfRotationRate, m_curSpeed + m_addrate);
    }
}

void FindMemoryUI::SpeedUpBackward() {
    m_curSpeed += m_addrate;
    if (m_curSpeed < m_targetSpeed) return;
    m_curSpeed = m_targetSpeed;
    m_turnOffDone = false;
    // From here on OnUpdate leaves the speed alone, and the pointer handlers no longer change the
    // ball.
    m_isDone = true;
    CreateBallEffect();
    DSpriteHelper::SetSprite(m_imgBall, "icon_jiyiqiu_qiu3");
    TaskComplete(true, m_delayCloseTime, true);
}
