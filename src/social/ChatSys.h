// The chat of the lobby.
#pragma once
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
#include "engine/Handler.h"
#include "net/CSMsgDelegate.h"
#include "social/ChatData.h"
#include "social/ChatMsgParam.h"

class OtherPlayerData;
namespace net {
struct CSChatSpeakRes;
}

class ChatSys : public BaseLogicSys<ChatSys> {
public:
    bool FirstInGame = true;  // the lobby has not shown the chat yet
    bool OnInit() override;
    // The latest messages of all channels, oldest first.
    const std::vector<ChatData>& GetHomePageChatData() const { return m_realtimeChatList; }

    // The callback runs when the server has accepted the message.
    void SendChatMsgReq(const ChatMsgParam& param, bool checkOpenLv, engine::Handler<> callBack);

    void DeleteFriendChannal(std::uint64_t /*roleID*/) {}  // with the friend
    void RequestRoleDetail(std::uint64_t roleID, engine::Handler<std::shared_ptr<OtherPlayerData>> callBack);

private:
    void HandleChatMsgRes(CSMsgResult result, std::shared_ptr<const net::CSChatSpeakRes> msg);
    engine::Handler<> m_sendChatMsgCallback;
    std::vector<ChatData> m_realtimeChatList;
};
