// The byte stream under a game connection, as the layer above it sees it.
#pragma once
#include <cstdint>
#include <span>
#include <string>

#include "engine/Handler.h"

enum class SocketEventType { EventConnected, EventConnectFail, EventDisconnected };
using ClientSocketEventType = SocketEventType;
using SockEventDelegate = engine::Handler<SocketEventType>;

class IClientSocket {
public:
    virtual ~IClientSocket() = default;
    virtual bool IsConnected() const = 0;
    virtual std::int32_t LastSockError() const = 0;
    virtual const std::string& LastErrDesc() const = 0;
    virtual void RegEventHandle(SockEventDelegate handler) = 0;
    virtual bool Connect(const std::string& server, std::int32_t port, std::int32_t iTimeout, std::int32_t retryNum) = 0;
    virtual void Close() = 0;     // no event follows
    virtual void Shutdown() = 0;  // EventDisconnected follows in the next pump
    virtual bool Send(std::span<const std::uint8_t> data) = 0;
    virtual std::int32_t Recv(std::span<std::uint8_t> buf) = 0;
    virtual void Update() = 0;
    virtual void LateUpdate() = 0;
};
