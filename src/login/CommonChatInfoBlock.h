// The latest lines of the chats, outside the chat window. A touch opens that.
#pragma once
#include "social/ChatData.h"
#include "ui/UILoopRectViewWidget.h"

class HomeChatInfoBlockItem;

class CommonChatInfoBlock : public UIWindowWidget {
public:
    // The channel with which the chat window opens.
    void InitClickType(net::CS_CHAT_TYPE channelType) { m_channelType = channelType; }
    void UpdateInfo();

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override { UpdateInfo(); }
    void OnVisible() override;

private:
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void OnClickOpenChatBtn();

    Ref<UILoopRectViewWidget<HomeChatInfoBlockItem>> m_chatWidget;
    std::vector<ChatData> m_itemList;  // the oldest first
    Ref<Node> m_goChatWidget, m_itemChat, m_goEmpty;
    net::CS_CHAT_TYPE m_channelType = net::CS_CHAT_WORLD;
};
