#include "BattleUIController.h"

#include "BattleMainUI.h"
#include "BattleRedMask.h"
#include "MiniMapUI.h"
#include "events/IBattleUI.h"

static const RegisterController<BattleUIController> registered;

void BattleUIController::RegUIMessage() {
    GameEvent::AddListener(IBattleUI_Event::CloseAllBattleUI, {this, &BattleUIController::CloseAllBattleUI});
    GameEvent::AddListener(IBattleUI_Event::ShowBattleMainUI, {this, &BattleUIController::ShowBattleMainUI});
    GameEvent::AddListener(IBattleUI_Event::ShowMiniMap, {this, &BattleUIController::ShowMiniMap});
    GameEvent::AddListener(IBattleUI_Event::ShowBattleRedMask, {this, &BattleUIController::ShowBattleRedMask});
    GameEvent::AddListener(IBattleUI_Event::CloseBattleRedMask, {this, &BattleUIController::CloseBattleRedMask});
}

void BattleUIController::CloseAllBattleUI() { UISys::Mgr().CloseWindow<BattleMainUI>(); }
void BattleUIController::ShowBattleMainUI() { UISys::Mgr().ShowWindow<BattleMainUI>(); }

void BattleUIController::ShowMiniMap(MiniMapType type, bool centerSelf) {
    engine::Ref<MiniMapUI> window;
    if (type == MiniMapType::AdminMap) window = UISys::Mgr().ShowWindow<MiniMapUIAdmin>();
    else window = UISys::Mgr().ShowWindow<MiniMapUI>();
    if (window) window->Init(type, centerSelf);
}

void BattleUIController::ShowBattleRedMask() {
    ++m_redMaskCnt;
    CheckBattleRedMask();
}
void BattleUIController::CloseBattleRedMask() {
    --m_redMaskCnt;
    CheckBattleRedMask();
}
void BattleUIController::CheckBattleRedMask() {
    if (m_redMaskCnt > 0) UISys::Mgr().ShowWindow<BattleRedMask>();
    else UISys::Mgr().CloseWindow<BattleRedMask>();
}
