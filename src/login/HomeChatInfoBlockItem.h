// One chat line: its channel, who speaks, and the words. A touch opens the conversation.
#pragma once
#include "social/ChatData.h"
#include "ui/UILoopItemWidget.h"

class RichTextItem;

class HomeChatInfoBlockItem : public UILoopItemWidget {
public:
    void Init(const ChatData& message);

    static void OpenChat(std::uint64_t roleId, const std::string& title, net::CS_CHAT_TYPE channel, bool isVip);
    static std::string WorldTitle();

protected:
    void ScriptGenerator() override;

private:
    void SetChannel(std::int32_t textId, std::string_view color);
    void OnClickLine(UILoopItemWidget& line);

    Ref<Node> m_dimgType;
    Ref<Label> m_textChannlType;
    Ref<RichTextItem> m_richTextItem;
    std::uint64_t m_sendroleID = 0;  // the partner of a private conversation
    net::CS_CHAT_TYPE m_channel = net::CS_CHAT_WORLD;
    std::string m_channalName;
    bool m_isVip = false;
};
