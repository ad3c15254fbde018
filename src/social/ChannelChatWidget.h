// The messages of a channel or a private conversation.
#pragma once
#include "social/ChatItem.h"
#include "ui/UILoopRectViewWidget.h"

class ChannelChatWidget : public UIWindowWidget {
public:
    void SetChannel(std::int32_t channel, std::uint64_t roleId);
    // Who reads older messages is not disturbed but by an own one.
    void UpdateChatMsg(bool isInit);

protected:
    void RegisterEvent() override;
    void OnCreate() override;

private:
    ChatSys::Messages GetChatDataList() const;
    Ref<engine::ListEntry> CreateChatItem(RecyclingList& list, std::int32_t index);
    void Stay(const ChatSys::Messages& before);
    void OnNewMessage() { UpdateChatMsg(false); }
    void OnChatTranslate(ChatData translated);

    Ref<UILoopRectViewWidget<ChatItem>> m_loopScrollWidget;
    std::int32_t m_curChannel = 0;
    std::uint64_t m_roleId = 0;
    ChatSys::Messages m_messages;
};
