// A game connection as the game sees it. A packet goes to the base handler first, which says whether the game's own
// handler gets it too.
#pragma once
#include "net/IGameClient.h"

// Sets `needLogicProc` when the packet shall go on; the reader then stands where it stood.
using BClientOnRecvData = engine::Handler<ProtoBase::PbReadBuf&, bool&>;

class DClientConnection : public engine::Ending {
public:
    explicit DClientConnection(engine::Ref<IGameClient> client) : m_client(std::move(client)) {
        m_client->RegEventRecvData({this, &DClientConnection::OnRecvData});
    }
    engine::Ref<IGameClient> innerClient() const { return m_client; }

    bool Connect(const std::string& host, std::int32_t port) { return m_client->Connect(host, port); }
    void Close() { m_client->Close(); }
    void SetSimpleEncKey(std::uint32_t key) { m_client->SetSimpleEncKey(key); }
    void SetEncryptKey(std::string_view key) { m_client->SetEncryptKey(key); }
    bool SendCsMsg(std::span<const std::uint8_t> packet, bool simpleEnc) { return m_client->SendCsMsg(packet, simpleEnc); }

    void RegEventConnected(GameClientEventHandle::OnConnected handler) { m_client->RegEventConnected(std::move(handler)); }
    void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) { m_client->RegEventConnectFail(std::move(handler)); }
    void RegEventClosed(GameClientEventHandle::OnClosed handler) { m_client->RegEventClosed(std::move(handler)); }
    void RegEventRecvData(GameClientEventHandle::OnRecvData handler) { m_logicOnRecvData = std::move(handler); }
    void RegBaseEventRecvData(BClientOnRecvData handler) { m_baseOnRecvData = std::move(handler); }  // an empty one removes it

private:
    void OnRecvData(ProtoBase::PbReadBuf& buff) {
        bool needLogicProc = !m_baseOnRecvData;
        m_baseOnRecvData(buff, needLogicProc);
        if (needLogicProc) m_logicOnRecvData(buff);
    }
    engine::Ref<IGameClient> m_client;
    GameClientEventHandle::OnRecvData m_logicOnRecvData;
    BClientOnRecvData m_baseOnRecvData;
};

class DGameClientFactory : public BaseClsTemplate<IGameClientFactory> {
public:
    // None while no service is registered.
    static engine::Own<DClientConnection> CreateTcpClient(const NetClientConfig& config) {
        return Connection(Call(&IGameClientFactory::CreateTcpClient, config));
    }
    static engine::Own<DClientConnection> CreateKcpClient(const NetClientConfig& config) {
        return Connection(Call(&IGameClientFactory::CreateKcpClient, config));
    }
    static void FreeClient(DClientConnection& connect) { Call(&IGameClientFactory::FreeClient, connect.innerClient()); }

private:
    static engine::Own<DClientConnection> Connection(engine::Ref<IGameClient> client) { return client ? engine::Make<DClientConnection>(client) : nullptr; }
};
