// The breads on the slate belong in the basket.
#pragma once
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"
#include "engine/PointerEvents.h"

class FoodItem;
class TargetItem;

class CollectFoodGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnBeginDrag(FoodItem& bread, engine::PointerData& pointer);
    void OnDrag();
    void OnEndDrag();
    void Collect(const FoodItem& bread);
    void OnTaskComplete() { TaskComplete(true, 0, true); }

    Ref<Node> m_rectTrans, m_rectTarget, m_tfTargetNode, m_itemTargetBoard;
    std::vector<Ref<FoodItem>> m_foodItems;      // the wanted ones
    std::vector<Ref<TargetItem>> m_targetItems;  // likewise
    Ref<FoodItem> m_moveFoodItem;                // follows the finger in place of the bread that it took
    std::int32_t m_finger = -1;                  // that one
    std::size_t m_collected = 0;
    Ref<GameTimer> m_waitTaskTimer;
};
