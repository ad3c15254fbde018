/*
 * Holds the single connection to the match server, decides which messages may go out, and passes
 * connection results on to the room. Instance makes the client on first use, Create ties it to a
 * room, and Destroy shuts it down. When the connection is lost and the player is asked, one answer
 * reconnects and the other leaves the room.
 */
#include "BattleClient.h"

#include "AwaitedDeed.h"
#include "BattleSys.h"
#include "core/DLogger.h"
#include "engine/Clock.h"
#include "events/ICommUI.h"
#include "platform/PlatformConfigMgr.h"
#include "resources/ParamConfigMgr.h"
#include "ui/Tip_NetDisconn.h"
#include "ui/UISys.h"

BattleClient& BattleClient::Instance() {
    if (!sInstance) {
        sInstance = GameClientBase::Create<BattleClient>();
        // Set at creation, so the client has its key before a caller can use it.
        sInstance->SetEncryptKey(PlatformConfigMgr::Instance().EncryptKey());
    }
    return *sInstance;
}

void BattleClient::Destroy() {
    // Asks the pointer itself, as Instance() would make a new client just to shut it down.
    if (!sInstance) return;
    sInstance->Shutdown(true);
    sInstance.reset();
}

bool BattleClient::IsStatusCanSendMsg(std::int32_t cmdId) {
    // The login request is let through before entry, because entry depends on it. Other messages
    // wait until the client has entered.
    if (IsEntered() || (Status() == GameClientStatus::StatusLogin && cmdId == net::CSLoginRoomReq::kCmd)) return true;
    const engine::Ref<BattleRoom> room = BattleSys::Instance().CurrBattleRoom();
    // While the room is being left, messages are refused without a log or a tip.
    if (room && room->Status() == BattleRoomStatus::StatusWaitLeave) return false;

    constexpr std::int32_t kTextNotConnected = 20020051;
    constexpr float kLogInterval = 5;
    // Limits the log, not the tip, which appears at each refusal. After an entry at 10 s, a
    // refusal at 15 s stays out of the log and one at 15.1 s is written.
    if (const float now = engine::Clock::UnscaledTime(); now > m_lastLogDisconnectErrTime + kLogInterval) {
        m_lastLogDisconnectErrTime = now;
        DLogger::Error("BattleClient not connected, send msg failed, CmdId[{0}]", cmdId);
    }
    UISys::Mgr().ShowTipMsg(kTextNotConnected);
    return false;
}

void BattleClient::SetHeatbeatParam() {
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    m_heartBeatDurTime = params.GetFloatParam(FuncIdDef::BattleClientHeatBeatDurTime);
    m_heatBeatTimeoutMaxCount = params.GetIntParam(FuncIdDef::BattleClientHeatBeatRetryCount);
    m_connectWatcher.SetAutoReconnectCount(params.GetIntParam(FuncIdDef::BattleClientAutoReconnectCount));
}

void BattleClient::OnConnected(bool reconnect) {
    AwaitedDeed::OnConnected();
    if (m_room) m_room->OnBattleConnected(reconnect);
}
void BattleClient::OnConnectFailed(std::int32_t errCode, bool /*reconnect*/) {
    if (m_room) m_room->OnBattleConnectFailed(errCode, false);
}

void BattleClient::OnShowReconnectConfirm(std::int32_t disconnectReason) {
    constexpr std::int32_t kTextDisconnected = 20020004;
    DLogger::Error("on battle disconnect show confirm: {0}", disconnectReason);
    GameEvent::Get<ICommUI>()->CloseLoadingUI();  // the question would wait behind it
    UISys::Mgr().ShowWindow<Tip_NetDisconn>()->InitDisconnInfo(kTextDisconnected, disconnectReason, {this, &GameClientBase::Reconnect},
                                                               {this, &BattleClient::OnCancelReconnect});
}
void BattleClient::OnCancelReconnect() { BattleSys::Instance().LeaveRoom(); }
