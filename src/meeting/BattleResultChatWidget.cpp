/*
 * Adds an unread dot to the match chat, lit by lines that come while the input panel is closed.
 */
#include "BattleResultChatWidget.h"

#include "battle/RealTimeTalkMgr.h"
#include "ui/UIEffectHelper.h"

void BattleResultChatWidget::BindMemberProperty() {
    constexpr std::uint32_t kTwinkle = 1;
    MatchChatWidget::BindMemberProperty();
    m_tfRedChat = FindChild("Buttons/m_btnChat/m_tfRedChat");
    UIEffectHelper::CreateUIEffectGoById(kTwinkle, m_tfRedChat);
    m_tfRedChat->SetActive(false);
    // The dead and the living hear each other again.
    RealTimeTalkMgr::Instance().OnSceneLeave();
    RealTimeTalkMgr::Instance().OnSceneEnter();
}

void BattleResultChatWidget::UpdateInfo() {
    MatchChatWidget::UpdateInfo();
    if (HasLines() && !m_goInputNode->Active()) m_tfRedChat->SetActive(true);
}
void BattleResultChatWidget::OnClickChatBtn() {
    MatchChatWidget::OnClickChatBtn();
    // The base call may open or close the panel, so its state is read only afterwards; opening it
    // clears the dot.
    if (m_goInputNode->Active()) m_tfRedChat->SetActive(false);
}
