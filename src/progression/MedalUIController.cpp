/*
 * Opens the GetMedalUI window and initialises it when the ShowGetMedalUI event is raised, through
 * a statically registered controller.
 */
#include "progression/MedalUIController.h"

#include "events/IMedalUI.h"
#include "progression/GetMedalUI.h"

static const RegisterController<MedalUIController> registered;

void MedalUIController::RegUIMessage() { GameEvent::AddListener(IMedalUI_Event::ShowGetMedalUI, {this, &MedalUIController::ShowGetMedalUI}); }
void MedalUIController::ShowGetMedalUI() { UISys::Mgr().ShowWindow<GetMedalUI>()->Init(); }
