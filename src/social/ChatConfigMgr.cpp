/*
 * Loads the chat tables and answers lookups in them. The constructor sets the keys of the channel
 * and phrase tables, then reads the expressions: each row goes to RichTextCfgHelper, but only
 * those meant for chat into m_listChatFaces, grouped by EmojiType. A missing key gives an empty
 * list, an empty name or a null row.
 */
#include "social/ChatConfigMgr.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "protocol/Chat.h"
#include "ui/RichTextCfgHelper.h"

ChatConfigMgr::ChatConfigMgr() {
    m_chatChannelCfgDic.Init([](const auto& row) { return row.ChannelId; });
    m_quicklyChatConfigDic.Init([](const auto& row) { return row.ChatType; });
    LoadChatFaceConfig();
}

// A row is a picture of an expression; several of one code are its frames.
void ChatConfigMgr::LoadChatFaceConfig() {
    for (const auto& row : ResBinUtil::ReadResBin<ResDef::ChatExpressionConfig>().value_or(Faces())) {
        RichTextCfgHelper::AddExpressData(row->FormatStr, row->AtlasName, row->IconName, row->FrameNo);
        // Comes after the registration, so an expression that no page offers is still known to
        // rich text.
        if (row->IsChat != 1) continue;
        Faces* known = m_listChatFaces.Find(row->EmojiType);
        // Must stay a reference, as the push_back below has to reach the stored list.
        Faces& faces = known ? *known : m_listChatFaces.Add(row->EmojiType, {});
        // Three rows with one FormatStr give rich text three frames, but the page a single entry,
        // the first.
        if (std::ranges::none_of(faces, [&](const auto& face) { return face->FormatStr == row->FormatStr; })) faces.push_back(row);
    }
}

ChatConfigMgr::Faces ChatConfigMgr::GetFaceFormatsByType(std::uint8_t expressionType) const {
    const Faces* faces = m_listChatFaces.Find(expressionType);
    return faces ? *faces : Faces();
}

engine::Ref<const ResDef::ChatChannelConfig> ChatConfigMgr::GetChannelCfg(std::int32_t channel) {
    const auto row = m_chatChannelCfgDic.Get(channel, true);
    // The null row is still returned after the log entry, so callers have to check it.
    if (!row) DLogger::Error("GetChannelCfg get cfg fail,type:{0}", channel);
    return row;
}

// Only the world and system channels have a name here; any other gives an empty string.
std::string ChatConfigMgr::GetChannelName(std::int32_t channel) const {
    if (channel == net::CS_CHAT_WORLD) return TextConfigMgr::Instance().GetText(ID_LABEL_CHAT_CHANNEL_WORLD);
    return channel == net::CS_CHAT_SYSTEM ? TextConfigMgr::Instance().GetText(ID_LABEL_CHAT_CHANNEL_SYSTEM) : "";
}

TableList<ResDef::QuicklyChatConfig> ChatConfigMgr::GetQuicklyChatCfgList(std::uint32_t type) {
    const auto* phrases = m_quicklyChatConfigDic.Data().Find(type);
    return phrases ? *phrases : TableList<ResDef::QuicklyChatConfig>();
}
