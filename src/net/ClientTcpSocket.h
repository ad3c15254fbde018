// The TCP socket under a game connection.
#pragma once
#include "net/NetClientConfig.h"
#include "net/TcpSocket.h"

// Fits TcpSocket to the IClientSocket interface by passing each call straight on. It keeps no
// state besides the socket, so connection status, errors and the event handler are all the
// socket's affair.
class ClientTcpSocket : public IClientSocket {
public:
    // Only the two buffer sizes are taken from the configuration, which is not kept.
    explicit ClientTcpSocket(const NetClientConfig& cfg) : m_socket(cfg.m_sendBuffSize, cfg.m_recvBuffSize) {}

    bool IsConnected() const override { return m_socket.Connected(); }
    std::int32_t LastSockError() const override { return m_socket.LastSockError(); }
    const std::string& LastErrDesc() const override { return m_socket.LastErrDesc(); }
    void RegEventHandle(SockEventDelegate handler) override { m_socket.RegEventHandle(std::move(handler)); }
    bool Connect(const std::string& server, std::int32_t port, std::int32_t iTimeout, std::int32_t retryNum) override {
        return m_socket.ConnectSocket(server, port, iTimeout, retryNum);
    }
    void Close() override { m_socket.Close(); }
    void Shutdown() override { m_socket.Shutdown(); }
    bool Send(std::span<const std::uint8_t> data) override { return m_socket.Send(data); }
    std::int32_t Recv(std::span<std::uint8_t> buf) override { return m_socket.Recv(buf); }
    void Update() override { m_socket.Update(); }
    void LateUpdate() override { m_socket.LateUpdate(); }

private:
    // Held by value, so it lives exactly as long as this wrapper.
    TcpSocket m_socket;
};
