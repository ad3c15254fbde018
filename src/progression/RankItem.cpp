/*
 * Fills one row of a ranking from an entry and its index, counted from 0. The row itself shows
 * ground, badge and number; `RankPlayerWidget`, made on the same node, shows the player. A click
 * on the head opens the details of the player last shown here, or gives a tip if that is oneself.
 */
#include "RankItem.h"

#include <algorithm>

#include "RankPlayerWidget.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Ranking.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

void RankItem::ScriptGenerator() {
    Bind(m_imgBG, "m_imgBG");
    Bind(m_imgRankNum, "m_imgRankNum");
    Bind(m_textRankNum, "m_imgRankNum/m_textRankNum");
    m_player = CreateWidget<RankPlayerWidget>(m_go);
    m_player->BindHead({this, &RankItem::OnClickHead});
}

void RankItem::RefreshItem(std::uint32_t rankType, std::shared_ptr<const net::CSPlayerRankData> entry, std::int32_t index, std::uint32_t subType) {
    static constexpr const char *kGrounds[] = {"ph_bk_dy", "ph_bk_de", "ph_bk_ds", "ph_bk_pt"},
                                *kBadges[] = {"ph_bk_dy02", "ph_bk_de02", "ph_bk_ds03", "ph_bk_pt02"};
    constexpr std::int32_t kOthers = 3;
    // The first three have looks of their own and all later ones share the fourth: index 7 gives
    // look 3 and the number 8. For the first three the badge replaces the number.
    const std::int32_t look = std::min(index, kOthers);
    DSpriteHelper::SetSprite(m_imgBG, kGrounds[look]);
    DSpriteHelper::SetSprite(m_imgRankNum, kBadges[look]);
    m_textRankNum->SetText(std::to_string(index + 1));
    m_textRankNum->Owner().SetActive(look == kOthers);
    m_entry = entry;
    m_player->Show(rankType, *entry, subType);
}

void RankItem::OnClickHead() {
    constexpr std::int32_t kTextYourself = 20280001;
    const net::CSRoleBaseShowData& player = m_entry->BaseDataList[0];
    // An entry's player is the first of its `BaseDataList`, the same one that `RankPlayerWidget`
    // shows.
    if (player.Uin == DataCenterSys::Instance().CurPlayerData()->roleid) return UISys::Mgr().ShowTipMsg(kTextYourself);
    GameEvent::Get<IChatUI>()->ShowPlayerDetail(player.Uin, player.RoleName);
}
