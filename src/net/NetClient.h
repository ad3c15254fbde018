// The engine of one game connection: packets into frames and back, the connection's state, and whom to tell.
#pragma once
#include <memory>
#include <vector>

#include "net/IClientSocket.h"
#include "net/IGameClient.h"
#include "net/PacketEnvelope.h"

// Receive delivers packets in StatusConnected alone. StatusConnect means that an attempt is under
// way, and only from there can a socket event lead to StatusConnected.
enum class GameClientConnState { StatusInit, StatusWaitClose, StatusClosed, StatusConnect, StatusConnectFail, StatusConnected };

// Receives what happens on the connection, called from within the client's own methods, so an
// implementation must expect to run in the middle of Update.
class IGameClientEventHandle {
public:
    virtual ~IGameClientEventHandle() = default;
    virtual void OnConnectFail(GameClientDisconnReason errCode, const std::string& err) = 0;
    virtual void OnConnected() = 0;
    virtual void OnClosed(GameClientDisconnReason errCode, const std::string& err) = 0;
    virtual void OnRecvData(ProtoBase::PbReadBuf& data) = 0;
};

class NetClient : public engine::Ending {
public:
    // Keeps a reference to the handler, which must therefore outlive the client, but owns the
    // socket. The buffers get their sizes from the config here.
    NetClient(IGameClientEventHandle& eventHandle, std::unique_ptr<IClientSocket> socket, const NetClientConfig& config);

    // True means that the attempt has begun, not that the connection is up. An earlier connection
    // is closed first in either case.
    bool Connect(const std::string& serverHost, std::int32_t serverPort);
    void CloseClient();  // tells nobody

    void SetEncryptKey(std::string_view key) { m_envelope.SetEncryptKey(key); }
    void SetSimpleEncKey(std::uint32_t key) { m_envelope.SetSimpleEncKey(key); }

    // `simpleEnc` for mini packets. False when the packet is too long or the socket's buffer is full.
    bool SendMsg(std::span<const std::uint8_t> packet, bool simpleEnc);

    void Update();
    void LateUpdate() { m_socket->LateUpdate(); }

    GameClientConnState ClientState() const { return m_eConnState; }

private:
    void SetState(GameClientConnState state);
    void CloseConnect();
    void Receive();
    void OnSocketEvent(ClientSocketEventType type);
    void OnConnectSucc();
    void OnConnectFailed(GameClientDisconnReason reason);
    void OnDisconnect(GameClientDisconnReason reason);

    // Each pass of Receive delivers at most one packet; what exceeds the limit waits for the next
    // Update.
    static constexpr int m_iPeekMsgCntPerFrame = 100;

    IGameClientEventHandle& m_eventHandle;
    std::unique_ptr<IClientSocket> m_socket;
    NetClientConfig m_config;
    GameClientConnState m_eConnState = GameClientConnState::StatusInit;
    GameClientDisconnReason m_lastDisconnReason = GameClientDisconnReason::ReasonUnknown;
    std::string m_serevrHost;
    std::int32_t m_serverPort = 0;

    PacketEnvelope m_envelope;
    // Separate buffers, so a handler can send while the packet it reads still lies in the receive
    // buffer.
    std::vector<std::uint8_t> m_recvBuff, m_sendEncBuff;
    // Head never exceeds tail, and between two calls of Update the head is 0.
    std::int32_t m_iRecvBuffHead = 0, m_iRecvBuffTail = 0;  // the bytes not yet delivered
};
