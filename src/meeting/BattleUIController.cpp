/*
 * Turns the events of a match into windows. RegUIMessage ties each event to a method, which opens
 * its window and passes on the data if the window came up. Windows that take over the screen, such
 * as a kill, a meeting or the result, first call CloseUIForMeeting to clear what the player had
 * open on the map. The red mask is the one thing counted here, because several causes may want it
 * at once.
 */
#include "BattleUIController.h"

#include "BattleMainUI.h"
#include "BattleRedMask.h"
#include "BattleResultUI.h"
#include "BattleTrueEyeUI.h"
#include "KickUI.h"
#include "KillUI.h"
#include "MeetingEveUI.h"
#include "MeetingUI.h"
#include "MeetingVoteResultUI.h"
#include "MiniMapUI.h"
#include "RoleDistributionUI.h"
#include "UrgencyMeetingUI.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "events/IBattleUI.h"
#include "events/ITaskLogicEvent.h"
#include "tasks/MiniGameBaseUI.h"
#include "tasks/TaskTip.h"

static const RegisterController<BattleUIController> registered;

void BattleUIController::RegUIMessage() {
    GameEvent::AddListener(IBattleUI_Event::CloseAllBattleUI, {this, &BattleUIController::CloseAllBattleUI});
    GameEvent::AddListener(IBattleUI_Event::ShowBattleMainUI, {this, &BattleUIController::ShowBattleMainUI});
    GameEvent::AddListener(IBattleUI_Event::ShowMiniMap, {this, &BattleUIController::ShowMiniMap});
    GameEvent::AddListener(IBattleUI_Event::ShowBattleResultUI, {this, &BattleUIController::ShowBattleResultUI});
    GameEvent::AddListener(IBattleUI_Event::ShowRoleDistributionUI, {this, &BattleUIController::ShowRoleDistributionUI});
    GameEvent::AddListener(IBattleUI_Event::ShowKillUI, {this, &BattleUIController::ShowKillUI});
    GameEvent::AddListener(IBattleUI_Event::ShowKickUI, {this, &BattleUIController::ShowKickUI});
    GameEvent::AddListener(IBattleUI_Event::ShowUrgencyMeetingUI, {this, &BattleUIController::ShowUrgencyMeetingUI});
    GameEvent::AddListener(IBattleUI_Event::ShowMeetingEveUI, {this, &BattleUIController::ShowMeetingEveUI});
    GameEvent::AddListener(IBattleUI_Event::ShowMeetingMainUI, {this, &BattleUIController::ShowMeetingMainUI});
    GameEvent::AddListener(IBattleUI_Event::CloseMeetingMainUI, {this, &BattleUIController::CloseMeetingMainUI});
    GameEvent::AddListener(IBattleUI_Event::ShowMeetingResultUI, {this, &BattleUIController::ShowMeetingResultUI});
    GameEvent::AddListener(IBattleUI_Event::ShowBattleRedMask, {this, &BattleUIController::ShowBattleRedMask});
    GameEvent::AddListener(IBattleUI_Event::CloseBattleRedMask, {this, &BattleUIController::CloseBattleRedMask});
    GameEvent::AddListener(ITaskLogicEvent_Event::OnTaskComplete, {this, &BattleUIController::OnTaskComplete});
}

void BattleUIController::CloseAllBattleUI() { UISys::Mgr().CloseWindow<BattleMainUI>(); }
// The main window comes first; the mask and a running meeting are then shown again after it.
void BattleUIController::ShowBattleMainUI() {
    UISys::Mgr().ShowWindow<BattleMainUI>();
    CheckBattleRedMask();                               // a lost connection closed it with all windows
    if (MeetingUI::HasInstance()) ShowMeetingMainUI();  // who comes back into a meeting finds it on top
}

void BattleUIController::ShowMiniMap(MiniMapType type, bool centerSelf) {
    // Typed as the plain map, so that both kinds of window can be started by the same Init below.
    engine::Ref<MiniMapUI> window;
    // The admin map has a window class of its own, which is why CloseUIForMeeting has to close
    // both.
    if (type == MiniMapType::AdminMap) window = UISys::Mgr().ShowWindow<MiniMapUIAdmin>();
    else window = UISys::Mgr().ShowWindow<MiniMapUI>();
    if (window) window->Init(type, centerSelf);
}

