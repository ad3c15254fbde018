/*
 * Shows a system message under the channel's name and returns the height it needs: the text's,
 * measured after the new words are set, plus 10.
 */
#include "social/ChatSystemItem.h"

#include "social/ChatConfigMgr.h"
#include "ui/RichTextItem.h"

void ChatSystemItem::ScriptGenerator() {
    Bind(m_textChannel, "m_dimgChannel/m_textChannel");
    Bind(m_richTextContent, "m_richTextContent");
}

float ChatSystemItem::UpdateInfo(const ChatData& message) {
    m_textChannel->SetText(ChatConfigMgr::Instance().GetChannelName(net::CS_CHAT_SYSTEM));
    m_richTextContent->UpdateLabel(message.chatText);
    return m_richTextContent->Height() + 10;
}
