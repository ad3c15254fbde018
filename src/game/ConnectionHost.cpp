/*
 * Answers the connection layer's requests by passing them on to the singletons for windows, texts,
 * login and battles, and keeps no state itself. GameLogicMain registers one instance with
 * DConnectionHost during its setup.
 */
#include "game/ConnectionHost.h"

#include "battle/BattleSys.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "login/DataCenterSys.h"
#include "platform/DVyxLib.h"
#include "ui/Tip_NetDisconn.h"
#include "ui/UISys.h"

void ConnectionHost::ShowTipMsg(std::int32_t textId) { UISys::Mgr().ShowTipMsg(textId); }
void ConnectionHost::ShowTipMsg(const std::string& text) { UISys::Mgr().ShowTipMsg(text); }
std::string ConnectionHost::GetText(std::int32_t textId) { return TextConfigMgr::Instance().GetText(textId); }
void ConnectionHost::ShowLogUI(const std::string& text) { UISys::Mgr().ShowLogUI(text); }
void ConnectionHost::AskForReconnect(std::int32_t reason, engine::Handler<> reconnect, engine::Handler<> cancel) {
    // Both handlers are moved on to the window, so they are not to be used here afterwards.
    UISys::Mgr().ShowWindow<Tip_NetDisconn>()->InitDisconnInfo(0, reason, std::move(reconnect), std::move(cancel));
}
void ConnectionHost::StopAsking() { UISys::Mgr().CloseWindow<Tip_NetDisconn>(); }
void ConnectionHost::OnServerConnected(bool reconnect) { DataCenterSys::Instance().OnServerConnected(reconnect); }
// In a store build the publisher's account logs out, and tells the game.
void ConnectionHost::ReturnToLogin() {
    // The other branch logs out directly, and OnPlatformLogout returns at once when no account is
    // authenticated.
    if (VyxPlatform::IsSDKVersion()) DVyxLib::GameToPlatformLogout();
    else DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
}
// Counts as in battle for as long as BattleSys holds a current room.
bool ConnectionHost::IsInBattle() { return static_cast<bool>(BattleSys::Instance().CurrBattleRoom()); }
