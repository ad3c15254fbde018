// A TCP client that never blocks the frame but for the look-up of a name. The caller writes into and reads from two
// rings; one pump a frame moves bytes between them and the socket, and only the pump reports events. (A connect that
// cannot even start is reported from inside `ConnectSocket`.)
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/Event.h"
#include "engine/Socket.h"
#include "net/IClientSocket.h"
#include "net/RingBuffer.h"

enum class SocketState { StateInit, StateConnecting, StateConnected, StateShutDown, StateSocketError };

class TcpSocket : public engine::Ending {
public:
    TcpSocket(std::int32_t appSendBuffLen, std::int32_t appRecvBuffLen);

    void RegEventHandle(SockEventDelegate handler) { m_eventHandler.Add(std::move(handler)); }

    // `iTimeout` seconds a try, 0 for no limit. Only a time-out leads to another try.
    bool ConnectSocket(const std::string& server, std::int32_t port, std::int32_t iTimeout, std::int32_t retryNum);
    void Close() { Reset(); }
    void Shutdown();

    void Update();
    void LateUpdate();  // lets out what was written during the frame

    bool Send(std::span<const std::uint8_t> data);
    std::int32_t Recv(std::span<std::uint8_t> buf) { return m_appRecvBuff.FetchData(buf); }

    bool Connected() const { return mSocket && mSocket->IsConnected(); }
    std::int32_t LastSockError() const { return m_iErrorCode; }
    const std::string& LastErrDesc() const { return m_sErrorString; }

private:
    bool BeginConnect(bool preferIpV6);
    bool CheckConnectTimeout();
    void RetryConnect();
    void Reset();
    void Deliver(SocketEventType event);
    void ProcessSend();
    void ProcessRecv();
    void ConnectComplete(const engine::SocketError& error);
    void SendCallBack(const engine::SocketError& error, std::size_t count);
    void RecvCallBack(const engine::SocketError& error, std::size_t count);
    void SetErrorState(std::int32_t code, const std::string& description);

    engine::Event<SocketEventType> m_eventHandler;
    std::unique_ptr<engine::StreamSocket> mSocket;
    std::string mConnServerIP;
    std::int32_t mConnServerPort = 0;
    SocketState m_eState = SocketState::StateInit;

    RingBuffer m_appSendBuff, m_appRecvBuff;
    std::vector<std::uint8_t> m_sockSendBuffer, m_sockRecvBuffer;
    std::int32_t m_sockSendLen = 0, m_sockRecvLen = 0;
    bool m_IsSending = false, m_IsRecving = false;

    std::int32_t m_iErrorCode = 0;
    std::string m_sErrorString;
    std::optional<SocketEventType> m_needNotify;
    bool m_lastConnected = false;  // until the loss of that connection has been reported

    bool m_isConnecting = false;
    double m_lastConnectTime = 0;
    std::int32_t m_currConnectNum = 0, m_connectRetryMaxNum = 0, m_connnecTimeout = 0;
};
