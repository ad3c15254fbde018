// A bottle that is not on its shelf yet.
#pragma once
#include "DrugItem.h"
#include "Finger.h"
#include "ui/UIEventItem.h"

class DrugMoveItem : public UIEventItem<DrugMoveItem> {
public:
    std::int32_t TargetGourpIndex() const { return m_targetGourpIndex; }  // its kind, and its shelf
    void CopyMoveDrugParam(std::int32_t groupIndex);
    Grip grip;

protected:
    void ScriptGenerator() override { Bind(m_imgDrug, "m_imgDrug"); }

private:
    Ref<Image> m_imgDrug;
    std::int32_t m_targetGourpIndex = 0;
};
