// What a link in a chat message stands for, written into the text as a token.
#pragma once
#include "engine/Format.h"

enum class LinkType : std::uint8_t { Goods = 1, Team = 2 };

class ChatLinkParam {
public:
    static std::string BuildLinkChatInfo(LinkType type, std::string_view showInfo, std::int64_t param1,
                                         std::int64_t param2, std::int64_t param3, std::int64_t param4) {
        return engine::Format("[{0}|{1}|{2}|{3}|{4}|{5}]", static_cast<int>(type), showInfo, param1, param2, param3,
                              param4);
    }
};
