/*
 * Shows a player's current and best division and the results of normal and ranked matches. Nothing
 * is drawn until one of two chat events arrives, for another player or for oneself; both end in
 * InitPageDisplay, which needs just the RoleBaseInfo that the two kinds of player data share. The
 * widgets come in pairs of the same shape, so one Show method serves both divisions and another
 * both sets of statistics.
 */
#include "PersonCareerPage.h"

#include "DivisionDataMgr.h"
#include "DivisionSimpleStarNode.h"
#include "engine/Label.h"
#include "engine/Math.h"
#include "engine/Number.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "ui/DSpriteHelper.h"

namespace {

// The precision of each step decides how halves are rounded: 53 of 100 is 52%.
std::string Rate(std::int32_t won, std::int32_t all) {
    // Without matches there is nothing to divide by.
    if (all == 0) return "0%";
    const float part = static_cast<float>(won) / static_cast<float>(all);
    // Rounds to whole hundredths: 2 of 3 gives 66.67, plus 0.5 and floored 67, so 0.67.
    const auto rounded = static_cast<float>(std::floor(static_cast<double>(part) * 100 + 0.5) / 100);
    // The float nearest to 0.53 is slightly smaller, so the product is about 52.999996 and the
    // whole number taken from it is 52.
    return std::to_string(engine::ToInteger<std::int32_t>(rounded * 100)) + "%";
}

}  // namespace

void PersonCareerPage::ScriptGenerator() {
    Bind(m_textRoleID, "ID/m_textRoleID");
    BindDivision(m_curDivision, "Cur");
    BindDivision(m_bestDivision, "Best");
    // The columns must keep the order in which Show fills them: wins, then the rates of all
    // matches, as villager and as wolf.
    static constexpr const char* kNames[][4] = {{"PlayNum", "PlayRate", "NormalRate", "WolfRate"},
                                                {"MasterNum", "MasterRate", "MasterNormalRate", "MasterWolfRate"}};
    for (std::size_t i = 0; i < m_normal.size(); ++i) {
        // For the first column this gives "Normal/Values/PlayNum/m_textPlayNum".
        Bind(m_normal[i], std::string("Normal/Values/") + kNames[0][i] + "/m_text" + kNames[0][i]);
        Bind(m_ranked[i], std::string("Ranked/Values/") + kNames[1][i] + "/m_text" + kNames[1][i]);
    }
}

// The node names repeat the prefix: "Cur" leads to "Cur/m_imgCurDivision" for the badge.
void PersonCareerPage::BindDivision(Division& division, const std::string& which) {
    Bind(division.badge, which + "/m_img" + which + "Division");
    Bind(division.name, which + "/m_text" + which + "Name");
    Bind(division.stage, which + "/m_text" + which + "Stage");
    division.stars = CreateWidget<DivisionSimpleStarNode>(which + "/m_tf" + which + "Star");
}

void PersonCareerPage::RegisterEvent() {
    AddUIEvent(IChatUI_Event::InitCareerPageByOther, {this, &PersonCareerPage::InitCareerPageByOther});
    AddUIEvent(IChatUI_Event::InitCareerPageBySelf, {this, &PersonCareerPage::InitCareerPageBySelf});
}

// The data must not be null, as it is dereferenced without a check.
void PersonCareerPage::InitCareerPageByOther(std::shared_ptr<OtherPlayerData> pd) {
    m_shareObjData->SetParam(0, pd);  // the medals are of the same player
    InitPageDisplay(*pd);
}
void PersonCareerPage::InitCareerPageBySelf() { InitPageDisplay(*DataCenterSys::Instance().CurPlayerData()); }

void PersonCareerPage::InitPageDisplay(const RoleBaseInfo& role) {
    constexpr std::int32_t kNormalMatch = 1, kRankedMatch = 2;
    m_textRoleID->SetText(std::to_string(role.roleid));
    m_curDivision.Show(role.DivisionID, role.Star);
    m_bestDivision.Show(role.BestDivisionID, role.BestDivisionStar);
    Show(m_normal, role, kNormalMatch);
    Show(m_ranked, role, kRankedMatch);
}

void PersonCareerPage::Division::Show(std::int32_t id, std::int32_t starCnt) const {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    DSpriteHelper::SetSprite(badge, divisions.GetDivisionIconByID(id));
    name->SetText(divisions.GetDivisionName(id));
    stage->SetText(divisions.GetDivisonSubStageByID(id));
    stars->SetStar(starCnt, divisions.CheckDivisionIsBest(id));
}

void PersonCareerPage::Show(const Statistics& texts, const RoleBaseInfo& role, std::int32_t matchType) {
    // A player with no entry for this match type gets a default one, so the texts are still
    // overwritten.
    const auto matches = role.GetMatchDataEntryByType(matchType).value_or(net::CSRoleBaseMatchDataEntry());
    texts[0]->SetText(std::to_string(matches.BattleWinNum));
    texts[1]->SetText(Rate(matches.BattleWinNum, matches.BattleNum));
    texts[2]->SetText(Rate(matches.CivilianWinNum, matches.CivilianNum));
    texts[3]->SetText(Rate(matches.WolfWinNum, matches.WolfNum));
}
