/*
 * Offers ready phrases and sends the touched one to the chat of the match room. InitType shows the
 * block and fills its rows, each of which carries its phrase as the parameter of its click;
 * OnClickItem reads it back from there, sends it and hides the block.
 */
#include "match/QuicklyChatBlock.h"

#include "core/DStringUtil.h"
#include "engine/Label.h"
#include "protocol/Chat.h"
#include "social/ChatConfigMgr.h"
#include "social/ChatSys.h"
#include "ui/UISys.h"

void QuicklyChatItem::ScriptGenerator() {
    Bind(m_goLine, "m_goLine");
    Bind(m_textContent, "m_textContent");
}
void QuicklyChatItem::Show(const std::string& phrase, bool isFirst) {
    m_textContent->SetText(phrase);
    // The line parts a row from the one above, so the first has none.
    m_goLine->SetActive(!isFirst);
}

void QuicklyChatBlock::ScriptGenerator() {
    BindClick("m_btnClose", &QuicklyChatBlock::Hide);
    m_itemQuicklyChat = FindChild("Panel/List/Content/m_itemQuicklyChat");
}

void QuicklyChatBlock::InitType(ResDef::QuicklyChatType type) {
    Show(true);
    const auto phrases = ChatConfigMgr::Instance().GetQuicklyChatCfgList(type);
    if (phrases.empty()) return;
    // Brings the list to one row for each phrase, which the indexing below depends on.
    AdjustIconNum(m_itemList, static_cast<int>(phrases.size()), m_itemQuicklyChat->Parent(), m_itemQuicklyChat);
    for (std::size_t i = 0; i < phrases.size(); ++i) {
        m_itemList[i]->Show(phrases[i]->ChatContent, i == 0);
        m_itemList[i]->BindClickEvent({this, &QuicklyChatBlock::OnClickItem}, phrases[i]->ChatContent);
    }
}

void QuicklyChatBlock::OnClickItem(QuicklyChatItem& item) {
    constexpr std::int32_t kLongest = 255, kTextTooLong = 20070025;
    const auto phrase = item.EventParam1<std::string>();
    // A length of 255 still passes. From 256 on a tip appears, nothing is sent and the block stays
    // open.
    if (DStringUtil::GetUtf8Len(phrase) > kLongest) return UISys::Mgr().ShowTipMsg(kTextTooLong);
    ChatMsgParam message(net::CS_CHAT_MATCH_ROOM, phrase);
    message.inputType = ChatInputType::Chat;
    ChatSys::Instance().SendChatMsgReq(message, true, {});
    Hide();
}
