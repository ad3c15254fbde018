/*
 * Shows what a list's entry and the player's own row have in common. Both `Show` methods go the
 * same way: player, both sets of division parts, trend, and change of place. Both sets are filled
 * every time, and `ShowTrend` then decides which one is seen, so it has to run after
 * `ShowDivision`, which switches the star count on or off. For `RANK_SUBTYPE_TOP` the layout
 * differs: the trend's arrow goes, and the change of place appears.
 */
#include "RankPlayerWidget.h"

#include <algorithm>

#include "DivisionDataMgr.h"
#include "DivisionStarItem.h"
#include "DivisionStarNode.h"
#include "PlayerHeadItem.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "protocol/Ranking.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

namespace {
// The order serves two uses: `ShowTrend` picks by the sign of a change, `ShowMove` takes
// `RankStats` itself as the index.
constexpr const char* kTrends[] = {"ph_bk_jtp", "ph_bk_jtl", "ph_bk_jth"};  // unchanged, up, down
}

void RankPlayerWidget::ScriptGenerator() {
    Bind(m_tfHeadFrameNode, "m_tfHeadFrameNode");
    Bind(m_textLv, "m_imgLevel/m_textLv");
    Bind(m_textPlayerName, "m_textPlayerName");
    Bind(m_imgRankType, "m_imgRankType");
    Bind(m_imgTrend, "m_imgTrend");
    Bind(m_textTrend, "m_textTrend");
    Bind(m_tfTotalDivision, "m_tfTotalDivision");
    Bind(m_tfTotalNode, "m_tfTotalNode");
    Bind(m_imgTotalTrend, "m_tfTotalNode/m_imgTotalTrend");
    Bind(m_textTotalTrend, "m_tfTotalNode/m_textTotalTrend");
    BindDivision(m_division, "", "");
    BindDivision(m_totalDivision, "m_tfTotalDivision/", "Total");
}

// Both sets have the same parts under composed names. An empty path and name give "m_imgDivision";
// "m_tfTotalDivision/" and "Total" give "m_tfTotalDivision/m_imgTotalDivision".
void RankPlayerWidget::BindDivision(Division& division, const std::string& path, const std::string& name) {
    Bind(division.badge, path + "m_img" + name + "Division");
    Bind(division.stage, path + "m_text" + name + "Division");
    Bind(division.count, path + "m_text" + name + "Star");
    const std::string stars = path + "m_tf" + name + "DivisionStarNode";
    Bind(division.stars, stars);
    Bind(division.star, stars + "/m_img" + name + "Star");
    // The pattern for the stars, which `ShowDivision` hands to `AdjustIconNum`; it isn't a star of
    // its own.
    division.star->SetActive(false);
}

void RankPlayerWidget::BindMemberProperty() { m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHeadFrameNode); }
// Needs the head made by `BindMemberProperty`. The rows call this right after creating the widget.
void RankPlayerWidget::BindHead(Handler<> clicked) { m_playerHeadItem->BinkAction(std::move(clicked)); }

// Leaves `count` out, since whether it is seen depends on the division and is settled in
// `ShowDivision`.
void RankPlayerWidget::Division::SetActive(bool active) const {
    badge->Owner().SetActive(active);
    stage->Owner().SetActive(active);
    stars->SetActive(active);
}

void RankPlayerWidget::Show(std::uint32_t rankType, const net::CSPlayerRankData& entry, std::uint32_t subType) {
    const net::CSRoleBaseShowData& player = entry.BaseDataList[0];
    const std::int32_t change = entry.SpecParam[0];
    ShowPlayer(player);
    ShowDivision(m_division, player, "");
    ShowDivision(m_totalDivision, player, "");
    ShowTrend(rankType, subType, change);
    // Charm is read as unsigned, so a value above 2147483647 that arrives as a negative number is
    // shown as meant. The other rankings drop the sign, and the arrow, where there is one, gives
    // the direction. Widening to 64 bits first lets `abs` take even -2147483648, whose positive
    // value doesn't fit 32 bits.
    m_textTrend->SetText(TextConfigMgr::Instance().GetThousandFormatStr(
        rankType == net::RANKID_PLAYER_CHARM ? static_cast<std::uint32_t>(change) : static_cast<std::uint32_t>(std::abs(std::int64_t{change}))));
    ShowMove(entry.RankInfoData, subType == net::RANK_SUBTYPE_TOP, entry.RankInfoData.RankStats != 0);
}

