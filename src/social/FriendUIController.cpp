/*
 * Listens for the ShowFriendUI event and answers it by opening the friends window on the tab that
 * the event names.
 */
#include "social/FriendUIController.h"

#include "events/IFriendUI.h"
#include "social/FriendUI.h"
#include "ui/UISys.h"

static const RegisterController<FriendUIController> registered;

void FriendUIController::RegUIMessage() { GameEvent::AddListener(IFriendUI_Event::ShowFriendUI, {this, &FriendUIController::ShowFriendUI}); }
void FriendUIController::ShowFriendUI(FriendUITabType tabType) { UISys::Mgr().ShowWindow<FriendUI>()->Init(tabType); }
