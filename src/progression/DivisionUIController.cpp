/*
 * Turns two division events into windows, the ranking and the division change.
 */
#include "progression/DivisionUIController.h"

#include "events/IDivisionUI.h"
#include "match/MasterRankingUI.h"
#include "progression/DivisionChangeUI.h"

// Constructed during static initialisation, before main runs.
static const RegisterController<DivisionUIController> registered;

void DivisionUIController::RegUIMessage() {
    GameEvent::AddListener(IDivisionUI_Event::ShowMasterRankingUI, {this, &DivisionUIController::ShowMasterRankingUI});
    GameEvent::AddListener(IDivisionUI_Event::ShowDivisionChangeUI, {this, &DivisionUIController::ShowDivisionChangeUI});
}

void DivisionUIController::ShowMasterRankingUI() { UISys::Mgr().ShowWindow<MasterRankingUI>(); }
void DivisionUIController::ShowDivisionChangeUI(std::shared_ptr<DivisionChangeParam> param) {
    // The window must be shown first, as RefreshDivision is called on what ShowWindow returns.
    UISys::Mgr().ShowWindow<DivisionChangeUI>()->RefreshDivision(param);
}
