// A chat message to send.
#pragma once
#include <cstdint>
#include <string>

enum class ChatInputType { None, Chat, Speaker, Friend, Center };

// Large expressions stand alone; a recruit line ends with the link of a room.
enum class ChatTextType : std::uint8_t { Text, EmojiPackage, Recruit };

struct ChatMsgParam {
    ChatMsgParam(std::int32_t chatType, std::string text) : chatType(chatType), text(std::move(text)) {}

    std::int32_t chatType;
    std::string text;
    std::uint64_t toRoleId = 0;
    std::string voiceId, url;
    std::int32_t time = 0;
    bool useMoney = false;
    ChatTextType textType = ChatTextType::Text;
    ChatInputType inputType = ChatInputType::None;
    bool isTyped = false;  // comes back into the player's line when nobody hears it
};