void RankPlayerWidget::Show(std::uint32_t rankType, const net::CSSelfInfo& self, std::uint32_t subType) {
    const net::CSRoleBaseShowData& player = self.BaseDataList[0];
    ShowPlayer(player);
    ShowDivision(m_division, player, "×");
    ShowDivision(m_totalDivision, player, "×");
    ShowTrend(rankType, subType, self.SpecParam[0]);
    // Here the number keeps its sign and gets no thousands format: -1200 is shown as "-1200",
    // where a list's row of stars drops the minus.
    m_textTrend->SetText(std::to_string(self.SpecParam[0]));
    // For the own row `StatsVal` tells whether the place has moved, while a list's entry goes by
    // `RankStats`. The arrow comes from `RankStats` in both.
    ShowMove(self.RankInfoData, subType == net::RANK_SUBTYPE_TOP, self.RankInfoData.StatsVal != 0);
}

void RankPlayerWidget::ShowPlayer(const net::CSRoleBaseShowData& player) {
    const auto self = DataCenterSys::Instance().CurPlayerData();
    m_playerHeadItem->SetValue(player);
    m_textPlayerName->SetText(player.RoleName);
    // Without a current player no row counts as one's own.
    UICommonCfg::SetVipNameColor(m_textPlayerName, true, player.VIPLevel != 0, self && self->roleid == player.Uin);
    m_textLv->SetText(std::to_string(player.Level));
}

void RankPlayerWidget::ShowDivision(Division& division, const net::CSRoleBaseShowData& player, const char* countPrefix) {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const bool isBest = divisions.CheckDivisionIsBest(player.DivisionID);
    DSpriteHelper::SetSprite(division.badge, divisions.GetDivisionIconByID(player.DivisionID));
    division.stage->SetText(divisions.GetDivisonSubStageByID(player.DivisionID));
    // In the best division one star stands for all and the count tells how many: 12 stars give one
    // star and "12" in a list, "×12" in the own row. Below it each star is drawn, clamped so that
    // a negative or too large number can't ask for an impossible row of stars.
    AdjustIconNum(division.items, isBest ? 1 : std::clamp(player.Star, 0, DivisionStarNode::kMostStars), division.stars, division.star);
    for (const auto& star : division.items) star->SetStarImage(true);
    division.count->SetText(countPrefix + std::to_string(player.Star));
    division.count->Owner().SetActive(isBest);
}

// Of all time, stars are told by the division alone.
void RankPlayerWidget::ShowTrend(std::uint32_t rankType, std::uint32_t subType, std::int32_t change) {
    constexpr engine::Vec2 kPlace{328, 2}, kTopPlace{250, 2};
    const bool isTop = subType == net::RANK_SUBTYPE_TOP, isStars = rankType == net::RANKID_PLAYER_STAR;
    DSpriteHelper::SetSprite(m_imgRankType, isStars ? "ty_icon_star" : "tp_songhua_icon");
    // A change of 0 takes arrow 0, +4 takes 1 and -4 takes 2.
    DSpriteHelper::SetSprite(m_imgTrend, kTrends[change == 0 ? 0 : change > 0 ? 1 : 2]);
    m_imgTrend->Owner().SetActive(!isTop);
    // With the arrow hidden the text moves left, from 328 to 250.
    m_textTrend->Owner().SetAnchoredPosition(isTop ? kTopPlace : kPlace);
    const bool isDivision = isTop && isStars;
    m_imgRankType->Owner().SetActive(!isDivision);
    m_textTrend->Owner().SetActive(!isDivision);
    m_division.SetActive(!isDivision);
    // `SetActive` doesn't reach the count, and `ShowDivision` has just shown it if the division is
    // the best one. Without this it would stay behind alone.
    if (isDivision) m_division.count->Owner().SetActive(false);
    m_tfTotalDivision->SetActive(isDivision);
}

// How the place has changed.
void RankPlayerWidget::ShowMove(const net::CSRankInfo& info, bool isTop, bool hasMoved) {
    constexpr std::uint8_t kUp = 1;
    m_tfTotalNode->SetActive(isTop);
    // A value of 3 or more has no arrow and falls back to the unchanged one, which keeps the index
    // inside the table.
    DSpriteHelper::SetSprite(m_imgTotalTrend, kTrends[info.RankStats < std::size(kTrends) ? info.RankStats : 0]);
    // The arrow stands at height 0 when alone and 15 higher when the number from `AgoRanking` is
    // shown with it.
    m_imgTotalTrend->Owner().SetAnchoredPosition({0, hasMoved ? 15.f : 0.f});
    m_textTotalTrend->Owner().SetActive(hasMoved);
    m_textTotalTrend->SetText(std::to_string(info.AgoRanking));
    m_textTotalTrend->SetColor(UICommonCfg::ParseColor(info.RankStats == kUp ? "569A38" : "9E3B3B"));
    m_textTotalTrend->Owner().Get<Image>()->SetEnabled(info.RankStats != kUp);  // red needs a light ground
}
