/*
 * Turns three events about heads into windows. RegUIMessage subscribes one handler to each event,
 * and each handler opens its window through UISys. Only the enlarged head takes data from its
 * event.
 */
#include "HeadSettingUIController.h"

#include "HeadIconEnlargeUI.h"
#include "HeadSettingUI.h"
#include "PlayerChooseLocalPhotoUI.h"
#include "events/IHeadSettingUI.h"

static const RegisterController<HeadSettingUIController> registered;

void HeadSettingUIController::RegUIMessage() {
    using Events = IHeadSettingUI_Event;
    GameEvent::AddListener(Events::ShowHeadSettingUI, {this, &HeadSettingUIController::ShowHeadSettingUI});
    GameEvent::AddListener(Events::ShowPlayerChooseLocalPhotoUI, {this, &HeadSettingUIController::ShowPlayerChooseLocalPhotoUI});
    GameEvent::AddListener(Events::EnlargeHeadIcon, {this, &HeadSettingUIController::EnlargeHeadIcon});
}

void HeadSettingUIController::ShowHeadSettingUI() { UISys::Mgr().ShowWindow<HeadSettingUI>(); }
void HeadSettingUIController::ShowPlayerChooseLocalPhotoUI() { UISys::Mgr().ShowWindow<PlayerChooseLocalPhotoUI>(); }

// The first source that is set wins: otherData, then showData, and with neither the player's own
// head. The window is filled after ShowWindow, as its Init methods need the widget that binding
// creates.
void HeadSettingUIController::EnlargeHeadIcon(std::shared_ptr<OtherPlayerData> otherData, std::shared_ptr<const net::CSRoleBaseShowData> showData) {
    const auto window = UISys::Mgr().ShowWindow<HeadIconEnlargeUI>();
    if (otherData) window->Init(*otherData);
    else if (showData) window->Init(*showData);
    else window->InitSelf();
}
