/*
 * Turns the events for showing and closing into calls on the lobby window. A request to show
 * passes two tests, then opens the window, clears the normal windows beneath it and at last
 * announces MainUIShowed. A refused request ends before all this, so no announcement follows it.
 */
#include "login/GameMainUIController.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/DLogger.h"
#include "events/ICommUI.h"
#include "login/GameMainUI.h"
#include "match/CustomRoomWaitStartUI.h"
#include "ui/UISys.h"

static const RegisterController<GameMainUIController> registered;

void GameMainUIController::RegUIMessage() {
    GameEvent::AddListener(ICommUI_Event::ShowGameMainUI, {this, &GameMainUIController::ShowGameMainUI});
    GameEvent::AddListener(ICommUI_Event::CloseGameMainUI, {this, &GameMainUIController::CloseGameMainUI});
}

void GameMainUIController::ShowGameMainUI() {
    // A battle that exists but is not created yet does not keep the lobby away.
    if (const auto battle = BattleContext::CurBattle(); battle && battle->IsCreated()) return DLogger::Warning("current is in battle, cant show main ui");
    if (UISys::Mgr().GetWindow<CustomRoomWaitStartUI>()) return;
    const auto lobby = UISys::Mgr().ShowWindow<GameMainUI>();
    const auto open = UISys::Mgr().GetAllWindowList();
    // The strict comparison spares the lobby itself and whatever is sorted at its level or above.
    // With the lobby at 100, a normal window at 90 is closed and one at 110 stays; windows of
    // other types stay at any order.
    for (const auto& window : *open)  // nothing stays behind it
        if (lobby && window && window->GetWindowType() == UIWindowType::WindowNormal && window->SortingOrder() < lobby->SortingOrder())
            UISys::Mgr().CloseWindow(window);
    GameEvent::Get<ICommUI>()->MainUIShowed();
}

void GameMainUIController::CloseGameMainUI() { UISys::Mgr().CloseWindow<GameMainUI>(); }
