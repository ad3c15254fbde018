// Two pieces of wood into the fire, and the water boils.
#pragma once
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"
#include "engine/PointerEvents.h"

class WoodItem;

class BoilWaterUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnInitDataAction() override;
    void OnDestroy() override;

private:
    void OnDrag(WoodItem& wood, engine::PointerData& pointer);
    void OnEndDrag(WoodItem& wood, engine::PointerData& pointer);
    // Each finger has the uppermost that was free when it came, whichever it touched.
    Ref<WoodItem> GetCurrentMoveWood(const engine::PointerData& finger) const;
    void OnWoodMoveFinish(WoodItem& wood);
    void BigFireNodeDisplay() { m_tfEffBigFireNode->SetActive(true); }
    void PointTween();
    void OnPointComplete();

    Ref<Node> m_rectBG, m_rectTargetPos, m_tfEffSmallFireNode, m_tfEffBigFireNode, m_tfEffectWindNode, m_rectTemperaturePoint;
    std::vector<Ref<WoodItem>> m_woodItems;
    std::size_t m_finishWood = 0;
    Ref<GameTimer> m_effTimer;
};
