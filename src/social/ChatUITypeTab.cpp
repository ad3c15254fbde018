/*
 * Switches a tab between two nodes, selected and not, and writes its text to both, so that the
 * label is right whichever is showing.
 */
#include "social/ChatUITypeTab.h"

#include "engine/Label.h"

void ChatUITypeTab::ScriptGenerator() {
    Bind(m_goSelectNode, "m_goSelectNode");
    Bind(m_selectText, "m_goSelectNode/Text");
    Bind(m_goNoSelectNode, "m_goNoSelectNode");
    Bind(m_noSelectText, "m_goNoSelectNode/Text");
    Bind(m_goCntTips, "m_goCntTips");
    Bind(m_textCnt, "m_goCntTips/m_textCnt");
}

void ChatUITypeTab::SetSelectState(bool isOn) {
    m_goSelectNode->SetActive(isOn);
    m_goNoSelectNode->SetActive(!isOn);
}

void ChatUITypeTab::UpdateText(const std::string& text) {
    m_selectText->SetText(text);
    m_noSelectText->SetText(text);
}

// Zero hides the badge. A count of 99 is shown as it is, and 100 becomes "99+".
void ChatUITypeTab::SetRed(std::int32_t count) {
    m_goCntTips->SetActive(count > 0);
    m_textCnt->SetText(CountText(count));
}
