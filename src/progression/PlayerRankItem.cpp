/*
 * Fills the player's own row: a badge, a number or a text for having no place, while
 * `RankPlayerWidget` on the same node shows the rest. A click on the head asks for the medals and
 * then opens the player's own details.
 */
#include "PlayerRankItem.h"

#include "MedalNetMgr.h"
#include "RankConfigMgr.h"
#include "RankPlayerWidget.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Ranking.h"
#include "ui/DSpriteHelper.h"

void PlayerRankItem::ScriptGenerator() {
    Bind(m_imgRank, "m_imgRank");
    Bind(m_textRank, "m_imgRank/m_textRank");
    Bind(m_textNotRank, "m_imgRank/m_textNotRank");
    m_player = CreateWidget<RankPlayerWidget>(m_go);
    m_player->BindHead({this, &PlayerRankItem::OnClickHead});
}

void PlayerRankItem::RefreshSelfInfo(std::uint32_t rankType, const net::CSSelfInfo& info, std::uint32_t subType) {
    static constexpr const char* kBadges[] = {"ph_bk_dy02", "ph_bk_de02", "ph_bk_ds02"};
    const auto config = RankConfigMgr::Instance().GetRankCfgById(rankType);
    // Place 0 is none, and one beyond what the ranking shows counts as none too: 51 with `MaxShow`
    // 50. Without a config nobody is ranked.
    const bool isRanked = info.Ranking > 0 && config && info.Ranking <= config->MaxShow;
    const bool hasBadge = isRanked && info.Ranking <= std::size(kBadges);
    // Places 1 to 3 take badges 0 to 2. `hasBadge` includes `isRanked`, which keeps place 0 from
    // indexing before the array.
    DSpriteHelper::SetSprite(m_imgRank, hasBadge ? kBadges[info.Ranking - 1] : "ph_bk_pt02");
    m_textNotRank->Owner().SetActive(!isRanked);
    m_textRank->Owner().SetActive(isRanked && !hasBadge);
    m_textRank->SetText(std::to_string(info.Ranking));
    m_player->Show(rankType, info, subType);
}

void PlayerRankItem::OnClickHead() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    MedalNetMgr::Instance().SendMedalReq();
    GameEvent::Get<IChatUI>()->ShowPlayerDetail(player->roleid, player->roleName);
}
