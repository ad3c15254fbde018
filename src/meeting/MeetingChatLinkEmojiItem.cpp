/*
 * Draws one expression from its config and, on a click, sends its format string as an AddInput
 * event for the chats to put into their input lines. Emoji packages ignore the click.
 */
#include "MeetingChatLinkEmojiItem.h"

#include "events/IBattleUI.h"
#include "ui/RichTextItem.h"

void MeetingChatLinkEmojiItem::ScriptGenerator() {
    Bind(m_richTextEmoji, "m_richTextEmoji");
    BindClickEvent({this, &MeetingChatLinkEmojiItem::OnClickEmojiItem});
}

void MeetingChatLinkEmojiItem::UpdateInfo(Ref<const ResDef::ChatExpressionConfig> cfg) {
    m_curCfg = cfg;
    m_richTextEmoji->m_iconSize = 46;
    m_richTextEmoji->UpdateLabel(cfg->FormatStr);
}
void MeetingChatLinkEmojiItem::OnClickEmojiItem(MeetingChatLinkEmojiItem&) {
    if (!m_curCfg->IsEmojiPackage) GameEvent::Get<IBattleUI>()->AddInput(m_curCfg->FormatStr, m_curCfg->FormatStr);
}
