// Channels, expressions and quick phrases of the chats.
#pragma once
#include "core/Singleton.h"
#include "resources/ResDictionary.h"
#include "resources/ResDictionaryList.h"
#include "resources/Social.h"

class ChatConfigMgr : public Singleton<ChatConfigMgr> {
public:
    using Faces = TableList<ResDef::ChatExpressionConfig>;

    // From then on every rich text shows the expressions.
    ChatConfigMgr();

    // What a page of expressions offers, one row an expression; none: an empty list.
    Faces GetFaceFormatsByType(std::uint8_t expressionType) const;
    engine::Ref<const ResDef::ChatChannelConfig> GetChannelCfg(std::int32_t channel);
    std::string GetChannelName(std::int32_t channel) const;
    TableList<ResDef::QuicklyChatConfig> GetQuicklyChatCfgList(std::uint32_t type);

private:
    void LoadChatFaceConfig();
    VyxDictionary<std::uint8_t, Faces> m_listChatFaces;
    ResDictionary<std::int32_t, ResDef::ChatChannelConfig> m_chatChannelCfgDic;
    ResDictionaryList<std::uint32_t, ResDef::QuicklyChatConfig> m_quicklyChatConfigDic;
};
