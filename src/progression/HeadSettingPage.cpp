#include "HeadSettingPage.h"

#include "HeadDataMgr.h"
#include "HeadSettingItem.h"
#include "events/IHeadSettingUI.h"

void HeadSettingPage::ScriptGenerator() {
    Bind(m_tfContent, "m_tfContent");
    Bind(m_goHeadItem, "m_tfContent/m_goHeadItem");
    m_goHeadItem->SetActive(false);
}

void HeadSettingPage::RegisterEvent() { AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &HeadSettingPage::InitList}); }

void HeadSettingPage::InitList() {
    const HeadDataMgr& data = HeadDataMgr::Instance();
    std::vector<HeadDataMgr::HeadParam> heads = data.GetPlayerIconList();
    data.SortHeads(heads);
    AdjustIconNum(m_headSettingItems, static_cast<int>(heads.size()), m_tfContent, m_goHeadItem);
    for (std::size_t i = 0; i < heads.size(); ++i) m_headSettingItems[i]->SetValue(heads[i], static_cast<std::int32_t>(i));
    GameEvent::Get<IHeadSettingUI>()->SelectHeadItem(data.GetCurUseHeadParam(), 0);
}
