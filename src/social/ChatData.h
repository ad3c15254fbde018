// A message of the lobby's chats, and who wrote and who got it. Copied whenever it is stored or shown.
#pragma once
#include <cstdint>
#include <string>

#include "protocol/Chat.h"
#include "social/ChatMsgParam.h"

struct ChatBaseData {
    std::uint64_t roleId = 0;
    std::string roleName;
    std::int32_t sexType = 0;
    std::uint32_t level = 0;
    std::uint64_t HeadID = 0;  // head and its sex, the key of the head table
    std::int32_t HeadFrameiD = 0;
    bool IsCustom = false;  // the head is an uploaded photo
    std::string IconUrl;
    std::int32_t UploadType = 0, ChatBubble = 0, Mic = 0, Division = 0;
    bool IsVip = false;

    static ChatBaseData Of(const net::CSRoleBaseShowData& card);
    static ChatBaseData Self();  // the player who is logged in
    // As he looks today, if he is a friend or the player himself.
    ChatBaseData Now() const;
    friend bool operator==(const ChatBaseData&, const ChatBaseData&) = default;
};

struct ChatData {
    std::int32_t chatType = 0;  // a CS_CHAT_TYPE
    std::uint32_t time = 0;
    std::string chatText;
    ChatTextType chatTextType = ChatTextType::Text;
    std::string voiceId, voiceUrl;
    std::int32_t voiceTime = 0;  // seconds; 0: no voice message
    bool isSelfSend = false, showAsSys = false;
    std::uint32_t chatId = 0;
    ChatBaseData senderData, receiverData;
    bool isPrivateRead = false;
    std::uint64_t roleID = 0;  // whose conversation it belongs to
    std::string translateText;
    bool IsTranslated = false;  // whether the translation shows
    bool mayComeAgain = false;  // heard before the connection was lost

    static ChatData Of(const net::CSChatItemData& item, std::uint32_t chatId);
    const ChatBaseData& Partner() const { return isSelfSend ? receiverData : senderData; }
    bool IsSameAs(const ChatData& other) const;
    // `IChatUI::OnChatTranslate` brings a copy with the translation.
    void RequestTranslate() const;
};
