/*
 * Keeps an input line and the draft of one chat type in step: typing stores the draft, and
 * ShowDraft puts it back into the line. Without a match neither does anything.
 */
#include "MeetingChatInputMgr.h"

#include "battle/Battle.h"
#include "battle/BattleChatMgr.h"
#include "battle/BattleContext.h"

MeetingChatInputMgr::MeetingChatInputMgr(std::int32_t type, Ref<engine::InputField> input, Ref<RichTextItem> richText)
    : ChatInputLine(input, richText, 60), m_type(type) {
    // Comes before the handler is added, so this first fill is not stored again.
    ShowDraft();
    m_chatInput->OnValueChanged().Add({this, &MeetingChatInputMgr::KeepDraft});
}

void MeetingChatInputMgr::Say() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    // Taken before Clear, which empties the line it is read from.
    const std::string text = GetInputInfo();
    Clear();
    battle->ChatMgr().SayDraft(m_type, text);
}

void MeetingChatInputMgr::ShowDraft() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const std::string draft = battle->ChatMgr().drafts[m_type];
    m_chatInput->SetText(draft);  // which is kept as the draft again
}
void MeetingChatInputMgr::KeepDraft(std::string text) {
    if (const auto battle = BattleContext::CurBattle()) battle->ChatMgr().drafts[m_type] = std::move(text);
}
