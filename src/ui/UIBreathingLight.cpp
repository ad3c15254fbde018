/*
 * Runs a tween that goes back and forth over a label's alpha. Destroy cancels it and clears the
 * id, after which it can be started again.
 */
#include "UIBreathingLight.h"

static const engine::RegisterComponent<UIBreathingLight> registered;

void UIBreathingLight::ShowBreathingLightEffect() {
    if (!m_vyxText) m_vyxText = Owner().Get<engine::Label>();
    if (!m_vyxText || m_loopTweenId != engine::Tween::kNone) return;
    // Red, green and blue are read once, here; each update changes only the alpha.
    m_oldColor = m_vyxText->Color();
    m_loopTweenId = engine::Tween::Value(&m_vyxText->Owner(), m_startAlpha, m_endAlpha, m_animTime, {this, &UIBreathingLight::OnUpdateValue}).PingPong().Id();
}

void UIBreathingLight::OnUpdateValue(float alpha) {
    if (m_vyxText) m_vyxText->SetColor({m_oldColor.r, m_oldColor.g, m_oldColor.b, alpha});
}

void UIBreathingLight::Destroy() {
    engine::Tween::Cancel(m_loopTweenId);
    m_loopTweenId = engine::Tween::kNone;
}
