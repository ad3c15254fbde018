/*
 * Routes three game events to the wait window. Both that show it open the window and hand over the
 * wait's number and tip; the one that ends it closes the window only if there is one and it
 * accepts the number.
 */
#include "WaittingUIController.h"

#include "UISys.h"
#include "WaitingUI.h"
#include "events/ICommUI.h"

static const RegisterController<WaittingUIController> registered;

void WaittingUIController::RegUIMessage() {
    GameEvent::AddListener(ICommUI_Event::ShowWaitUI, {this, &WaittingUIController::ShowWaitUI});
    GameEvent::AddListener(ICommUI_Event::ShowWaitUITip, {this, &WaittingUIController::ShowWaitUITip});
    GameEvent::AddListener(ICommUI_Event::FinWaitUI, {this, &WaittingUIController::FinWaitUI});
}

void WaittingUIController::ShowWaitUITip(std::uint32_t waitId, std::string tip) { UISys::Mgr().ShowWindow<WaitingUI>()->ShowWaitUI(waitId, tip); }

void WaittingUIController::FinWaitUI(std::uint32_t waitId) {
    if (auto window = UISys::Mgr().GetWindow<WaitingUI>(); window && window->FinWaitUI(waitId)) window->Close();
}
