/*
 * Lets one press start a charge that fills a bar over time and then finishes the task.
 * OnClickPlayBtn sets m_bPlayAnim, OnUpdate adds up frame time while it is set, and at the full
 * time GameComplete shows the effects and reports success. ResetData brings the bar, the clock and
 * the button back to the start.
 */
#include "BaoHuZhaoGameUI.h"

#include "Feedback.h"
#include "core/GameTime.h"
#include "engine/Animation.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<BaoHuZhaoGameUI> registered;

void BaoHuZhaoGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_imgProgress, "BG/m_imgProgress");
    BindClick(m_btnPlay, "BG/m_btnPlay", &BaoHuZhaoGameUI::OnClickPlayBtn);
    Bind(m_goPressOff, "BG/m_btnPlay/m_goPressOff");
    Bind(m_goPressOn, "BG/m_btnPlay/m_goPressOn");
    Bind(m_imgFuWenDi, "BG/m_btnPlay/m_imgFuWenDi");
    Bind(m_imgFuWenLight, "BG/m_btnPlay/m_imgFuWenLight");
    Bind(m_tfEffectNode, "BG/m_tfEffectNode");
}

void BaoHuZhaoGameUI::OnCreate() {
    constexpr std::uint32_t kDome = 13, kRingOnGround = 14;
    for (const std::uint32_t effect : {kDome, kRingOnGround}) UIEffectHelper::CreateUIEffectGoById(effect, m_tfEffectNode);
    // The effects are made ahead under a hidden node, so GameComplete just has to switch it on.
    m_tfEffectNode->SetActive(false);
    m_flashAnimator = m_btnPlay->Owner().Get<engine::Animation>();
}

void BaoHuZhaoGameUI::ResetData() {
    m_bPlayAnim = false;
    m_playTime = 0;
    m_imgProgress->SetFillAmount(0);
    m_flashAnimator->SetEnabled(true);
    const auto config = Config();
    if (!config) return;
    m_curFuWenID = static_cast<std::int32_t>(config->Param[0]);
    // Whole seconds count: 3.7 becomes 3.
    m_maxPlayTime = std::trunc(config->Param[2]);
    m_autoCloseTime = config->Param[3];
    UpdateButtonImg();
}

void BaoHuZhaoGameUI::UpdateButtonImg() {
    m_goPressOff->SetActive(!m_bPlayAnim);
    m_goPressOn->SetActive(m_bPlayAnim);
    UICommonCfg::SetSprite(m_imgFuWenDi, UICommonCfg::GetBaoHuZhaoFuWenIcon(m_curFuWenID, true));
    UICommonCfg::SetSprite(m_imgFuWenLight, UICommonCfg::GetBaoHuZhaoFuWenIcon(m_curFuWenID, false));
}

void BaoHuZhaoGameUI::OnClickPlayBtn() {
    // Ignores presses after the charge is full. It also keeps a time of 0 from starting, so
    // OnUpdate does not divide by it. A press during the charge repeats the pop but does not
    // restart the clock.
    if (m_playTime >= m_maxPlayTime) return;
    m_bPlayAnim = true;
    m_flashAnimator->SetEnabled(false);
    // The animation is stopped first, so that it cannot write over this colour again.
    m_imgFuWenLight->SetColor({});
    UpdateButtonImg();
    Feedback::Pop(&m_btnPlay->Owner());
}

void BaoHuZhaoGameUI::OnUpdate() {
    if (!m_bPlayAnim) return;
    m_playTime += GameTime::deltaTime;
    m_imgProgress->SetFillAmount(m_playTime / m_maxPlayTime);
    if (m_playTime < m_maxPlayTime) return;
    // Cleared before finishing, so that the next frame does not complete the task a second time.
    m_bPlayAnim = false;
    GameComplete();
}

void BaoHuZhaoGameUI::GameComplete() {
    m_tfEffectNode->SetActive(true);
    TaskComplete(true, m_autoCloseTime, true);
}
