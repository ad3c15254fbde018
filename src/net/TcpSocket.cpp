/*
 * Runs one connection as a state machine that Update drives. The socket's callbacks only note
 * their result in flags, lengths, the state and m_needNotify; the next Update turns these into
 * events, moves received bytes into the ring and starts the next send or receive. At most one send
 * and one receive are under way, each on its own buffer, which is left alone until the callback.
 * Errors are recorded by SetErrorState, after which Update closes the socket.
 */
#include "net/TcpSocket.h"

#include "core/BLogger.h"
#include "engine/Clock.h"
#include "engine/Phone.h"
#include "net/NetUtil.h"

using engine::Clock;
using enum SocketState;
using enum SocketEventType;

TcpSocket::TcpSocket(std::int32_t appSendBuffLen, std::int32_t appRecvBuffLen) : m_appSendBuff(appSendBuffLen), m_appRecvBuff(appRecvBuffLen) { Reset(); }

bool TcpSocket::ConnectSocket(const std::string& server, std::int32_t port, std::int32_t iTimeout, std::int32_t retryNum) {
    if (retryNum <= 0) {
        BLogger::Info("socket connect retry num is zero, set default 1");
        retryNum = 1;
    }
    if (m_eState == StateConnecting) {
        BLogger::Info("socket is connectting now...");
        return false;
    }
    m_connectRetryMaxNum = retryNum;
    m_connnecTimeout = iTimeout;
    mConnServerIP = server;
    mConnServerPort = port;
    m_currConnectNum = 1;
    // Drops an earlier connection without an EventDisconnected, since Reset clears
    // m_lastConnected, and empties both rings.
    Reset();
    if (!BeginConnect(true)) return false;
    BLogger::Error("BeginConnect: {0}:{1}, connect time: {2}", mConnServerIP, mConnServerPort, m_lastConnectTime);
    return true;
}

bool TcpSocket::BeginConnect(bool preferIpV6) {
    m_lastConnectTime = Clock::RealtimeSinceStartup();
    engine::SocketError error;
    std::vector<engine::NetAddress> addresses = engine::LookUp(mConnServerIP, error);
    if (!error && (mConnServerPort <= 0 || mConnServerPort > 65535)) error = {10049, "invalid port"};
    if (error) {
        BLogger::Error("ConnectSocket failed: {0}", error.text);
        SetErrorState(error.code, error.text);
        Deliver(EventConnectFail);
        return false;
    }
    // Only the first try asks for IPv6; RetryConnect passes false and takes the addresses as they
    // were looked up.
    if (preferIpV6 && engine::Phone::Instance().ipv6 && NetUtil::IsHaveIpV6Address(addresses, addresses))
        BLogger::Info("socket use addr ipV6: {0}, IP count:{1}", addresses.front().text, addresses.size());
    mSocket = std::make_unique<engine::StreamSocket>();
    m_isConnecting = true;
    m_eState = StateConnecting;
    mSocket->Connect(addresses, static_cast<std::uint16_t>(mConnServerPort), {this, &TcpSocket::ConnectComplete});
    return true;
}

void TcpSocket::RetryConnect() {
    Reset();
    ++m_currConnectNum;
    if (BeginConnect(false)) BLogger::Info("RetryConnect: {0}:{1} retrynum:{2}", mConnServerIP, mConnServerPort, m_currConnectNum);
}

// False means that another try was made, and Update skips the rest of this pump. With a limit of
// 10 seconds and 3 tries, the first two time-outs raise m_currConnectNum to 2 and 3; the third, a
// little past 30 seconds, finds 3 < 3 false and gives up. It returns true so that the same pump
// delivers EventConnectFail.
bool TcpSocket::CheckConnectTimeout() {
    double elapsed = Clock::RealtimeSinceStartup() - m_lastConnectTime;
    if (m_connnecTimeout <= 0 || !m_isConnecting || elapsed <= m_connnecTimeout) return true;

    bool triesRemain = m_currConnectNum < m_connectRetryMaxNum;
    BLogger::Warning("connect timeout: {0} need retry:{1}, last connect time: {2}", elapsed, triesRemain, m_lastConnectTime);
    if (triesRemain) {
        RetryConnect();
        return false;
    }
    Reset();
    // Set after Reset, which would clear it.
    m_needNotify = EventConnectFail;
    return true;
}

void TcpSocket::Update() {
    if (!CheckConnectTimeout()) return;

    if (m_needNotify) {
        SocketEventType event = *std::exchange(m_needNotify, std::nullopt);  // its handler may connect anew
        BLogger::Info("notify socket event: {0}, connect:{1}", static_cast<int>(event), Connected());
        Deliver(event);
    }

    if (Connected() && m_eState != StateSocketError) {
        ProcessSend();
        ProcessRecv();
    } else if (m_eState == StateSocketError) {
        BLogger::Info("socket error: {0}", m_sErrorString);
        // Lets go of the socket, so that the check below sees a lost connection and reports it in
        // this same pump.
        Shutdown();
        m_iErrorCode = 0;
    }

    if (m_lastConnected && !Connected()) {
        // Flag and state are settled before the handler runs: the loss is reported once, and a
        // connect begun by the handler is not overwritten.
        m_lastConnected = false;
        if (m_eState == StateConnected) m_eState = StateShutDown;
        Deliver(EventDisconnected);
    }
}

