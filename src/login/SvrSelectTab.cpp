/*
 * Shows a tab as one of two nodes, selected or not. Each node has its own label, so `SetText`
 * writes both and `SetState` can switch between them without touching the text.
 */
#include "SvrSelectTab.h"

#include "core/TextConfigMgr.h"
#include "engine/Label.h"

void SvrSelectTab::ScriptGenerator() {
    Bind(m_goSelectNode, "m_selectNode");
    Bind(m_goNoSelectNode, "m_noSelectNode");
    Bind(m_selectText, "m_selectNode/m_selectText");
    Bind(m_noSelectText, "m_noSelectNode/m_noSelectText");
}

void SvrSelectTab::UpdateUI(std::int32_t first, std::int32_t last) { SetText(TextConfigMgr::Instance().GetText(ID_LABEL_SELECT_SVR_GROUP, first, last)); }

void SvrSelectTab::SetState(bool selected) {
    m_goSelectNode->SetActive(selected);
    m_goNoSelectNode->SetActive(!selected);
}

void SvrSelectTab::SetText(std::string_view text) {
    m_selectText->SetText(text);
    m_noSelectText->SetText(text);
}
