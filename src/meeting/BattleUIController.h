// Opens and closes the windows of a match when its events ask for them.
#pragma once
#include <memory>

#include "MiniMapType.h"
#include "ui/IUiController.h"

namespace net { struct CSBattleEndNotify; }

class BattleUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void CloseAllBattleUI();
    void ShowBattleMainUI();
    void ShowMiniMap(MiniMapType type, bool centerSelf);
    void ShowBattleResultUI(std::shared_ptr<const net::CSBattleEndNotify> notify);
    void ShowBattleRedMask();
    void CloseBattleRedMask();
    void CheckBattleRedMask();

    std::int32_t m_redMaskCnt = 0;  // how many want it
};
