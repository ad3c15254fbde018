// Valves to be turned in one stroke, as a plan shows.
#pragma once
#include "tasks/MiniGameBaseUI.h"
#include "tasks/UILineRender.h"

class CleanPoisonGasUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override {}  // the server is not told

private:
    void OnTaskComplete();

    UILineRender m_lineRender;
    bool m_completed = false;
    std::int32_t m_delayCloseTime = 2;
};
