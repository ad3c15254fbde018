/*
 * Fills one chat line from a message and remembers what a touch needs to open the conversation.
 * Init picks channel label, title and partner by chat type, then fits the height to the text.
 * OnClickLine hands the remembered values to OpenChat, which is static and so works without a
 * line, too.
 */
#include "login/HomeChatInfoBlockItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "match/MatchSys.h"
#include "social/ChatUI.h"
#include "ui/RichTextItem.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

void HomeChatInfoBlockItem::ScriptGenerator() {
    Bind(m_dimgType, "m_dimgType");
    Bind(m_textChannlType, "m_dimgType/m_textChannlType");
    Bind(m_richTextItem, "m_richTextItem");
    BindClickEvent({this, &HomeChatInfoBlockItem::OnClickLine});
}

std::string HomeChatInfoBlockItem::WorldTitle() { return TextConfigMgr::Instance().GetText(ID_LABLE_CHAT_CHANNAL_NAME_DETAIL); }

void HomeChatInfoBlockItem::SetChannel(std::int32_t textId, std::string_view color) {
    m_textChannlType->SetText(TextConfigMgr::Instance().GetText(textId));
    m_textChannlType->SetColor(UICommonCfg::ParseColor(color));
}

void HomeChatInfoBlockItem::Init(const ChatData& message) {
    constexpr float kBetweenLines = 5;
    // The other side of the talk, whoever wrote. If Ann writes to Bo, her own screen keeps Bo's
    // name as the title, while the text below still starts with "Ann: ".
    const ChatBaseData& partner = message.isSelfSend ? message.receiverData : message.senderData;
    switch (message.chatType) {
        case net::CS_CHAT_MATCH_ROOM:
            SetChannel(MatchSys::Instance().IsCustomRoom() ? ID_LABEL_CUSTOM_TEXT_ROOM : ID_LABEL_CUSTOM_TEXT_TEAM, "58ADC5");
            m_sendroleID = 0, m_isVip = partner.IsVip, m_channalName = partner.roleName;
            break;
        case net::CS_CHAT_PRIATE:
            SetChannel(ID_LABLE_CHAT_CHANNAL_NAME_PRIATE, "75EBDD");
            // Of the three channels the private one alone keeps a role id; room and world set it
            // to 0.
            m_sendroleID = message.roleID, m_isVip = partner.IsVip, m_channalName = partner.roleName;
            break;
        case net::CS_CHAT_WORLD:
            SetChannel(ID_LABLE_CHAT_CHANNAL_NAME_WORLD, "FFFC00");
            m_sendroleID = 0, m_isVip = false, m_channalName = WorldTitle();
            break;
        default: break;
    }
    m_channel = static_cast<net::CS_CHAT_TYPE>(message.chatType);
    m_richTextItem->UpdateLabel(message.senderData.roleName + ": " + message.chatText);
    // Rebuilt before the height is read, so that it is the new text's: a text 40 high makes a line
    // of 45.
    engine::Layout::Rebuild(m_go);
    m_go->SetHeight(m_richTextItem->Height() + kBetweenLines);
}

void HomeChatInfoBlockItem::OnClickLine(UILoopItemWidget&) { OpenChat(m_sendroleID, m_channalName, m_channel, m_isVip); }

void HomeChatInfoBlockItem::OpenChat(std::uint64_t roleId, const std::string& title, net::CS_CHAT_TYPE channel, bool isVip) {
    const Ref<UIWindow> chat = UISys::Mgr().ShowWindow("ChatUI");
    // The cast relies on the name above belonging to a ChatUI.
    if (chat) static_cast<ChatUI&>(*chat).Init(roleId, title, channel, isVip);
}
