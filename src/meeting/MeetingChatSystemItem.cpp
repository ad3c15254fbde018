/*
 * Fills one line of the meeting's chat with text and lays a numbered seat badge over each image in
 * it, pairing image i with uin i of the line's parameters. Init clears the badges of the previous
 * line before it adds new ones, and returns the text's height plus a margin.
 */
#include "MeetingChatSystemItem.h"

#include "battle/Battle.h"
#include "battle/BattleChatData.h"
#include "battle/BattleContext.h"
#include "progression/PlayerSortItem.h"
#include "ui/RichTextItem.h"

void MeetingChatSystemItem::ScriptGenerator() { Bind(m_richTextContent, "m_richTextContent"); }
void MeetingChatSystemItem::OnCreate() { m_richTextContent->m_oneLineWidth = static_cast<std::int32_t>(m_go->Width()) - 40; }

float MeetingChatSystemItem::Init(const BattleChatData& line) {
    constexpr float kBadgeScale = 0.65f;
    m_richTextContent->UpdateLabel(line.m_content);
    RemoveUnuseItem(m_items, 0);
    const auto battle = BattleContext::CurBattle();
    const std::vector<std::uint32_t>& uins = line.GetParams();
    // Stops at the shorter list: 3 images and 2 uins give badges on images 0 and 1. Without a
    // battle there are none.
    for (std::int32_t i = 0; battle && i < m_richTextContent->GetImageCnt() && i < std::ssize(uins); ++i) {
        const Ref<VyxImage> place = m_richTextContent->GetImageByIdx(i);
        // Hidden before the player is looked up, so an unknown uin leaves a gap, not a bare
        // placeholder.
        place->SetColor({0, 0, 0, 0});
        const std::uint32_t uin = uins[static_cast<std::size_t>(i)];
        const auto player = battle->GetRoomPlayerInfoByUin(uin);
        if (!player) continue;
        const auto badge = CreateWidgetByType<PlayerSortItem>(Ref<Node>(&place->Owner()));
        badge->Init(battle->GetPlayerSortIdx(uin) + 1, player->m_color);
        badge->ActiveNum(true);
        badge->node()->SetLocalScale({kBadgeScale, kBadgeScale, kBadgeScale});
        badge->node()->SetAnchoredPosition({});
        m_items.push_back(badge);
    }
    return m_richTextContent->Height() + 15;
}
