/*
 * Turns events of the match system into windows. RegUIMessage ties each event to its handler:
 * three open or close the windows of invitations, the fourth follows the room the player is in.
 * For that one m_roomId keeps the last room heard of, so that further news about the same room
 * closes nothing.
 */
#include "match/MatchUIController.h"

#include "battle/BattleSys.h"
#include "core/GameEvent.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchInviteUI.h"
#include "match/MatchTeamUI.h"
#include "social/FriendNetMsgMgr.h"

class GameMainUI;

static const RegisterController<MatchUIController> registered;

void MatchUIController::RegUIMessage() {
    GameEvent::AddListener(IMatchUI_Event::ShowTeamInviteUI, {this, &MatchUIController::ShowTeamInviteUI});
    GameEvent::AddListener(IMatchUI_Event::ShowInviteUI, {this, &MatchUIController::ShowInviteUI});
    GameEvent::AddListener(IMatchUI_Event::CloseInviteUI, {this, &MatchUIController::CloseInviteUI});
    GameEvent::AddListener(IMatchLogic_Event::OnRoomInfoChangeByDirty, {this, &MatchUIController::OnRoomComes});
}

void MatchUIController::ShowTeamInviteUI() {
    FriendNetMsgMgr::Instance().FriendReqLastGame();
    UISys::Mgr().ShowWindow<MatchTeamUI>();
}
void MatchUIController::ShowInviteUI() { UISys::Mgr().ShowWindow<MatchInviteUI>(); }
void MatchUIController::CloseInviteUI() { UISys::Mgr().CloseWindow<MatchInviteUI>(); }

// Into somebody else's the player comes because he wanted to: from a friend's invitation, a list of friends or a chat.
// Whatever window he was in would hide it.
void MatchUIController::OnRoomComes(std::shared_ptr<const net::CSNotifyRoomDirtyData> room) {
    // The new number is stored before anything is decided, even if the method then returns. From 0
    // to 7 is new, 7 again is not. From 7 to 0 is not new either but is remembered, so coming back
    // to 7 counts as new.
    const bool isNew = std::exchange(m_roomId, room->RoomID) != room->RoomID && room->RoomID != 0;
    const auto me = DataCenterSys::Instance().CurPlayerData();
    if (!isNew || !me || room->HostUin == me->roleid || room->IsAutoCreateRoom == 1) return;
    UIManager& windows = UISys::Mgr();
    const auto lobby = windows.GetUIWindowByType(engine::ClassName<GameMainUI>());
    if (!lobby || BattleSys::Instance().CurrBattleRoom()) return;
    const auto open = windows.GetAllWindowList();
    // Only normal windows are closed, and the lobby, itself in the list perhaps, is spared.
    for (const auto& window : *open)
        if (window && window != lobby && window->GetWindowType() == UIWindowType::WindowNormal) windows.CloseWindow(window);
}
