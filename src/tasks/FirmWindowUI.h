// Three planks to be nailed over a window.
#pragma once
#include "tasks/MiniGameBaseUI.h"

class FirmWindowUI : public MiniGameBaseUI {
protected:
    void RegisterEvent() override;
    void OnInitDataAction() override;

private:
    void OnWoodStatechange();
    std::int32_t m_finishWood = 0;
};
