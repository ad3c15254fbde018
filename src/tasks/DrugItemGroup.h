// A shelf for one kind of medicine. One of its places is empty at first.
#pragma once
#include "DrugItem.h"

class DrugItemGroup : public UIWindowWidget {
public:
    void InitGroup(std::int32_t groupIndex);
    // The empty place; none when the shelf is full.
    Ref<Node> GetTargetDrugRect() const;
    void MoveFinish();

protected:
    void ScriptGenerator() override { Bind(m_itemDrug, "m_itemDrug"); }

private:
    Ref<Node> m_itemDrug;
    std::vector<Ref<DrugItem>> m_drugItems;
};
