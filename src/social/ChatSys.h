// The chat of the lobby.
#pragma once
#include "core/ILogicSys.h"
#include "engine/Handler.h"
#include "social/ChatMsgParam.h"

class ChatSys : public BaseLogicSys<ChatSys> {
public:
    // The callback runs when the server has accepted the message.
    void SendChatMsgReq(const ChatMsgParam& /*param*/, bool /*checkOpenLv*/, engine::Handler<> /*callBack*/) {}
};
