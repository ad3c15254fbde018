// A diary behind a lock of three wheels. The code stands on a note beside it.
#pragma once
#include "tasks/MiniGameBaseUI.h"
#include "tasks/UnlockDiaryGameUIItem.h"

class UnlockDiaryGameUI : public MiniGameBaseUI {
protected:
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;

private:
    void CheckGameState();
    bool IsOpen() const;

    std::vector<Ref<UnlockDiaryGameUIItem>> m_itemList;
    std::vector<std::int32_t> m_randomNumberList;  // the code
    float m_autoCloseTime = 0;
};
