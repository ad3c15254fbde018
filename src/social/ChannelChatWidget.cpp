#include "social/ChannelChatWidget.h"

#include "events/IChatUI.h"

void ChannelChatWidget::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddChatDetailMsg, {this, &ChannelChatWidget::OnNewMessage});
    AddUIEvent(IChatUI_Event::OnChatTranslate, {this, &ChannelChatWidget::OnChatTranslate});
}

void ChannelChatWidget::OnCreate() {
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<ChatItem>>(m_go);
    m_loopScrollWidget->LoopRectView()->Init(0, this, &ChannelChatWidget::CreateChatItem);
}

void ChannelChatWidget::SetChannel(std::int32_t channel, std::uint64_t roleId) {
    m_curChannel = channel;
    m_roleId = roleId;
}

ChatSys::Messages ChannelChatWidget::GetChatDataList() const {
    if (m_curChannel != net::CS_CHAT_PRIATE) return ChatSys::Instance().GetChatData(m_curChannel);
    ChatSys::Messages messages = ChatSys::Instance().GetPrivateChatData(m_roleId);
    std::erase_if(messages, [](const ChatData& message) { return message.chatText.empty(); });
    return messages;
}

void ChannelChatWidget::UpdateChatMsg(bool isInit) {
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    const bool sawLast = m_messages.empty() || list->ShownEntry(static_cast<std::int32_t>(m_messages.size()) - 1);
    m_messages = GetChatDataList();
    const auto count = static_cast<std::int32_t>(m_messages.size());
    list->SetCount(count, false);
    if (count == 0) return;
    list->Refresh();
    const ChatData& last = m_messages.back();
    if (isInit || sawLast || (last.isSelfSend && !last.isPrivateRead)) list->MoveTo(count - 1);
}

// Until the messages are read again.
void ChannelChatWidget::OnChatTranslate(ChatData translated) {
    for (ChatData& message : m_messages)
        if (message.chatId == translated.chatId && message.roleID == translated.roleID) message = translated;
    m_loopScrollWidget->LoopRectView()->Reset();
}

UIBase::Ref<engine::ListEntry> ChannelChatWidget::CreateChatItem(RecyclingList&, std::int32_t index) {
    if (index < 0 || index >= std::ssize(m_messages)) return nullptr;
    const Ref<ChatItem> item = m_loopScrollWidget->CreateItem();
    item->UpdateInfo(m_messages[static_cast<std::size_t>(index)]);
    item->UpdateItem(index);
    return item->LoopItem();
}
