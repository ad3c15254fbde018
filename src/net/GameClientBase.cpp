/*
 * Leads one connection to a game server through its states, sends requests over it and passes what
 * arrives to the dispatcher. Connection events set m_status and then call the hooks of the
 * subclass where there are any. A fresh stream only reaches StatusLogin; StatusEnter, which the
 * heartbeat waits for, comes through SetStatus. OnUpdate drives reply timeouts, heartbeat and
 * reconnect watcher, so none of them moves without it.
 */
#include "net/GameClientBase.h"

#include "core/VyxPlatform.h"
#include "engine/Clock.h"
#include "engine/Phone.h"
#include "events/ICommUI.h"
#include "net/IConnectionHost.h"
#include "net/WaitingCmd.h"
#include "protocol/Account.h"
#include "resources/ParamConfigMgr.h"

using engine::Clock;
using enum GameClientStatus;

namespace {

constexpr std::uint32_t kConnectWait = 1000002;  // the wait screen of a connect
constexpr std::int32_t kTextConnectFailed = 20020019, kTextClosed = 20020020, kTextReconnecting = 20020052;

}  // namespace

// Create calls this once the object is complete: SetHeatbeatParam is pure virtual here, and a call
// from the base constructor would not reach the subclass.
void GameClientBase::Init() {
    SetHeatbeatParam();

    NetClientConfig settings;
    settings.m_recvBuffSize = 512000;
    settings.m_sendBuffSize = 204800;
    settings.connRetryMaxNum = GetConnMaxRetryCount();
    m_connect = DGameClientFactory::CreateTcpClient(settings);
    m_connect->RegEventConnected({this, &GameClientBase::OnEventConnected});
    m_connect->RegEventConnectFail({this, &GameClientBase::OnEventConnectFail});
    m_connect->RegEventClosed({this, &GameClientBase::OnEventClosed});
    m_connect->RegEventRecvData({this, &GameClientBase::OnRecvData});

    m_dispatcher.SetTimeout(MsgTimeout());
    if (VyxPlatform::IsPcOrEditorPlatform()) engine::OnLog().Add({this, &GameClientBase::OnEngineLog});
}

// Without the parameter every request would end at once.
float GameClientBase::MsgTimeout() {
    constexpr float kDefault = 5;
    const float seconds = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::GameClientMsgTimeout);
    return seconds > 0 ? seconds : kDefault;
}

void GameClientBase::OnEngineLog(std::string message, std::string stackTrace, engine::LogKind kind) {
    if (kind == engine::LogKind::Exception)
        DConnectionHost::Get().ShowLogUI(engine::Format("客户端报错，请截图发群 \n#内容#：---{0} \n#位置#：---{1}", message, stackTrace));
}

void GameClientBase::ResetParam() {
    m_lastLogDisconnectErrTime = 0;
    m_lastNetErrCode = 0;
    // With 0 the first heartbeat is due right after entering, provided the clock is already past
    // m_heartBeatDurTime.
    m_lastHbTime = 0;
    m_heatBeatTimeoutNum = 0;
}

bool GameClientBase::Connect(const std::string& host, std::int32_t port, bool reconnect) {
    ResetParam();
    if (reconnect) {
        GameEvent::Get<ICommUI>()->ShowWaitUITip(kConnectWait, DConnectionHost::Get().GetText(kTextReconnecting));
    } else {
        SetWatchReconnect(false);
        GameEvent::Get<ICommUI>()->ShowWaitUI(kConnectWait);
    }
    m_lastHost = host;
    m_lastPort = port;
    // Set before the connect starts, because OnEventConnected and OnEventConnectFail tell a
    // reconnect from a first connect by this status alone.
    m_status = reconnect ? StatusReconnect : StatusInit;
    return m_connect->Connect(host, port);
}

// Repeats the last Connect with the address stored there. Before the first one the host is empty
// and the port 0, so only a tip appears.
void GameClientBase::Reconnect() {
    if (m_destoryed) return DLogger::Error("client is destroy, cant reconnect");
    if (m_lastHost.empty() || m_lastPort <= 0) return DConnectionHost::Get().ShowTipMsg("Invalid reconnect param");
    m_connectWatcher.OnReConnect();
    Connect(std::string(m_lastHost), m_lastPort, true);
}

void GameClientBase::Shutdown(bool destroyed) {
    m_connect->Close();
    GameEvent::Get<ICommUI>()->FinWaitUI(kConnectWait);  // no event tells how this connect ended
    m_status = StatusInit;
    if (!destroyed) return;
    m_destoryed = true;
    // Close has to come before this, since the factory just drops the client from its list.
    DGameClientFactory::FreeClient(*m_connect);
}

// Both package kinds are packed into the one m_sendBuff. The bytes handed to SendCsMsg are a view
// into it and hold only until the next send.
template <class Pkg> bool GameClientBase::DoSendData(const Pkg& reqPkg, bool simpleEnc) {
    m_sendBuff.clearUsedData();
    if (ProtoBase::ErrorType error = reqPkg.pack(m_sendBuff)) {
        DLogger::Fatal("pkg encode failed, CmdId[{0}] Err[{1}]", reqPkg.Head.Cmd, ProtoBase::PbError::getErrorString(error));
        return false;
    }
    return m_connect->SendCsMsg(m_sendBuff.usedData(), simpleEnc);
}

bool GameClientBase::SendCSMsg(const net::CSPkg& reqPkg) { return IsStatusCanSendMsg(reqPkg.Head.Cmd) && DoSendData(reqPkg, false); }
bool GameClientBase::SendCSMsg(const net::CSMiniPkg& reqPkg) { return IsStatusCanSendMsg(reqPkg.Head.Cmd) && DoSendData(reqPkg, true); }

