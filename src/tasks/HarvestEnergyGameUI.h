// Stars charge the great crystal, each in its turn.
#pragma once
#include "Finger.h"
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"

class MoveStarItem;

class HarvestEnergyGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnInitDataAction() override;
    void OnDestroy() override;

private:
    void OnDrag(MoveStarItem& star, engine::PointerData& pointer);
    void OnEndDrag(MoveStarItem& star, engine::PointerData& pointer);
    void NextDisplayStar();
    void Finish();
    void OnTaskComplete() { TaskComplete(true, 0, true); }

    Ref<Node> m_rectCrystal, m_tfEffOneNode, m_tfEffTwoNode, m_rectTrans;
    Ref<Image> m_imgCharge;
    std::vector<Ref<MoveStarItem>> m_MoveItems;  // the chosen ones, in the order in which they are offered
    std::size_t m_FinishStarNum = 0;
    Grip m_grip;  // on the offered one
    Ref<GameTimer> m_effPlayTimer, m_waitTaskTimer;
};
