// The chat of the lobby.
#pragma once
#include <vector>

#include "core/ILogicSys.h"
#include "engine/Handler.h"
#include "social/ChatData.h"
#include "social/ChatMsgParam.h"

class ChatSys : public BaseLogicSys<ChatSys> {
public:
    bool FirstInGame = true;  // the lobby has not shown the chat yet
    // The latest messages of all channels, oldest first.
    const std::vector<ChatData>& GetHomePageChatData() const { return m_realtimeChatList; }
    // The callback runs when the server has accepted the message.
    void SendChatMsgReq(const ChatMsgParam& /*param*/, bool /*checkOpenLv*/, engine::Handler<> /*callBack*/) {}

private:
    std::vector<ChatData> m_realtimeChatList;
};
