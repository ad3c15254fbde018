// Channels, expressions and quick phrases of the chats.
#pragma once
#include "core/Singleton.h"
#include "core/TextConfigMgr.h"
#include "protocol/Chat.h"
#include "resources/ResDictionaryList.h"
#include "resources/Social.h"

class ChatConfigMgr : public Singleton<ChatConfigMgr> {
public:
    ChatConfigMgr() {
        m_quickPhrases.Init([](const auto& row) { return row.ChatType; });
    }
    std::string GetChannelName(std::int32_t channel) const {
        constexpr std::int32_t kTextSystem = 20070008, kTextWorld = 20070009;
        if (channel == net::CS_CHAT_WORLD) return TextConfigMgr::Instance().GetText(kTextWorld);
        return channel == net::CS_CHAT_SYSTEM ? TextConfigMgr::Instance().GetText(kTextSystem) : "";
    }
    TableList<ResDef::QuicklyChatConfig> GetQuicklyChatCfgList(std::uint32_t type) {
        const auto* phrases = m_quickPhrases.Data().Find(type);
        return phrases ? *phrases : TableList<ResDef::QuicklyChatConfig>();
    }

private:
    ResDictionaryList<std::uint32_t, ResDef::QuicklyChatConfig> m_quickPhrases;
};
