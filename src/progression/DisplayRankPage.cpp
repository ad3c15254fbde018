/*
 * Shows one ranking in a list that makes its rows on demand, with the player's own row apart from
 * it. SetCurrentRank picks the ranking and either draws what PlayerRankDataMgr holds or asks the
 * server. OnPlayerRankChanged does the drawing: it copies the list into m_rankItems before it
 * refreshes the scroll list, because CreateItem takes its rows from there. A new name or face
 * clears the stored rankings and starts the same path again.
 */
#include "DisplayRankPage.h"

#include "PlayerRankItem.h"
#include "PlayerRankNetMgr.h"
#include "RankConfigMgr.h"
#include "events/IActorLogicEvent.h"
#include "events/IHeadSettingUI.h"
#include "events/IPlayerRankUI.h"

void DisplayRankPage::ScriptGenerator() {
    Bind(m_itemRankItem, "m_scrollRect/m_tfRankItemNode/m_itemRankItem");
    Bind(m_tfNoData, "m_tfNoData");
    m_playerRankItem = CreateWidget<PlayerRankItem>("m_itemPlayerRank");
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<RankItem>>("m_scrollRect");
}

void DisplayRankPage::RegisterEvent() {
    AddUIEvent(IPlayerRankUI_Event::OnPlayerRankChanged, {this, &DisplayRankPage::OnPlayerRankChanged});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerNameChange, {this, &DisplayRankPage::AskAgain});
    AddUIEvent(IHeadSettingUI_Event::HeadInfoChange, {this, &DisplayRankPage::AskAgain});
}

void DisplayRankPage::OnCreate() {
    m_loopScrollWidget->LoopRectView()->Init(0, this, &DisplayRankPage::CreateItem);
    // Both stay hidden until there is a ranking to draw.
    m_loopScrollWidget->Show(false);
    m_playerRankItem->Show(false);
}

void DisplayRankPage::SetCurrentRank(std::uint32_t rankId, std::uint32_t subType) {
    // Another ranking starts at the top, while asking again for the same one keeps the place.
    if (rankId != m_rankId || subType != m_rankSubType) m_loopScrollWidget->LoopRectView()->MoveTo(0);
    m_rankId = rankId;
    m_rankSubType = subType;
    // The player's own entry serves as the sign that this ranking is already stored, so no request
    // is needed.
    if (PlayerRankDataMgr::Instance().GetSelfInfo(rankId, subType)) return OnPlayerRankChanged(rankId, subType);
    const auto config = RankConfigMgr::Instance().GetRankCfgById(rankId);
    // A ranking without a configuration, or with a MaxShow of 0, is not asked for, and the page
    // stays as it was.
    if (config && config->MaxShow != 0) PlayerRankNetMgr::Instance().PlayerRankReq(rankId, subType, config->MaxShow);
}

// The player's own row shows his old name or face.
void DisplayRankPage::AskAgain() {
    PlayerRankDataMgr::Instance().ClearALLRank();
    // An id of 0 means that no ranking has been chosen yet.
    if (m_rankId) SetCurrentRank(m_rankId, m_rankSubType);
}

void DisplayRankPage::OnPlayerRankChanged(std::uint32_t rankId, std::uint32_t subType) {
    // The event may be about another ranking, for instance when the player switched before the
    // answer came.
    if (rankId != m_rankId || subType != m_rankSubType) return;
    const auto self = PlayerRankDataMgr::Instance().GetSelfInfo(rankId, subType);
    // A player without an entry gets no row of his own, but the list below is still drawn.
    m_playerRankItem->Show(self != nullptr);
    if (self) m_playerRankItem->RefreshSelfInfo(rankId, *self, subType);

    m_rankItems = PlayerRankDataMgr::Instance().GetRankListByType(rankId, subType);
    m_tfNoData->SetActive(m_rankItems.empty());
    m_loopScrollWidget->Show(!m_rankItems.empty());
    m_loopScrollWidget->LoopRectView()->SetCount(static_cast<std::int32_t>(m_rankItems.size()));
    m_loopScrollWidget->LoopRectView()->Refresh();
}

UIBase::Ref<engine::ListEntry> DisplayRankPage::CreateItem(RecyclingList&, std::int32_t index) {
    // With 3 rows the indexes 0 to 2 are good; -1 and 3 give no row.
    if (index < 0 || index >= static_cast<std::int32_t>(m_rankItems.size())) return nullptr;
    const Ref<RankItem> item = m_loopScrollWidget->CreateItem(m_itemRankItem);
    item->RefreshItem(m_rankId, m_rankItems[static_cast<std::size_t>(index)], index, m_rankSubType);
    return item->LoopItem();
}
