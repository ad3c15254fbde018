/*
 * Counts down to the start of a match next to a chat. RefreshLeftTime takes the seconds from the
 * room's status and starts a timer that counts on locally until the next status corrects it.
 * Hiding the widget ends the chat.
 */
#include "BattleWaitPlayerUI.h"

#include <algorithm>

#include "WaitRoomChatWidget.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"

void BattleWaitPlayerUI::ScriptGenerator() {
    Bind(m_textLeftTime, "m_textLeftTime");
    Bind(m_tfChatNode, "m_tfChatNode");
}
void BattleWaitPlayerUI::BindMemberProperty() { m_chatWidget = CreateWidgetByType<WaitRoomChatWidget>(m_tfChatNode); }
// The match begins: nobody talks there any more.
void BattleWaitPlayerUI::OnHidden() {
    if (m_chatWidget) m_chatWidget->Destroy();
}
// A hidden widget has already destroyed its chat, so visibility is checked first.
bool BattleWaitPlayerUI::CloseChat() { return Visible() && m_chatWidget && m_chatWidget->CloseInput(); }
void BattleWaitPlayerUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void BattleWaitPlayerUI::RefreshLeftTime() {
    const auto battle = BattleContext::CurBattle();
    // A negative time counts as 0. Without a status the last known time is kept.
    if (const auto status = battle ? battle->GetSvrRoomStatusData() : nullptr) m_leftTime = std::max(status->LevelStatusLeftTime, 0);
    ShowLeftTime();
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "BattleWaitPlayerUI", 1, {this, &BattleWaitPlayerUI::UpdateLeftTime});
}

void BattleWaitPlayerUI::ShowLeftTime() {
    constexpr std::int32_t kTextStartsIn = 20510007;
    m_textLeftTime->SetText(TextConfigMgr::Instance().GetText(kTextStartsIn, m_leftTime));
}
// From 3 the label shows 3, 2 and 1. The next tick reaches 0 and stops the timer without a new
// text, so the 1 stays.
void BattleWaitPlayerUI::UpdateLeftTime() {
    if (--m_leftTime > 0) return ShowLeftTime();
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
}
