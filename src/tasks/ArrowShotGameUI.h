// Bats to be shot from a tower. Each hit is a step of the task.
#pragma once
#include "tasks/ArrowShotGameUIBatItem.h"
#include "tasks/MiniGameBaseUI.h"

class ArrowShotGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;

private:
    void UpdateTaskData();
    void OnClickBat(ArrowShotGameUIBatItem& bat);
    void HitBat(ArrowShotGameUIBatItem& bat);

    Ref<Node> m_tfBatNode, m_itemBat, m_tfArrowNode, m_tfBulletNode, m_itemBullet;
    Ref<Label> m_textProgress;
    std::vector<Ref<ArrowShotGameUIBatItem>> m_itemList;
    std::uint32_t m_targetCnt = 20, m_shootNum = 0;  // hits needed, and those that the server counted
    float m_bulletShootTime = 0.2f;                  // of an arrow's flight, and between two shots
    float m_autoCloseTime = 1, m_lastShootTime = 0;
};
