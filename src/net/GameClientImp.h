// A game connection over TCP.
#pragma once
#include "net/ClientTcpSocket.h"
#include "net/NetClient.h"

// Stands between NetClient and the registered handlers. Calls from above go straight down to
// m_client, which reports back through IGameClientEventHandle; that base is private, so only this
// class can pass itself on as the receiver.
class GameClientImp : public IGameClient, private IGameClientEventHandle {
public:
    explicit GameClientImp(const NetClientConfig& config) : GameClientImp(config, std::make_unique<ClientTcpSocket>(config)) {}
    // Takes any IClientSocket, so the same client can run over another stream than
    // ClientTcpSocket; the socket belongs to m_client from here on.
    GameClientImp(const NetClientConfig& config, std::unique_ptr<IClientSocket> socket) : m_client(*this, std::move(socket), config) {}

    void Update() { m_client.Update(); }
    void LateUpdate() { m_client.LateUpdate(); }

    bool Connect(const std::string& host, std::int32_t port) override { return m_client.Connect(host, port); }
    void Close() override { m_client.CloseClient(); }
    void SetSimpleEncKey(std::uint32_t key) override { m_client.SetSimpleEncKey(key); }
    void SetEncryptKey(std::string_view key) override { m_client.SetEncryptKey(key); }
    bool SendCsMsg(std::span<const std::uint8_t> packet, bool simpleEnc) override { return m_client.SendMsg(packet, simpleEnc); }

    // One handler per event: registering again replaces the earlier one.
    void RegEventConnected(GameClientEventHandle::OnConnected handler) override { m_onConnected = std::move(handler); }
    void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) override { m_onConnectFail = std::move(handler); }
    void RegEventClosed(GameClientEventHandle::OnClosed handler) override { m_onClosed = std::move(handler); }
    void RegEventRecvData(GameClientEventHandle::OnRecvData handler) override { m_onRecvData = std::move(handler); }

private:
    void OnConnected() override { m_onConnected(); }
    void OnConnectFail(GameClientDisconnReason errCode, const std::string& err) override { m_onConnectFail(errCode, err); }
    void OnClosed(GameClientDisconnReason errCode, const std::string& err) override { m_onClosed(errCode, err); }
    void OnRecvData(ProtoBase::PbReadBuf& data) override { m_onRecvData(data); }

    // Declared before the handlers, so it is built before them and destroyed after them. Neither
    // its constructor nor its destructor may therefore raise an event.
    NetClient m_client;
    GameClientEventHandle::OnConnected m_onConnected;
    GameClientEventHandle::OnConnectFail m_onConnectFail;
    GameClientEventHandle::OnClosed m_onClosed;
    GameClientEventHandle::OnRecvData m_onRecvData;
};
