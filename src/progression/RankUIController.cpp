#include "RankUIController.h"

#include "PlayerRankUI.h"
#include "events/IPlayerRankUI.h"

static const RegisterController<RankUIController> registered;

void RankUIController::RegUIMessage() { GameEvent::AddListener(IPlayerRankUI_Event::ShowPlayerRankUI, {this, &RankUIController::ShowPlayerRankUI}); }

// Always a new one: the old one would ask for nothing.
void RankUIController::ShowPlayerRankUI() {
    UISys::Mgr().CloseWindow<PlayerRankUI>();
    UISys::Mgr().ShowWindow<PlayerRankUI>();
}
