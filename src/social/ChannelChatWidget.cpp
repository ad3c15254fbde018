/*
 * Shows the messages of one channel or private partner in a recycling list, and decides whether it
 * jumps to the end or stays where the player is reading. SetChannel only stores the choice, so
 * UpdateChatMsg has to follow. Each update takes a new copy into m_messages, from which
 * CreateChatItem builds the rows.
 */
#include "social/ChannelChatWidget.h"

#include <algorithm>

#include "events/IChatUI.h"
#include "events/IFriendUI.h"

void ChannelChatWidget::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddChatDetailMsg, {this, &ChannelChatWidget::OnNewMessage});
    AddUIEvent(IChatUI_Event::OnChatTranslate, {this, &ChannelChatWidget::OnChatTranslate});
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &ChannelChatWidget::OnNewMessage});  // names and faces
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
    // Private messages without text get no row; those of other channels are returned as they come.
    std::erase_if(messages, [](const ChatData& message) { return message.chatText.empty(); });
    return messages;
}

void ChannelChatWidget::UpdateChatMsg(bool isInit) {
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    // Has to be asked before SetCount, while the list still stands on the old messages. An empty
    // list counts as read to its end.
    const bool sawLast = m_messages.empty() || list->ShownEntry(static_cast<std::int32_t>(m_messages.size()) - 1);
    const ChatSys::Messages before = std::exchange(m_messages, GetChatDataList());
    const auto count = static_cast<std::int32_t>(m_messages.size());
    list->SetCount(count, false);
    if (count == 0) return;
    const ChatData& last = m_messages.back();
    // A full channel keeps its size when a message arrives, so the last ids are compared too.
    // before.back() is reached only when there were at least as many messages before as now, hence
    // at least one.
    const bool isNew = m_messages.size() > before.size() || last.chatId != before.back().chatId;
    // An own message moves the list to the end even from further up, unless it is marked as read.
    if (isInit || (isNew && (sawLast || (last.isSelfSend && !last.isPrivateRead)))) list->MoveTo(count - 1);
    else Stay(before);
}

// A full channel loses its oldest messages: the others stay where they are read.
void ChannelChatWidget::Stay(const ChatSys::Messages& before) {
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    const auto first = std::ranges::find(before, m_messages.front().chatId, &ChatData::chatId);
    // The place of the oldest remaining message in the old list is the number of messages lost. If
    // ids 11 to 60 become 13 to 62, gone is 2 and the row at index 10 has to move to 8.
    const auto gone = first == before.end() ? 0 : static_cast<std::int32_t>(first - before.begin());
    for (const Ref<engine::ListEntry>& entry : list->ShownEntries()) {
        if (gone == 0 || entry->Index() <= gone) continue;
        const Node &view = list->Owner(), &row = entry->Owner();
        // The distance of the row from the top edge of the view goes along with the new index, so
        // the text does not jump under the reader.
        const float top = view.ToLocal(row.ToWorld({0, row.LocalRect().Top(), 0})).y;
        return list->MoveTo(entry->Index() - gone, view.LocalRect().Top() - top);
    }
    list->Refresh();
}

void ChannelChatWidget::OnChatTranslate(ChatData) {
    m_messages = GetChatDataList();
    m_loopScrollWidget->LoopRectView()->Reset();
}

UIBase::Ref<engine::ListEntry> ChannelChatWidget::CreateChatItem(RecyclingList&, std::int32_t index) {
    if (index < 0 || index >= std::ssize(m_messages)) return nullptr;
    const Ref<ChatItem> item = m_loopScrollWidget->CreateItem();
    item->UpdateInfo(m_messages[static_cast<std::size_t>(index)]);
    item->UpdateItem(index);
    return item->LoopItem();
}
