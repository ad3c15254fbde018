// Channels, expressions and quick phrases of the chats.
#pragma once
#include "core/Singleton.h"
#include "core/TextConfigMgr.h"
#include "protocol/Chat.h"
#include "resources/ResDictionaryList.h"
#include "resources/Social.h"

class ChatConfigMgr : public Singleton<ChatConfigMgr> {
public:
    std::string GetChannelName(std::int32_t channel) const {
        constexpr std::int32_t kTextSystem = 20070008, kTextWorld = 20070009;
        if (channel == net::CS_CHAT_WORLD) return TextConfigMgr::Instance().GetText(kTextWorld);
        return channel == net::CS_CHAT_SYSTEM ? TextConfigMgr::Instance().GetText(kTextSystem) : "";
    }
    TableList<ResDef::QuicklyChatConfig> GetQuicklyChatCfgList(std::int32_t /*type*/) { return {}; }
};
