/*
 * Links the global loading events to the one loading window. A show event passes its action to
 * `Init`, and a finish event lets the window fill its bar and close by itself.
 */
#include "LoadingUIController.h"

#include "LoadingUI.h"
#include "events/ICommUI.h"

static const RegisterController<LoadingUIController> registered;

void LoadingUIController::RegUIMessage() {
    GameEvent::AddListener(ICommUI_Event::ShowLoadingUI, {this, &LoadingUIController::ShowLoadingUI});
    GameEvent::AddListener(ICommUI_Event::CloseLoadingUI, {this, &LoadingUIController::CloseLoadingUI});
    GameEvent::AddListener(ICommUI_Event::OnLoadFinish, {this, &LoadingUIController::OnLoadFinish});
    GameEvent::AddListener(ICommUI_Event::OnLevelLoaded, {this, &LoadingUIController::OnLevelLoaded});
}

void LoadingUIController::ShowLoadingUI(engine::Handler<> action) { UISys::Mgr().ShowWindow<LoadingUI>()->Init(std::move(action)); }
// Closes at once, without the full bar and the short wait of `FinishLoad`.
void LoadingUIController::CloseLoadingUI() { UISys::Mgr().CloseWindow<LoadingUI>(); }
void LoadingUIController::OnLoadFinish() { UISys::Mgr().ShowWindow<LoadingUI>()->FinishLoad(); }
