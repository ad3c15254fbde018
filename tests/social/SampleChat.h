// Messages as the server sends them.
#pragma once
#include "match/SampleRoom.h"
#include "social/ChatSys.h"
#include "social/FriendMgr.h"

namespace sample {

// Each message travels alone through the handler for the server's notification, so it is filed as
// a received one would be.
inline void Say(net::CSChatItemData item) {
    auto words = std::make_shared<net::CSChatNotifySpeak>();
    words->ChatItmeCnt = 1;
    words->ChatItemData[0] = std::move(item);
    ChatSys::Instance().HandleChatNotifySpeak(CSMsgResult::NoError, words);
}

// The time is the same for all messages, so it cannot tell which came first; that rests on the
// order of the calls.
inline net::CSChatItemData Words(const net::CSRoleBaseShowData& who, std::string text, net::CS_CHAT_TYPE channel = net::CS_CHAT_WORLD,
                                 ChatTextType type = ChatTextType::Text) {
    return {.ChatType = static_cast<std::uint8_t>(channel),
            .Time = 1000,
            .RoleBaseData = who,
            .Text = std::move(text),
            .TextType = static_cast<std::uint8_t>(type)};
}

}  // namespace sample
