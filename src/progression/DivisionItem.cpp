/*
 * Fills one row of the season's list with a division's icon, names, stars and rewards.
 * ScriptGenerator binds the nodes and hides the templates, then InitItems fills them from a table
 * entry. The marks for the player's own and passed divisions are set separately by the owner,
 * since the entry says nothing about the player.
 */
#include "progression/DivisionItem.h"

#include "economy/RewardItem.h"
#include "engine/Label.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionSimpleStarNode.h"
#include "protocol/Division.h"
#include "ui/DSpriteHelper.h"

void DivisionItem::ScriptGenerator() {
    Bind(m_imgAward, "m_imgBG/m_imgAward");
    Bind(m_imgPassed, "m_imgBG/m_imgPassed");
    Bind(m_textName, "m_imgBG/LeftPart/m_textName");
    m_stars = CreateWidget<DivisionSimpleStarNode>("m_imgBG/LeftPart/m_tfStar");
    Bind(m_imgDivision, "m_imgBG/LeftPart/m_imgDivision");
    Bind(m_textDivision, "m_imgBG/LeftPart/m_textDivision");
    Bind(m_tfAwardNode, "m_imgBG/RightPart/m_tfAwardNode");
    Bind(m_itemReward, "m_imgBG/RightPart/m_tfAwardNode/m_itemReward");
    m_itemReward->SetActive(false);
    m_imgAward->SetActive(false);
}

void DivisionItem::InitItems(const net::CSDivisionAwardCfgEntry& entry) {
    DSpriteHelper::SetSprite(m_imgDivision, entry.Icon);
    m_textName->SetText(entry.DivisionName);
    m_textDivision->SetText(entry.MinName);
    m_stars->Show(!DivisionDataMgr::Instance().CheckDivisionIsBest(static_cast<std::int32_t>(entry.DivisionID)));  // there it has no end
    // With false, the stars are drawn one by one without a number: a StarNum of 5 gives five
    // stars.
    m_stars->SetStar(entry.StarNum, false);
    AdjustIconNum(m_rewardItems, entry.BootyAwardList.AwardItemCnt, m_tfAwardNode, m_itemReward);
    // Widget i shows award i, so the list must have been adjusted to AwardItemCnt first.
    for (std::size_t i = 0; i < m_rewardItems.size(); ++i) m_rewardItems[i]->InitItem(entry.BootyAwardList.AwardItem[i], true);
}

void DivisionItem::SetAwardImageShow(bool show) { m_imgAward->SetActive(show); }
