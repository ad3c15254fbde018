/*
 * Runs a press-and-hold round: a finger on the press box starts a timer, each update adds frame
 * time and fills the bar, and reaching the needed time reports the task as done. Letting go too
 * early puts everything back to the start. The pressed flag gates the timer, while the elapsed
 * time tells a finished round from a broken-off one.
 */
#include "StartFireCupGameUI.h"

#include "Feedback.h"
#include "core/GameTime.h"
#include "engine/Image.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<StartFireCupGameUI> registered;

void StartFireCupGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_tfEffectNode, "BG/m_tfEffectNode");
    Bind(m_imgProgress, "BG/m_imgProgress");
    Bind(m_tfPressBox, "BG/m_tfPressBox");
    Bind(m_imgBaoShi, "BG/m_tfPressBox/m_imgBaoShi");
    Bind(m_tfBaoShiEffectNode, "BG/m_tfPressBox/m_tfBaoShiEffectNode");
}

void StartFireCupGameUI::BindMemberProperty() {
    const auto fingers = m_tfPressBox->GetOrAdd<engine::EventTrigger>();
    fingers->Add(engine::PointerEvent::Down, {this, &StartFireCupGameUI::OnPointerDown});
    fingers->Add(engine::PointerEvent::Up, {this, &StartFireCupGameUI::OnPointerUp});
}

void StartFireCupGameUI::OnCreate() {
    constexpr std::uint32_t kGlint = 19, kFlame = 20;
    UIEffectHelper::CreateUIEffectGoById(kGlint, m_tfBaoShiEffectNode);
    UIEffectHelper::CreateUIEffectGoById(kFlame, m_tfEffectNode);
}

void StartFireCupGameUI::OnInitDataAction() {
    // Without a config the defaults in the header stay, 5 to hold and 1 before closing.
    if (const auto config = Config()) {
        m_needPressTime = config->Param[0];
        m_autoCloseTime = config->Param[1];
    }
    ResetFireCupState();
}

void StartFireCupGameUI::ResetFireCupState() {
    m_isPress = false;
    m_pressTime = 0;
    m_imgProgress->SetFillAmount(0);
    m_tfEffectNode->SetActive(false);
    SetShuiJingShiImg();
}

void StartFireCupGameUI::SetShuiJingShiImg() {
    DSpriteHelper::SetSprite(m_imgBaoShi, m_isPress ? "icon_baoshi2" : "icon_baoshi1");
    m_tfBaoShiEffectNode->SetActive(!m_isPress);
}

void StartFireCupGameUI::OnPointerDown(engine::PointerData& data) {
    // Once the time is full, further presses are ignored, so a finished round can't start again.
    if (!m_hold.Press(data) || m_pressTime >= m_needPressTime) return;
    m_isPress = true;
    SetShuiJingShiImg();
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCleanPoisonGas);
    Feedback::Pop(&m_imgBaoShi->Owner());
}
void StartFireCupGameUI::OnPointerUp(engine::PointerData& data) {
    if (!m_hold.Release(data)) return;
    m_isPress = false;
    // A release after completion leaves the full bar and the flame in place. With 5 needed,
    // letting go at 4.9 loses all progress.
    if (m_pressTime < m_needPressTime) ResetFireCupState();
}

void StartFireCupGameUI::OnUpdate() {
    if (!m_isPress) return;
    m_pressTime += GameTime::deltaTime;
    // Held for 2 of 5 seconds, the bar stands at 0.4.
    m_imgProgress->SetFillAmount(m_pressTime / m_needPressTime);
    if (m_pressTime >= m_needPressTime) GameComplete();
}

void StartFireCupGameUI::GameComplete() {
    // Stops OnUpdate from adding time, so completion is reported once, even if the finger stays
    // down.
    m_isPress = false;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameFireCup);
    m_tfEffectNode->SetActive(true);
    TaskComplete(true, m_autoCloseTime, true);
}
