// The chat of the lobby.
#pragma once
#include <memory>

#include "core/ILogicSys.h"
#include "engine/Handler.h"
#include "net/CSMsgDelegate.h"
#include "social/ChatMsgParam.h"

namespace net {
struct CSChatSpeakRes;
}

class ChatSys : public BaseLogicSys<ChatSys> {
public:
    bool OnInit() override;

    // The callback runs when the server has accepted the message.
    void SendChatMsgReq(const ChatMsgParam& param, bool checkOpenLv, engine::Handler<> callBack);

private:
    void HandleChatMsgRes(CSMsgResult result, std::shared_ptr<const net::CSChatSpeakRes> msg);
    engine::Handler<> m_sendChatMsgCallback;
};
