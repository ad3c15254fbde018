#include "net/GameClient.h"

#include "engine/Clock.h"
#include "net/IConnectionHost.h"
#include "protocol/Account.h"
#include "resources/ParamConfigMgr.h"

using enum GameClientStatus;

GameClient& GameClient::Instance() {
    static GameClient* client = Create<GameClient>().release();
    return *client;
}

bool GameClient::IsStatusCanSendMsg(std::int32_t cmdId) {
    if (IsEntered() || (Status() == StatusLogin && cmdId == net::CSActLoginReq::kCmd)) return true;

    constexpr std::int32_t kTextNotConnected = 20020051;
    constexpr float kLogInterval = 5;
    DConnectionHost::Get().ShowTipMsg(kTextNotConnected);
    const float now = engine::Clock::UnscaledTime();
    if (now > m_lastLogDisconnectErrTime + kLogInterval) {
        m_lastLogDisconnectErrTime = now;
        DLogger::Error("GameClient not connected, send msg failed, CmdId[{0}]", cmdId);
    }
    return false;
}

void GameClient::SetHeatbeatParam() {
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    // With 0 the connection would be given up at once: what stands in the base class is better.
    if (float seconds = params.GetFloatParam(FuncIdDef::GameClientHeatBeatDurTime); seconds > 0) m_heartBeatDurTime = seconds;
    if (std::int32_t count = params.GetIntParam(FuncIdDef::GameClientHeatBeatRetryCount); count > 0) m_heatBeatTimeoutMaxCount = count;
    m_connectWatcher.SetAutoReconnectCount(params.GetIntParam(FuncIdDef::GameClientAutoReconnectCount));
}

void GameClient::OnConnected(bool reconnect) { DConnectionHost::Get().OnServerConnected(reconnect); }

void GameClient::OnShowReconnectConfirm(std::int32_t disconnectReason) {
    DLogger::Error("on game disconnect show confirm: {0}", disconnectReason);
    // In a match its own connection asks. Who comes back from there finds the lobby tried once more before he is asked.
    const bool wasInBattle = std::exchange(m_isInBattle, DConnectionHost::Get().IsInBattle());
    if (m_isInBattle || wasInBattle) return Reconnect();
    DConnectionHost::Get().AskForReconnect(disconnectReason, {this, &GameClientBase::Reconnect}, {this, &GameClient::OnCancelReconnect});
}

void GameClient::OnCancelReconnect() { DConnectionHost::Get().ReturnToLogin(); }
