/*
 * Draws one expression and acts on a click. A small one goes by event to the typing line, while
 * one of a package is sent straight to the conversation that ChatSys holds as the current one.
 */
#include "social/ChatLinkEmojiItem.h"

#include "core/TextDefine.h"
#include "economy/VipDataMgr.h"
#include "events/IChatUI.h"
#include "resources/ParamConfigMgr.h"
#include "social/ChatSys.h"
#include "ui/RichTextItem.h"
#include "ui/UISys.h"

void ChatLinkEmojiItem::ScriptGenerator() {
    Bind(m_richTextEmoji, "m_richTextEmoji");
    BindClickEvent({this, &ChatLinkEmojiItem::OnClickEmojiItem});
}

void ChatLinkEmojiItem::UpdateInfo(Ref<const ResDef::ChatExpressionConfig> cfg) {
    m_curCfg = cfg;
    const bool isLarge = cfg->IsEmojiPackage == 1;
    m_richTextEmoji->m_iconSize = isLarge ? 100 : 48;
    m_richTextEmoji->SetEmojiSpeed(ParamConfigMgr::Instance().GetFloatParam(isLarge ? FuncIdDef::EmojiBagSpeed : FuncIdDef::CommEmojiSpeed));
    m_richTextEmoji->UpdateLabel(cfg->FormatStr);
}

void ChatLinkEmojiItem::OnClickEmojiItem(ChatLinkEmojiItem&) {
    // Link and name are the same text here, so the typing line inserts it without noting a token.
    m_curCfg->IsEmojiPackage ? Say() : GameEvent::Get<IChatUI>()->AddInput(m_curCfg->FormatStr, m_curCfg->FormatStr);
}

void ChatLinkEmojiItem::Say() const {
    constexpr std::uint8_t kVipEmoji = 3;
    // Asked at the click: an expression of this type can be seen without an active VIP, but not
    // sent.
    if (m_curCfg->EmojiType == kVipEmoji && !VipDataMgr::Instance().HaveActiveVip()) return UISys::Mgr().ShowTipMsg(ID_LABEL_VIP_EMOJI_PACKAGE);
    ChatSys& chat = ChatSys::Instance();
    if (!chat.CanSpeak()) return;
    // isTyped stays false, since nothing was taken from the player's line that would have to come
    // back.
    ChatMsgParam message(chat.curChatChannel, m_curCfg->FormatStr);
    message.inputType = ChatInputType::Chat;
    message.toRoleId = chat.curChatRoleId;
    if (m_curCfg->IsEmojiPackage == 1) message.textType = ChatTextType::EmojiPackage;
    chat.SendChatMsgReq(message, true, {});
}
