/*
 * Turns events into windows of the custom room. Requests to choose, create or search first pass
 * MayHaveRoom, which tells the player why not. The waiting room is not asked for by an event of
 * its own: CheckEnterCustomRoom compares the state in MatchSys and BattleSys with the open windows
 * and opens or closes it to fit.
 */
#include "match/CustomRoomUIController.h"

#include "battle/BattleSys.h"
#include "core/GameEvent.h"
#include "events/ICommUI.h"
#include "events/ICustomRoomUI.h"
#include "events/IMatchLogic.h"
#include "login/DataCenterSys.h"
#include "match/CreateRoomSettingUI.h"
#include "match/CustomRoomChooseUI.h"
#include "match/CustomRoomWaitStartUI.h"
#include "match/MatchSys.h"
#include "match/SearchRoomUI.h"
#include "ui/UISys.h"

// The declaration is enough, as only the class's name is used, to look up the lobby window.
class GameMainUI;

static const RegisterController<CustomRoomUIController> registered;

void CustomRoomUIController::RegUIMessage() {
    GameEvent::AddListener(ICustomRoomUI_Event::ShowCustomRoomChooseUI, {this, &CustomRoomUIController::ShowCustomRoomChooseUI});
    GameEvent::AddListener(ICustomRoomUI_Event::ShowCreateRoomSettingUI, {this, &CustomRoomUIController::ShowCreateRoomSettingUI});
    GameEvent::AddListener(ICustomRoomUI_Event::ShowSearchRoomUI, {this, &CustomRoomUIController::ShowSearchRoomUI});
    GameEvent::AddListener(ICustomRoomUI_Event::BackToHomeUI, {this, &CustomRoomUIController::BackToHomeUI});
    GameEvent::AddListener(ICustomRoomUI_Event::CloseCustomRoomChooseUI, {this, &CustomRoomUIController::CloseCustomRoomChooseUI});
    // The same check serves both this event and the showing of the main UI. It can run at any
    // time, since it does nothing when the window already fits the state.
    GameEvent::AddListener(IMatchLogic_Event::OnRoomInfoChange, {this, &CustomRoomUIController::CheckEnterCustomRoom});
    GameEvent::AddListener(ICommUI_Event::MainUIShowed, {this, &CustomRoomUIController::CheckEnterCustomRoom});
}

namespace {

// A party may have come together since the window before was opened.
bool MayHaveRoom() {
    constexpr std::int32_t kTextMatching = 20580006, kTextInRoom = 20580017;
    const MatchSys& match = MatchSys::Instance();
    if (match.IsMatching()) UISys::Mgr().ShowTipMsg(kTextMatching);
    else if (match.IsInRoom()) UISys::Mgr().ShowTipMsg(kTextInRoom);
    // Not a plain question: when the answer is no, a tip has already been shown above.
    return !match.IsMatching() && !match.IsInRoom();
}

}  // namespace

void CustomRoomUIController::ShowCustomRoomChooseUI() {
    if (MayHaveRoom()) UISys::Mgr().ShowWindow<CustomRoomChooseUI>();
}
void CustomRoomUIController::ShowCreateRoomSettingUI() {
    // IsCustomRoom has to be asked first. Inside a custom room the settings may open, and
    // MayHaveRoom would refuse and show its tip.
    if (MatchSys::Instance().IsCustomRoom() || MayHaveRoom()) UISys::Mgr().ShowWindow<CreateRoomSettingUI>();
}
void CustomRoomUIController::ShowSearchRoomUI() {
    if (MayHaveRoom()) UISys::Mgr().ShowWindow<SearchRoomUI>();
}
void CustomRoomUIController::CloseCustomRoomChooseUI() { UISys::Mgr().CloseWindow<CustomRoomChooseUI>(); }

void CustomRoomUIController::BackToHomeUI() {
    UISys::Mgr().CloseWindow<CustomRoomWaitStartUI>();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

void CustomRoomUIController::CheckEnterCustomRoom() {
    UIManager& windows = UISys::Mgr();
    // Both are read before anything is closed; isOpen must still tell below whether the waiting
    // room was there.
    const bool isOpen = static_cast<bool>(windows.GetWindow<CustomRoomWaitStartUI>()), isInBattle = static_cast<bool>(BattleSys::Instance().CurrBattleRoom());
    if (MatchSys::Instance().IsCustomRoom() && !isInBattle) {
        // The room changes often while the player waits, so an open window is left as it is and
        // updates itself.
        if (!isOpen) windows.ShowWindow<CustomRoomWaitStartUI>();
        return;
    }
    windows.CloseWindow<CustomRoomWaitStartUI>();
    // After a login straight into the room nothing stands behind it.
    const bool hasLobby = static_cast<bool>(windows.GetUIWindowByType(engine::ClassName<GameMainUI>()));
    // The lobby is opened only if the waiting room was just closed, no battle is running, no lobby
    // exists and the player's data has arrived.
    if (isOpen && !isInBattle && !hasLobby && DataCenterSys::Instance().CurPlayerData()) GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
