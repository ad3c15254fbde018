// While the player hides in a vent: an arrow to each vent that it leads to.
#pragma once
#include "ui/UIWindowWidget.h"

class BattleMainUIPipelineArrowPageItem : public UIWindowWidget {
public:
    void UpdateItem(std::int32_t curNpcID, std::int32_t targetNpcID);
    engine::Vec2 Way() const { return m_way; }
    void SetRing(std::int64_t ring);  // 0: the innermost

protected:
    void ScriptGenerator() override { BindClick(m_btnTrans, "m_btnTrans", &BattleMainUIPipelineArrowPageItem::OnClickTransBtn); }

private:
    void OnClickTransBtn();
    Ref<Button> m_btnTrans;
    std::int32_t m_npcID = 0;
    engine::Vec2 m_way;  // on the map
};

class BattleMainUIPipelineArrowPage : public UIWindowWidget {
public:
    void SetCurPipeNpcID(std::int32_t npcID);

protected:
    void ScriptGenerator() override { Bind(m_itemArrow, "m_itemArrow"); }
    void OnCreate() override { m_itemArrow->SetActive(false); }

private:
    void SpreadOut();
    Ref<Node> m_itemArrow;
    std::vector<Ref<BattleMainUIPipelineArrowPageItem>> m_itemList;
};
