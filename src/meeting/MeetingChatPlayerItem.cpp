/*
 * Fills a row with somebody's words and then with their sender: bubble and text, then head, name,
 * number and the marks for the dead and for known wolves. Rows are used again for other lines, so
 * colours, greying and visibility are set for both cases and nothing stays from the line before.
 */
#include "MeetingChatPlayerItem.h"

#include <algorithm>

#include "battle/Battle.h"
#include "battle/BattleChatData.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "progression/HeadConfigMgr.h"
#include "progression/PlayerHeadItem.h"
#include "progression/PlayerSortItem.h"
#include "ui/RichTextItem.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"

void MeetingChatPlayerItem::ScriptGenerator() {
    Bind(m_tfHead, "m_tfHead");
    Bind(m_tfSort, "m_tfSort");
    Bind(m_textName, "Name/m_textName");
    m_imgName = m_textName->Owner().Get<Image>();
    Bind(m_rectBubble, "Bubble/m_rectBubble");
    Bind(m_imgBubble, "Bubble/m_rectBubble/m_imgBubble");
    Bind(m_richTextContent, "Bubble/m_rectBubble/m_richTextContent");
}
void MeetingChatPlayerItem::OnCreate() {
    m_imgName->SetEnabled(false);
    m_sortItem = CreateWidgetByType<PlayerSortItem>(m_tfSort);
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
    m_playerHeadItem->ActiveSex(false);
}

float MeetingChatPlayerItem::Init(const BattleChatData& line) {
    ShowWords(line);
    ShowSender(line);
    // ShowWords has set the text by now, so its height is the new one. A text 30 high gives 70;
    // the 50 counts only for one below 10.
    return std::max(50.f, m_richTextContent->Height() + 40);
}

void MeetingChatPlayerItem::ShowWords(const BattleChatData& line) {
    constexpr std::int32_t kPlainBubble = 3000;
    HeadConfigMgr& decorations = HeadConfigMgr::Instance();
    auto bubble = decorations.GetDecorationConfigById(line.m_playerData.ChatFrame);
    // A chat frame without a config gets the plain bubble, whose config must exist.
    if (!bubble) bubble = decorations.GetDecorationConfigById(kPlainBubble);
    UISpriteHelper::SetSprite(m_imgBubble, bubble->Icon);
    m_richTextContent->UpdateLabel(UICommonCfg::GetColorDesc(bubble->FuncParam[1], line.m_content));
    // The bubble grows with its text: 200 by 20 makes a bubble of 245 by 50.
    m_rectBubble->SetSizeDelta(m_richTextContent->Size() + engine::Vec2{45, 30});
}

void MeetingChatPlayerItem::ShowSender(const BattleChatData& line) {
    const std::uint32_t uin = line.m_playerData.Uin;
    const auto battle = BattleContext::CurBattle();
    const auto sender = battle ? battle->GetRoomPlayerInfoByUin(uin) : nullptr;
    const bool isDead = sender && sender->m_isDead;
    // The match is used here only if a sender was found, which needs a match.
    const bool isKnownWolf = sender && sender->m_side == net::CS_PLAYER_SIDE_WOLF && battle->MeetingSys().CurPlayerIsWolfSign();
    m_playerHeadItem->SetValue(line.m_playerData);
    m_textName->SetText(line.m_playerData.RoleName);
    // The wolf's colour goes before the grey of the dead: a dead wolf who is known keeps a red
    // name, while head and words turn grey.
    m_textName->SetColor(UICommonCfg::ParseColor(isKnownWolf ? "D70000" : isDead ? "919191" : "FFFFFF"));
    m_imgName->SetEnabled(isKnownWolf);  // dark red needs a light ground
    m_tfSort->SetActive(static_cast<bool>(sender));
    if (sender) {
        // The index counts from 0, the number shown from 1.
        m_sortItem->Init(battle->GetPlayerSortIdx(uin) + 1, sender->m_color);
        m_sortItem->ActiveNum(true);
    }
    UISpriteHelper::SetGray(m_tfHead, isDead);
    UISpriteHelper::SetGray(m_richTextContent->RectTrans(), isDead);
    m_imgBubble->SetColor({1, 1, 1, isDead ? 0.5f : 1.f});
}