// The result of a running vote comes first; its window asks again when it closes.
void BattleUIController::ShowBattleResultUI(std::shared_ptr<const net::CSBattleEndNotify> notify) {
    if (!BattleContext::CurBattle()) return;
    if (UISys::Mgr().GetWindow<MeetingVoteResultUI>()) return GameEvent::Get<IBattleUI>()->SaveBattleResultEntry(notify);
    CloseUIForMeeting();  // what still goes on below would speak up
    if (const auto result = UISys::Mgr().ShowWindow<BattleResultUI>()) result->Init(notify);
}

void BattleUIController::ShowRoleDistributionUI() { UISys::Mgr().ShowWindow<RoleDistributionUI>(); }

// Clears the map windows before the scene opens, then hands both actors to it.
void BattleUIController::ShowKillUI(Actor killActor, Actor dieActor) {
    CloseUIForMeeting();
    if (const auto scene = UISys::Mgr().ShowWindow<KillUI>()) scene->UpdateModel(killActor, dieActor);
}
void BattleUIController::ShowKickUI() {
    CloseUIForMeeting();
    if (const auto scene = UISys::Mgr().ShowWindow<KickUI>()) scene->UpdateModel();
}

void BattleUIController::OnTaskComplete(std::string text) {
    if (const auto tip = UISys::Mgr().ShowWindow<TaskTip>()) tip->Init(text);
}

// ---- the meeting

void BattleUIController::ShowUrgencyMeetingUI() {
    if (const auto bell = UISys::Mgr().ShowWindow<UrgencyMeetingUI>()) bell->Init();
}

// Opens the splash before a meeting, unless the match is over or gone.
void BattleUIController::ShowMeetingEveUI(std::int32_t type, std::int32_t diedUin) {
    const auto battle = BattleContext::CurBattle();
    if (!battle || battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_FINISH) return;
    // Runs even when the splash is already there, so a repeated event still clears the map
    // windows.
    CloseUIForMeeting();
    // A second event must not start the splash again with other data.
    if (MeetingEveUI::HasInstance()) return;
    const auto splash = UISys::Mgr().ShowWindow<MeetingEveUI>();
    if (!splash) return;
    // Set only once the splash is really open; a window that failed to open leaves the battle
    // unmarked.
    battle->MeetingSys().SetIsMeetingEve(true);
    splash->Init(type, static_cast<std::uint32_t>(diedUin));
}

void BattleUIController::ShowMeetingMainUI() {
    CloseUIForMeeting();  // who hears of it late sees no splash, which does so too
    UISys::Mgr().ShowWindow<MeetingUI>();
}
// Also closes the windows a player may have opened from the meeting. They are named by string, so
// renaming one of them has to be followed here.
void BattleUIController::CloseMeetingMainUI() {
    UISys::Mgr().CloseWindow<MeetingUI>();
    for (std::string_view window : {"SendGiftUI", "PlayerMainUI", "HeadIconEnlargeUI", "PlayerOperatorPanel"}) UISys::Mgr().CloseWindow(window);
}
// The result must not be null, as it is passed on by reference.
void BattleUIController::ShowMeetingResultUI(std::shared_ptr<const net::CSNotifyBattleMeeting> res) {
    if (const auto result = UISys::Mgr().ShowWindow<MeetingVoteResultUI>()) result->InitResult(*res);
}

// Shared by the kill, kick, meeting and result windows. A new window that a player can open on the
// map belongs here too, unless it derives from MiniGameBaseUI.
void BattleUIController::CloseUIForMeeting() {
    UISys::Mgr().CloseWindow<UrgencyMeetingUI>();
    UISys::Mgr().CloseWindow<MiniMapUI>();
    UISys::Mgr().CloseWindow<BattleTrueEyeUI>();
    UISys::Mgr().CloseWindow<MiniMapUIAdmin>();
    const auto windows = UISys::Mgr().GetAllWindowList();
    // The mini games are windows of many types, so they are found by their common base instead of
    // by name.
    for (const engine::Ref<UIWindow>& window : *windows)
        if (dynamic_cast<MiniGameBaseUI*>(window.Get())) UISys::Mgr().CloseWindow(window);
}

// ---- the red mask

void BattleUIController::ShowBattleRedMask() {
    ++m_redMaskCnt;
    CheckBattleRedMask();
}
void BattleUIController::CloseBattleRedMask() {
    --m_redMaskCnt;
    CheckBattleRedMask();
}
// Works from the count alone, so it can be called at any time, as ShowBattleMainUI does to bring
// back a mask that is still wanted.
void BattleUIController::CheckBattleRedMask() {
    if (m_redMaskCnt > 0) UISys::Mgr().ShowWindow<BattleRedMask>();
    else UISys::Mgr().CloseWindow<BattleRedMask>();
}
