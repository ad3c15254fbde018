#include "progression/DivisionItem.h"

#include "economy/RewardItem.h"
#include "engine/Label.h"
#include "protocol/Division.h"
#include "ui/DSpriteHelper.h"

void DivisionItem::ScriptGenerator() {
    Bind(m_imgAward, "m_imgBG/m_imgAward");
    Bind(m_imgDivision, "m_imgBG/LeftPart/m_imgDivision");
    Bind(m_textDivision, "m_imgBG/LeftPart/m_textDivision");
    Bind(m_tfAwardNode, "m_imgBG/RightPart/m_tfAwardNode");
    Bind(m_itemReward, "m_imgBG/RightPart/m_tfAwardNode/m_itemReward");
    m_itemReward->SetActive(false);
    m_imgAward->SetActive(false);
}

void DivisionItem::InitItems(const net::CSDivisionAwardCfgEntry& entry) {
    DSpriteHelper::SetSprite(m_imgDivision, entry.Icon);
    m_textDivision->SetText(entry.MinName);
    AdjustIconNum(m_rewardItems, entry.BootyAwardList.AwardItemCnt, m_tfAwardNode, m_itemReward);
    for (std::size_t i = 0; i < m_rewardItems.size(); ++i) m_rewardItems[i]->InitItem(entry.BootyAwardList.AwardItem[i], true);
}

void DivisionItem::SetAwardImageShow(bool show) { m_imgAward->SetActive(show); }
