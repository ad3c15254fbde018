/*
 * Fills the list of heads and keeps the choice across refreshes. InitList runs on creation and
 * again on UpdateHeadInfo: it fits the number of items to the heads, fills them in sorted order
 * and then announces a choice.
 */
#include "HeadSettingPage.h"

#include <algorithm>

#include "HeadDataMgr.h"
#include "HeadSettingItem.h"
#include "PlayerHeadItem.h"
#include "events/IHeadSettingUI.h"

void HeadSettingPage::ScriptGenerator() {
    Bind(m_tfContent, "m_tfContent");
    Bind(m_goHeadItem, "m_tfContent/m_goHeadItem");
    m_goHeadItem->SetActive(false);
}

void HeadSettingPage::RegisterEvent() {
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &HeadSettingPage::InitList});
    AddUIEvent(IHeadSettingUI_Event::SelectHeadItem,
               {this, [this](std::shared_ptr<PlayerHeadItemParam> head, std::int32_t) { m_chosen = head ? head->m_id : 0; }});
}

void HeadSettingPage::InitList() {
    const HeadDataMgr& data = HeadDataMgr::Instance();
    std::vector<HeadDataMgr::HeadParam> heads = data.GetPlayerIconList();
    data.SortHeads(heads);
    AdjustIconNum(m_headSettingItems, static_cast<int>(heads.size()), m_tfContent, m_goHeadItem);
    for (std::size_t i = 0; i < heads.size(); ++i) m_headSettingItems[i]->SetValue(heads[i], static_cast<std::int32_t>(i));
    // Has to follow the loop, because SetValue clears the marks. If the remembered id is not in
    // the list, the head in use is announced instead.
    const auto chosen = std::ranges::find(heads, m_chosen, &PlayerHeadItemParam::m_id);
    GameEvent::Get<IHeadSettingUI>()->SelectHeadItem(chosen == heads.end() ? data.GetCurUseHeadParam() : *chosen, 0);
}