void TcpSocket::LateUpdate() {
    if (Connected() && m_eState != StateSocketError) ProcessSend();
}

void TcpSocket::Deliver(SocketEventType event) { m_eventHandler.Send(event); }

// Only queues the bytes; ProcessSend passes them on once connected. After false nothing was
// queued, so the caller can offer the whole again. Bytes queued while connecting are lost if a
// retry calls Reset.
bool TcpSocket::Send(std::span<const std::uint8_t> data) {
    if (m_appSendBuff.PushData(data)) return true;
    BLogger::Warning("socket send buffer overflow, currsize[{0}], SendSize[{1}]", m_appSendBuff.GetDataLen(), data.size());
    return false;
}

void TcpSocket::ProcessSend() {
    if (m_IsSending || m_appSendBuff.GetDataLen() == 0) return;
    // Empties the ring into the send buffer, so callers can go on writing while this send is under
    // way.
    m_sockSendLen = m_appSendBuff.FetchData(m_sockSendBuffer);
    m_IsSending = true;
    mSocket->Send({m_sockSendBuffer.data(), static_cast<std::size_t>(m_sockSendLen)}, {this, &TcpSocket::SendCallBack});
}

void TcpSocket::ProcessRecv() {
    if (!mSocket || m_IsRecving) return;
    // Bytes of the last receive enter the ring here, not in the callback. When they do not fit
    // they stay in m_sockRecvBuffer and no new receive starts, so nothing is overwritten before
    // the caller has read enough.
    if (m_sockRecvLen > 0 && !m_appRecvBuff.PushData({m_sockRecvBuffer.data(), static_cast<std::size_t>(m_sockRecvLen)})) {
        BLogger::Warning("app recv buff is overflow");  // offered again by the next pump
        return;
    }
    m_sockRecvLen = 0;
    m_IsRecving = true;
    mSocket->Receive(m_sockRecvBuffer, {this, &TcpSocket::RecvCallBack});
}

// Leaves the event to the next Update, so handlers do not run inside the socket's callback.
// Clearing m_isConnecting ends the time limit.
void TcpSocket::ConnectComplete(const engine::SocketError& error) {
    m_isConnecting = false;
    if (error) {
        SetErrorState(error.code, error.text);
        m_needNotify = EventConnectFail;
        return;
    }
    m_eState = StateConnected;
    m_lastConnected = true;
    m_needNotify = EventConnected;
}

void TcpSocket::SendCallBack(const engine::SocketError& error, std::size_t) {
    if (error) return SetErrorState(error.code, error.text);
    m_sockSendLen = 0;
    m_IsSending = false;
}

void TcpSocket::RecvCallBack(const engine::SocketError& error, std::size_t count) {
    if (error) return SetErrorState(error.code, error.text);
    m_sockRecvLen = static_cast<std::int32_t>(count);
    m_IsRecving = false;
    // A receive of no bytes is how a TCP stream shows that the peer has closed its side.
    if (count == 0) SetErrorState(engine::SocketError::kShutdown, "close by peer");
}

void TcpSocket::SetErrorState(std::int32_t code, const std::string& description) {
    m_eState = StateSocketError;
    m_iErrorCode = code;
    m_sErrorString = engine::Format("errcode:{0}, err: {1}", code, description);
}

// Unlike Close, it leaves m_lastConnected set, so the next Update still reports EventDisconnected
// for a connection that was up.
void TcpSocket::Shutdown() {
    m_eState = StateShutDown;
    if (Connected()) mSocket->Shutdown();
    mSocket.reset();
}

void TcpSocket::Reset() {
    // The socket goes first, because a send or receive under way works on the buffers refilled
    // below.
    mSocket.reset();
    m_isConnecting = false;
    m_sockSendBuffer.assign(m_appSendBuff.GetCapacity(), 0);
    // As large as the ring's capacity, so even a full receive fits once the caller has emptied the
    // ring: a ring of 8 gets a buffer of 7.
    m_sockRecvBuffer.assign(m_appRecvBuff.GetCapacity(), 0);
    m_appSendBuff.Clear();
    m_appRecvBuff.Clear();
    m_sockSendLen = m_sockRecvLen = 0;
    m_eState = StateInit;
    m_IsSending = m_IsRecving = false;
    m_needNotify.reset();
    m_lastConnected = false;
    m_iErrorCode = 0;
}
