// The window of the chats.
#pragma once
#include <string>

#include "protocol/Chat.h"
#include "ui/UIWindow.h"

class ChatUI : public UIWindow {
public:
    // A role for its private conversation, else 0.
    void Init(std::uint64_t /*roleId*/, const std::string& /*title*/, net::CS_CHAT_TYPE /*channel*/, bool /*isVip*/) {}
};
