/*
 * Shows a message in one of three widgets and hides the other two, as a row of the list is used
 * for one message after another. The chosen widget fills itself and returns its height, from which
 * the row gets its own.
 */
#include "social/ChatItem.h"

#include "social/ChatPlayerItem.h"
#include "social/ChatSystemItem.h"

void ChatItem::ScriptGenerator() {
    m_sys = CreateWidget<ChatSystemItem>("m_itemSystem");
    m_playerSelf = CreateWidget<ChatPlayerItem>("m_itemPlayerSelf");
    m_playerOther = CreateWidget<ChatPlayerItem>("m_itemPlayerOther");
}

void ChatItem::UpdateInfo(const ChatData& message) {
    constexpr float kBetween = 50;
    // Private messages are counted by conversation, those of the other channels under role 0.
    ChatSys::Instance().RemoveUnRead(message.chatType == net::CS_CHAT_PRIATE ? message.roleID : 0, message.chatId);
    // Showing as a system message goes before the question who sent it.
    m_sys->Show(message.showAsSys);
    m_playerSelf->Show(!message.showAsSys && message.isSelfSend);
    m_playerOther->Show(!message.showAsSys && !message.isSelfSend);
    const float height = message.showAsSys    ? m_sys->UpdateInfo(message)
                         : message.isSelfSend ? m_playerSelf->UpdateInfo(message)
                                              : m_playerOther->UpdateInfo(message);
    m_go->SetHeight(height + kBetween);
}
