// Writes into a chat that the player's room looks for others.
#pragma once
#include "match/MatchRecruitTogleItem.h"
#include "match/MatchRecuruitTabItem.h"
#include "ui/UISys.h"

class MatchRecruitUI : public UIWindowTpl<MatchRecruitUI> {
public:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
    // Right after it was opened, with what the room is.
    void OnInit(std::int32_t matchType, std::int32_t cnt, std::int32_t map);

protected:
    void ScriptGenerator() override;

private:
    void SetPhrase(std::int32_t textId);
    void OnClickChangeText() { m_goTabNode->SetActive(!m_goTabNode->Active()); }
    void OnClickTab(SwitchTabItem& tab);
    void OnClickSureBtn();

    Ref<Node> m_goTabNode, m_tfTabNode, m_groupToggleNode, m_itemToggle;
    Ref<Label> m_textChangeName, m_textCnt, m_textMatchType, m_textMap;
    std::vector<Ref<MatchRecuruitTabItem>> m_RecruitTextList;
    std::int32_t m_textID = 0, m_matchType = 0;
    std::vector<Ref<MatchRecruitTogleItem>> m_toggleItem;
};
