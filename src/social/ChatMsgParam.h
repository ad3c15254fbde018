// A chat message to send.
#pragma once
#include <cstdint>
#include <string>

enum class ChatInputType { None, Chat, Speaker, Friend, Center };

struct ChatMsgParam {
    ChatMsgParam(std::int32_t chatType, std::string text) : chatType(chatType), text(std::move(text)) {}

    std::int32_t chatType;
    std::string text;
    std::uint64_t toRoleId = 0;
    std::string voiceId, url;
    std::int32_t time = 0;
    bool useMoney = false;
    std::uint8_t textType = 0;
    ChatInputType inputType = ChatInputType::None;
};
