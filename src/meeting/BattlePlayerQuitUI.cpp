/*
 * Plays a queue of names one at a time. DisplayPopTips adds a name, ShowNext puts the front one on
 * the label, and OnUpdate runs its clock and drops it when its time is over.
 */
#include "BattlePlayerQuitUI.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"

void PlayerQuitItem::ScriptGenerator() {
    Bind(m_textQuitTips, "m_textQuitTips");
    m_ground = m_textQuitTips->Owner().Get<Image>();
    // Read this before the first SetColor, which overwrites the alpha set in the layout.
    m_groundAlpha = m_ground->Alpha();
    SetColor(1, 0, 0, 0);
}
void PlayerQuitItem::SetTipsTxt(const std::string& name) {
    constexpr std::int32_t kTextLeft = 20100018;
    m_textQuitTips->SetText(TextConfigMgr::Instance().GetText(kTextLeft, name));
    SetColor(1, 0, 0, 0);
}
void PlayerQuitItem::SetColor(float r, float g, float b, float a) {
    m_textQuitTips->SetColor({r, g, b, a});
    m_ground->SetAlpha(m_groundAlpha * a);
}

void BattlePlayerQuitUI::DisplayPopTips(std::string name) {
    Show(true);
    m_nameQueue.push_back(std::move(name));
    // While a line plays the name only waits; OnUpdate gets to it later.
    if (!IsShow) ShowNext();
}

void BattlePlayerQuitUI::ShowNext() {
    m_countTime = 0;
    IsShow = !m_nameQueue.empty();
    if (IsShow) m_playerQuitItem->SetTipsTxt(m_nameQueue.front());
}

void BattlePlayerQuitUI::OnUpdate() {
    if (!IsShow) return;
    const float fadeOut = m_alphaChangedTime + m_stayTime, end = fadeOut + m_alphaChangedTime;
    const float before = m_countTime;
    if (before >= end) {
        // The shown name stays in the queue until now, so it must go before ShowNext looks at the
        // front.
        m_nameQueue.pop_front();
        return ShowNext();
    }
    m_countTime += GameTime::deltaTime;
    // The frame that crosses 0.5 still comes here, and min holds it at full alpha.
    if (before < m_alphaChangedTime) m_playerQuitItem->SetColor(1, 0, 0, std::min(m_countTime / m_alphaChangedTime, 1.0f));
    else if (before >= fadeOut) m_playerQuitItem->SetColor(1, 0, 0, std::clamp(1 - m_countTime / end, 0.0f, 1.0f));
}
