// Opens and closes the windows of a match when its events ask for them.
#pragma once
#include "MiniMapType.h"
#include "ui/IUiController.h"

class BattleUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void CloseAllBattleUI();
    void ShowBattleMainUI();
    void ShowMiniMap(MiniMapType type, bool centerSelf);
    void ShowBattleRedMask();
    void CloseBattleRedMask();
    void CheckBattleRedMask();

    std::int32_t m_redMaskCnt = 0;  // how many want it
};
