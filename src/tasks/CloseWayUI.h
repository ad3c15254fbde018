// Two players close the lane together, each with a hand on a plate of their own. The server sees both and decides.
#pragma once
#include "tasks/Finger.h"
#include "tasks/MiniGameBaseUI.h"

class CloseWayUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;

private:
    const Ref<Node>& OwnGem() const { return m_curIndex == 0 ? m_imgGem1 : m_imgGem2; }
    const Ref<Node>& PartnersGem() const { return m_curIndex == 0 ? m_imgGem2 : m_imgGem1; }
    // What the map tells of both plates.
    void InitState();
    void OnPointerDown(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);

    Ref<Node> m_imgHand, m_imgGem1, m_imgGem2;
    std::int32_t m_curIndex = 0;                        // of the player's plate among the task's
    bool m_isOwnerDone = false, m_isOtherDone = false;  // who holds
    bool m_isDone = false;
    Hold m_hold;
    float m_delayCloseTime = 2;
};