bool GameClientBase::SendCSMsg(const net::CSPkg& reqPkg, CSMsgDelegate resHandler, bool needShowWaitUI) {
    if (!IsStatusCanSendMsg(reqPkg.Head.Cmd)) return false;
    // Taken now, because resHandler is moved away before the wait screen check needs the command.
    const std::int32_t resCmd = resHandler.Command();
    if (!DoSendData(reqPkg, false)) {
        // Nothing was sent, so no reply can come: the handler hears of the error at once, then the
        // dispatcher under the command of the reply.
        resHandler(CSMsgResult::InternalError, nullptr);
        m_dispatcher.NotifyCmdError(resCmd, CSMsgResult::InternalError);
        return false;
    }
    const std::uint32_t echo = reqPkg.Head.Echo;
    m_dispatcher.RegSeqHandle(echo, std::move(resHandler));
    // The echo is also the id of the wait screen. 0 cannot serve as one, as FinWaitUI takes it for
    // whatever screen is open.
    if (needShowWaitUI && echo != 0 && WaitingCmd::IsWaittingCmd(resCmd)) GameEvent::Get<ICommUI>()->ShowWaitUI(echo);
    return true;
}

// The order matters: a heartbeat timeout reported by the dispatcher is counted before
// CheckHeatBeatTimeout looks, and a connection given up there is already in StatusClose when the
// watcher runs, all in the same frame.
void GameClientBase::OnUpdate() {
    m_dispatcher.Update();
    TickHeartBeat();
    CheckHeatBeatTimeout();
    m_connectWatcher.Update();
}

void GameClientBase::TickHeartBeat() {
    const float now = Clock::UnscaledTime();
    // With 5 seconds and the last heartbeat at 100, the next goes out on the first update after
    // 105. Unscaled time keeps the beat independent of the game's time scale.
    if (!IsEntered() || now <= m_lastHbTime + m_heartBeatDurTime) return;
    m_lastHbTime = now;
    SendCSMsg(net::CSHeatBeatReq{.HeatEchoTime = now}, {this, &GameClientBase::HandleHeatBeatRes});
}

// Only a timeout raises the count. Other failures, such as a packet that could not be sent, leave
// it as it is.
void GameClientBase::HandleHeatBeatRes(CSMsgResult result, std::shared_ptr<const net::CSHeatBeatRes>) {
    if (result == CSMsgResult::NoError) {
        m_heatBeatTimeoutNum = 0;
    } else if (result == CSMsgResult::MsgTimeOut) {
        ++m_heatBeatTimeoutNum;
        DLogger::Warning("heat beat timeout: {0}", m_heatBeatTimeoutNum);
    }
}

// With a maximum of 2, two heartbeats must time out with no packet in between, since OnRecvData
// sets the count back to 0.
void GameClientBase::CheckHeatBeatTimeout() {
    if (m_heatBeatTimeoutNum < m_heatBeatTimeoutMaxCount) return;
    Shutdown(false);
    // Left standing, the count would shut the connection down again on the next update.
    m_heatBeatTimeoutNum = 0;
    // Must follow Shutdown, which leaves StatusInit; no closed event comes to mark the loss.
    m_status = StatusClose;
    DLogger::Error("heat beat detect timeout");
}

void GameClientBase::OnRecvData(ProtoBase::PbReadBuf& data) {
    std::uint16_t magic = 0;
    // Looked at ahead of the unpacking, because it decides which of the two package kinds the
    // bytes are read as.
    data.readUInt16(magic, data.getUsedSize());
    m_heatBeatTimeoutNum = 0;  // any packet is a sign of life
    if (magic == net::PROTOCOL_MAGIC) {
        if (auto pkg = ProtoUtil::UnpackCSMsg(data)) m_dispatcher.NotifyMsg(*pkg);
    } else if (magic == net::PROTOCOL_MINI_MAGIC) {
        if (auto pkg = ProtoUtil::UnpackCSMiniMsg(data)) m_dispatcher.NotifyMiniMsg(*pkg);
    } else {
        DLogger::Fatal("unpack proto failed, invalid magic {0}", magic);
    }
}

void GameClientBase::OnEventConnected() {
    GameEvent::Get<ICommUI>()->FinWaitUI(kConnectWait);
    // The status changes before OnConnected runs, so that a login request sent from there is let
    // through by GameClient::IsStatusCanSendMsg.
    bool reconnect = std::exchange(m_status, StatusLogin) == StatusReconnect;
    OnConnected(reconnect);
}

void GameClientBase::OnEventConnectFail(GameClientDisconnReason errCode, const std::string& err) {
    DConnectionHost::Get().ShowTipMsg(kTextConnectFailed);
    GameEvent::Get<ICommUI>()->FinWaitUI(kConnectWait);
    DLogger::Error("Client connect failed: {0},{1}", static_cast<int>(errCode), err);
    m_lastNetErrCode = static_cast<std::int32_t>(errCode);
    bool reconnect = std::exchange(m_status, StatusClose) == StatusReconnect;
    OnConnectFailed(m_lastNetErrCode, reconnect);
}

void GameClientBase::OnEventClosed(GameClientDisconnReason errCode, const std::string& err) {
    DConnectionHost::Get().ShowTipMsg(kTextClosed);
    GameEvent::Get<ICommUI>()->FinWaitUI(0);  // whatever wait screen is open
    DLogger::Error("Client closed: {0}, err:{1}", static_cast<int>(errCode), err);
    m_status = StatusClose;
    m_lastNetErrCode = static_cast<std::int32_t>(errCode);
}

std::int32_t GameClientBase::GetNetworkType() {
    switch (engine::Phone::Instance().network) {
        case engine::NetworkKind::Local: return 1;
        case engine::NetworkKind::Carrier: return 2;
        default: return 0;
    }
}
