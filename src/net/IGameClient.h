// One connection to a game server, and the service that makes connections.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"
#include "net/NetClientConfig.h"
#include "protocol/PbReadBuf.h"

enum class GameClientDisconnReason { ReasonUnknown, ReasonSocketErr, ReasonSvrClose, ReasonInvalidPkg, ReasonOther };

struct GameClientEventHandle {
    using OnConnected = engine::Handler<>;
    using OnConnectFail = engine::Handler<GameClientDisconnReason, const std::string&>;
    using OnClosed = OnConnectFail;
    // Stands on the first byte of a packet, whose bytes are gone when the handler returns.
    using OnRecvData = engine::Handler<ProtoBase::PbReadBuf&>;
};

class IGameClient : public engine::Ending {
public:
    virtual bool Connect(const std::string& host, std::int32_t port) = 0;
    virtual void Close() = 0;  // tells nobody
    virtual void SetSimpleEncKey(std::uint32_t key) = 0;
    virtual void SetEncryptKey(std::string_view key) = 0;
    virtual bool SendCsMsg(std::span<const std::uint8_t> packet, bool simpleEnc) = 0;

    // One handler each; registering replaces it.
    virtual void RegEventConnected(GameClientEventHandle::OnConnected handler) = 0;
    virtual void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) = 0;
    virtual void RegEventClosed(GameClientEventHandle::OnClosed handler) = 0;
    virtual void RegEventRecvData(GameClientEventHandle::OnRecvData handler) = 0;
};

class IGameClientFactory {
public:
    virtual ~IGameClientFactory() = default;
    virtual engine::Ref<IGameClient> CreateTcpClient(const NetClientConfig& config) = 0;
    virtual engine::Ref<IGameClient> CreateKcpClient(const NetClientConfig& config) = 0;
    virtual void FreeClient(engine::Ref<IGameClient> client) = 0;
};
