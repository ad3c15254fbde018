// A byte stream over TCP and the look-up of names. Nothing blocks but the look-up, and there is no thread: completions
// come in the frame's network phase.
#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Handler.h"

namespace engine {

// What failed; converts to false when nothing did. Codes are those of Windows Sockets on every system.
struct SocketError {
    int code = 0;
    std::string text;
    explicit operator bool() const { return code != 0; }

    static constexpr int kFault = 10014, kShutdown = 10058, kTimedOut = 10060;
};

struct NetAddress {
    std::string text;  // numeric
    bool isIpV6 = false;
};

// All addresses in the resolver's order. Numbers and "localhost" need no resolver; another name blocks until it
// answers.
std::vector<NetAddress> LookUp(std::string_view host, SocketError& error);

// One connect, one send and one receive may be under way. Their memory must last until they complete or the socket is
// closed; after that nothing completes any more.
class StreamSocket {
public:
    using Connected = Handler<const SocketError&>;
    using Moved = Handler<const SocketError&, std::size_t>;  // with the count of bytes

    StreamSocket();
    ~StreamSocket();

    // Tries the addresses in order.
    void Connect(const std::vector<NetAddress>& addresses, std::uint16_t port, Connected done);
    // Completes when all bytes are out.
    void Send(std::span<const std::uint8_t> bytes, Moved done);
    // Completes with the first bytes that arrive; with none when the peer has closed.
    void Receive(std::span<std::uint8_t> buffer, Moved done);

    bool IsConnected() const;
    void Shutdown();
    void Close();

private:
    struct Body;
    std::shared_ptr<Body> m_body;
};

}  // namespace engine
