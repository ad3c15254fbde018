/*
 * Fills one reward widget and its caption from the same award, so picture and name always match.
 */
#include "economy/VIPPrivilegeAwardItem.h"

#include "economy/RewardItem.h"
#include "engine/Label.h"

void VIPPrivilegeAwardItem::ScriptGenerator() {
    m_rewardItem = CreateWidget<RewardItem>("m_itemReward");
    Bind(m_textName, "m_textName");
    Bind(m_imgHasGet, "m_imgHasGet");
}

void VIPPrivilegeAwardItem::InitItem(const net::CSBootyAwardItem& award) {
    m_rewardItem->InitItem(award, true);
    m_textName->SetText(BootyHelper::GetBaseShowData(award).ItemName);
}
