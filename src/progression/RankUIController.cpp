#include "RankUIController.h"

#include "PlayerRankUI.h"
#include "events/IPlayerRankUI.h"

static const RegisterController<RankUIController> registered;

void RankUIController::RegUIMessage() { GameEvent::AddListener(IPlayerRankUI_Event::ShowPlayerRankUI, {this, &RankUIController::ShowPlayerRankUI}); }
void RankUIController::ShowPlayerRankUI() { UISys::Mgr().ShowWindow<PlayerRankUI>(); }
