// The latest lines of the chats.
#pragma once
#include "protocol/Chat.h"
#include "ui/UIWindowWidget.h"

class CommonChatInfoBlock : public UIWindowWidget {
public:
    void InitClickType(net::CS_CHAT_TYPE channelType) { m_channelType = channelType; }

private:
    net::CS_CHAT_TYPE m_channelType = net::CS_CHAT_WORLD;
};
