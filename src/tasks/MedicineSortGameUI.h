// Each of three loose bottles belongs on the shelf of its kind.
#pragma once
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"
#include "engine/PointerEvents.h"

class DrugItemGroup;
class DrugMoveItem;

class MedicineSortGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnBeginDrag(DrugMoveItem& bottle, engine::PointerData& pointer);
    void OnDrag();
    void OnEndDrag();
    void OnTaskComplete() { TaskComplete(true, 0, true); }

    Ref<Node> m_rectBG, m_tfGroupNode, m_itemDrugGourp;
    std::vector<Ref<DrugItemGroup>> m_drugItemGroups;  // by kind
    std::vector<Ref<DrugMoveItem>> m_drugMoveItems;    // likewise
    Ref<DrugMoveItem> m_moveDrugItem;                  // follows the finger in place of the bottle that it took
    std::int32_t m_finger = -1;                        // that one
    std::size_t m_moveFinishNum = 0;
    Ref<GameTimer> m_waitTaskTimer;
};
