/*
 * Lists the contents of one box in two sections, certain awards and random ones, by copying the
 * hidden m_itemAward row once per award and letting each copy draw itself.
 */
#include "economy/AdFreeBoxAwardPanel.h"

#include "economy/AdFreeBoxAwardItem.h"
#include "engine/Button.h"
#include "engine/Layout.h"
#include "protocol/Adverts.h"

void AdFreeBoxAwardPanel::ScriptGenerator() {
    Bind(m_vlayBoxInfo, "m_vlayBoxInfo");
    Bind(m_itemAward, "m_vlayBoxInfo/m_itemAward");
    Bind(m_vlayMustGet, "m_vlayBoxInfo/m_vlayMustGet");
    Bind(m_vlayRandomGet, "m_vlayBoxInfo/m_vlayRandomGet");
    BindClick("m_btnCloseInfo", &AdFreeBoxAwardPanel::OnClickClose);
    m_itemAward->SetActive(false);
}

void AdFreeBoxAwardPanel::Init(const net::CSAdBoxCfgEntry& box) {
    Fill(m_mustAwardItems, m_vlayMustGet, box.BootyList);
    Fill(m_randomAwardItems, m_vlayRandomGet, box.ExtraBootyList);
    // With no random awards the whole section goes, not just its rows.
    m_vlayRandomGet->SetActive(box.ExtraBootyList.AwardItemCnt > 0);
    engine::Layout::Rebuild(m_vlayBoxInfo);
}

void AdFreeBoxAwardPanel::Fill(Rows& rows, const Ref<Node>& parent, const net::CSBootyAwardList& awards) {
    AdjustIconNum(rows, awards.AwardItemCnt, parent, m_itemAward);
    // The loop counts rows but reads awards, so AdjustIconNum must leave exactly AwardItemCnt
    // rows.
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->Init(awards.AwardItem[i]);
}
