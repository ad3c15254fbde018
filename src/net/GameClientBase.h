// What the game talks to a game server with: requests with their replies, notifications, the heartbeat, and the way
// back after a loss.
//
//     GameClient& client = GameClient::Instance();
//     client.RegCmdHandle({this, &FriendNetMsgMgr::HandleApplyNotify});
//     client.SendCSMsg(net::CSFriendSearchReq{.Name = name}, {this, &FriendNetMsgMgr::HandleSearch});
#pragma once
#include <type_traits>

#include "engine/Log.h"
#include "net/ClientConnectWatcher.h"
#include "net/DClientConnection.h"
#include "net/MsgDispatcher.h"
#include "net/ProtoUtil.h"
#include "protocol/PbWriteBuf.h"

namespace net {
struct CSHeatBeatRes;
}

enum class GameClientStatus {
    StatusInit,
    StatusReconnect,  // connecting again after a loss
    StatusClose,
    StatusLogin,  // the stream is up, the login not yet accepted
    StatusEnter,
};

class GameClientBase : public engine::Ending {
public:
    bool Connect(const std::string& host, std::int32_t port, bool reconnect);
    void Reconnect();
    // No closed notification follows. A destroyed client never connects again.
    void Shutdown(bool destroyed);

    // A request. The handler gets the reply, or a result that says why there is none, exactly once. The wait screen
    // stays up until then.
    template <class Req>
        requires(!std::is_base_of_v<net::CSPkg, Req>)
    bool SendCSMsg(Req request, CSMsgDelegate resHandler, bool needShowWaitUI = true) {
        return SendCSMsg(ProtoUtil::BuildCSMsg(std::move(request)), std::move(resHandler), needShowWaitUI);
    }
    template <class Req>
        requires requires { Req::kCmd; }
    bool SendCSMsg(Req message) {
        return SendCSMsg(ProtoUtil::BuildCSMsg(std::move(message)));
    }
    template <class Req> bool SendMiniMsg(Req message) { return SendCSMsg(ProtoUtil::BuildMiniMsg(std::move(message))); }

    bool SendCSMsg(const net::CSPkg& reqPkg, CSMsgDelegate resHandler, bool needShowWaitUI);
    bool SendCSMsg(const net::CSPkg& reqPkg);
    bool SendCSMsg(const net::CSMiniPkg& reqPkg);

    void RegCmdHandle(CSMsgDelegate msgDelegate) { m_dispatcher.RegCmdHandle(std::move(msgDelegate)); }
    void RmvCmdHandle(const CSMsgDelegate& msgDelegate) { m_dispatcher.RmvCmdHandle(msgDelegate); }

    void OnUpdate();  // once a frame, called by whom the connection belongs to

    void SetWatchReconnect(bool needWatch) { m_connectWatcher.SetEnable(needWatch); }
    void SetEncryptKey(std::string_view key) { m_connect->SetEncryptKey(key); }
    void SetSimpleEncKey(std::uint32_t key) { m_connect->SetSimpleEncKey(key); }

    GameClientStatus Status() const { return m_status; }
    void SetStatus(GameClientStatus status) { m_status = status; }
    bool IsEntered() const { return m_status == GameClientStatus::StatusEnter; }
    std::int32_t LastNetErrCode() const { return m_lastNetErrCode; }  // a GameClientDisconnReason
    DClientConnection& BaseConnect() const { return *m_connect; }

    static std::int32_t GetNetworkType();  // as the servers count: 0 none, 1 local network, 2 carrier
    void ResetParam();

protected:
    GameClientBase() : m_connectWatcher(*this) {}
    // The second half of the construction: it calls the subclass.
    void Init();
    template <class T> static engine::Own<T> Create() {
        engine::Own<T> client(new T);
        client->Init();
        return client;
    }

    virtual bool IsStatusCanSendMsg(std::int32_t /*cmdId*/) { return false; }
    virtual std::int32_t GetConnMaxRetryCount() { return 3; }
    virtual void SetHeatbeatParam() = 0;
    virtual void OnConnected(bool reconnect) = 0;
    virtual void OnConnectFailed(std::int32_t /*errCode*/, bool /*reconnect*/) {}
    virtual void OnShowReconnectConfirm(std::int32_t disconnectReason) = 0;

    // Seconds that a reply may take.
    static float MsgTimeout();

    float m_lastLogDisconnectErrTime = 0;
    float m_heartBeatDurTime = 5;
    std::int32_t m_heatBeatTimeoutMaxCount = 2;
    ClientConnectWatcher m_connectWatcher;

private:
    friend class ClientConnectWatcher;
    template <class Pkg> bool DoSendData(const Pkg& reqPkg, bool simpleEnc);
    void TickHeartBeat();
    void HandleHeatBeatRes(CSMsgResult result, std::shared_ptr<const net::CSHeatBeatRes> msg);
    void CheckHeatBeatTimeout();
    void OnRecvData(ProtoBase::PbReadBuf& data);
    void OnEventConnected();
    void OnEventConnectFail(GameClientDisconnReason errCode, const std::string& err);
    void OnEventClosed(GameClientDisconnReason errCode, const std::string& err);
    void OnEngineLog(std::string message, std::string stackTrace, engine::LogKind kind);

    engine::Own<DClientConnection> m_connect;
    GameClientStatus m_status = GameClientStatus::StatusInit;
    bool m_destoryed = false;
    ProtoBase::PbWriteBuf m_sendBuff{102400};
    MsgDispatcher m_dispatcher;
    std::int32_t m_lastNetErrCode = 0;
    float m_lastHbTime = 0;
    std::int32_t m_heatBeatTimeoutNum = 0;
    std::string m_lastHost;
    std::int32_t m_lastPort = 0;
};
