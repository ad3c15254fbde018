/*
 * Listens for the two events that ask for a bag window and opens the one wanted.
 */
#include "economy/BagUIController.h"

#include "economy/BagMainUI.h"
#include "economy/UseGoodsUI.h"
#include "events/IBagUI.h"

static const RegisterController<BagUIController> registered;

void BagUIController::RegUIMessage() {
    GameEvent::AddListener(IBagUI_Event::ShowBagMainUI, {this, &BagUIController::ShowBagMainUI});
    GameEvent::AddListener(IBagUI_Event::ShowUseGoodsUI, {this, &BagUIController::ShowUseGoodsUI});
}
void BagUIController::ShowBagMainUI() { UISys::Mgr().ShowWindow<BagMainUI>(); }
void BagUIController::ShowUseGoodsUI(std::shared_ptr<UseGoodsParam> param) {
    // Init can be called only on a window that did open; otherwise the request is dropped and
    // param goes unused.
    if (const auto window = UISys::Mgr().ShowWindow<UseGoodsUI>()) window->Init(param);
}
