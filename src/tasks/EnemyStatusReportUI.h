// A spyglass that looks for the wolves' camp.
#pragma once
#include "engine/PointerEvents.h"
#include "tasks/MiniGameBaseUI.h"

class EnemyStatusReportUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void OnInitDataAction() override;

private:
    void OnDrag(engine::PointerData& data);
    void OnEndDrag(engine::PointerData& data);
    // How far the picture may be from the middle.
    engine::Vec2 FreeRange() const { return (m_rectBg->Size() - m_rectSign->Size()) * 0.5f; }

    Ref<Node> m_rectBg, m_rectTarget, m_rectSign, m_rectPoint;
    bool m_isDone = false;
    float m_waitClose = 1;
};
