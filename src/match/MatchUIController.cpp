#include "match/MatchUIController.h"

#include "core/GameEvent.h"
#include "events/IMatchUI.h"
#include "match/MatchInviteUI.h"
#include "match/MatchTeamUI.h"

static const RegisterController<MatchUIController> registered;

void MatchUIController::RegUIMessage() {
    GameEvent::AddListener(IMatchUI_Event::ShowTeamInviteUI, {this, &MatchUIController::ShowTeamInviteUI});
    GameEvent::AddListener(IMatchUI_Event::ShowInviteUI, {this, &MatchUIController::ShowInviteUI});
    GameEvent::AddListener(IMatchUI_Event::CloseInviteUI, {this, &MatchUIController::CloseInviteUI});
}

void MatchUIController::ShowTeamInviteUI() { UISys::Mgr().ShowWindow<MatchTeamUI>(); }
void MatchUIController::ShowInviteUI() { UISys::Mgr().ShowWindow<MatchInviteUI>(); }
void MatchUIController::CloseInviteUI() { UISys::Mgr().CloseWindow<MatchInviteUI>(); }
