/*
 * Steps that open a window one after another under `UnlockUIController`. `StartProgress` either
 * shows its window and waits for the close event, or ends at once when there is nothing to show.
 * Each way must reach `EndProgress`, since that is what moves the controller on.
 */
#include "login/UnlockProgress.h"

#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "events/IMedalUI.h"
#include "login/DataCenterSys.h"
#include "login/UnlockUIController.h"
#include "progression/MedalDataMgr.h"
#include "ui/LocalizationManager.h"

void UnlockProgress::RequestReCheck() { UnlockUIController::Instance().MakeDrity(); }
void UnlockProgress::EndProgress() { UnlockUIController::Instance().MoveNext(*this); }

void ShowMatchPoolUIProgress::Init() {
    GameEvent::AddListener(IActorLogicEvent_Event::OnMainPlayerMatchPoolPop, {this, &ShowMatchPoolUIProgress::StartProgress});
    GameEvent::AddListener(ICommUI_Event::OnMatchPoolUIClose, {this, &ShowMatchPoolUIProgress::OnClose});
}

void ShowMatchPoolUIProgress::StartProgress() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Nothing to ask without a player, once a language is chosen, or when `IsMulitLanguage` holds.
    if (!player || player->CurrentLanguage != 0 || LocalizationManager::Instance().IsMulitLanguage()) return EndProgress();
    GameEvent::Get<ICommUI>()->ShowMatchPoolUI();
    m_waitingClose = true;
}

// The mark goes first: the end of this step may start the next round, which opens the window again.
void ShowMatchPoolUIProgress::OnClose() {
    if (std::exchange(m_waitingClose, false)) EndProgress();
}

void ShowGetMedalProgress::Init() {
    GameEvent::AddListener(IMedalUI_Event::CheckIsShowMedalUI, {this, &ShowGetMedalProgress::RequestReCheck});
    GameEvent::AddListener(IMedalUI_Event::OnGetMedalUIClose, {this, &ShowGetMedalProgress::OnClose});
}

void ShowGetMedalProgress::StartProgress() {
    MedalDataMgr& medals = MedalDataMgr::Instance();
    if (!medals.NeedShowGetMedalUI) return EndProgress();
    GameEvent::Get<IMedalUI>()->ShowGetMedalUI();
    // Cleared once shown, so the next round passes this step by until the flag is set again.
    medals.NeedShowGetMedalUI = false;
    m_waitingClose = true;
}

void ShowGetMedalProgress::OnClose() {
    // A close that this step was not waiting for is ignored, and a second one does not move the
    // controller on twice.
    if (std::exchange(m_waitingClose, false)) EndProgress();
}
