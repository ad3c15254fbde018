/*
 * Runs TCP streams on one asio context that the loop polls in its network phase, so completions
 * arrive inside that poll. A StreamSocket is a thin handle on a shared Body, and each operation
 * under way holds that Body too. Results pass through Portable, which gives errors their Windows
 * Sockets numbers, and then through Complete, which drops them once the socket is closed. Name
 * look-up uses the same context but waits for its answer in the call.
 */
#include "Socket.h"

#include <asio.hpp>

#include "Log.h"
#include "Loop.h"

namespace engine {
namespace {

using asio::ip::tcp;

// All sockets of the program, driven once a frame.
class Sockets {
public:
    static Sockets& Instance() {
        // Made on first use and never deleted, so the context outlasts sockets that are destroyed
        // while the program exits.
        static auto* sockets = new Sockets;
        return *sockets;
    }
    asio::io_context context{1};

private:
    Sockets() { Loop::Instance().Add(Phase::Network, "sockets", {this, &Sockets::Poll}); }
    void Poll() {
        // A poll that runs out of work leaves the context stopped, and a stopped one runs nothing;
        // without the restart, operations begun later would not complete.
        context.restart();
        context.poll();
    }
};

int PortableCode(const asio::error_code& error) {
    struct Pair {
        int local, portable;
    };
    // The local numbers differ between systems, hence a table of names. EPIPE shares 10054 with
    // ECONNRESET, so both read as a connection that was reset.
    static constexpr Pair kCodes[] = {
        {EINTR, 10004},
        {EBADF, 10009},
        {EACCES, 10013},
        {EFAULT, 10014},
        {EINVAL, 10022},
        {EMFILE, 10024},
        {EAGAIN, 10035},
        {EINPROGRESS, 10036},
        {EALREADY, 10037},
        {ENOTSOCK, 10038},
        {EMSGSIZE, 10040},
        {EPROTONOSUPPORT, 10043},
        {EOPNOTSUPP, 10045},
        {EAFNOSUPPORT, 10047},
        {EADDRINUSE, 10048},
        {EADDRNOTAVAIL, 10049},
        {ENETDOWN, 10050},
        {ENETUNREACH, 10051},
        {ENETRESET, 10052},
        {ECONNABORTED, 10053},
        {ECONNRESET, 10054},
        {EPIPE, 10054},
        {ENOBUFS, 10055},
        {EISCONN, 10056},
        {ENOTCONN, 10057},
        {ESHUTDOWN, SocketError::kShutdown},
        {ETIMEDOUT, SocketError::kTimedOut},
        {ECONNREFUSED, 10061},
        {EHOSTDOWN, 10064},
        {EHOSTUNREACH, 10065},
    };
    // Resolver errors have categories with numbers of their own, so they are sorted out before the
    // table, where they could be mistaken for errno values.
    if (error.category() == asio::error::get_netdb_category())
        return error == asio::error::host_not_found_try_again ? 11002 : error == asio::error::no_recovery ? 11003 : 11001;
    if (error.category() == asio::error::get_addrinfo_category()) return 11004;
    for (const Pair& pair : kCodes)
        if (pair.local == error.value()) return pair.portable;
    // Not zero, because a SocketError with code 0 counts as no error.
    return -1;
}

SocketError Portable(const asio::error_code& error) {
    if (!error) return {};
    return {PortableCode(error), error.message()};
}

}  // namespace

std::vector<NetAddress> LookUp(std::string_view host, SocketError& error) {
    error = {};
    if (host == "localhost") return {{"127.0.0.1"}};
    asio::error_code code;
    // A failed parse is no error for the caller: it only means that the text is a name and goes to
    // the resolver, which then overwrites the code.
    if (auto address = asio::ip::make_address(std::string(host), code); !code) return {{address.to_string(), address.is_v6()}};

    std::vector<NetAddress> addresses;
    tcp::resolver resolver(Sockets::Instance().context);
    auto found = resolver.resolve(std::string(host), "", code);
    if (code) error = Portable(code);
    else
        for (const auto& entry : found) addresses.push_back({entry.endpoint().address().to_string(), entry.endpoint().address().is_v6()});
    return addresses;
}

// Kept by each operation under way, so that a late completion still finds whether its socket lives.
struct StreamSocket::Body : std::enable_shared_from_this<Body> {
    tcp::socket socket{Sockets::Instance().context};
    std::vector<tcp::endpoint> endpoints;
    bool connected = false, closed = false;

    // Closing makes asio finish pending operations with an abort code rather than forget them, so
    // their handlers still run and are silenced here.
    template <class Done, class... A> void Complete(const char* what, const Done& done, A&&... arguments) {
        if (!closed) Guard(what, [&] { done(std::forward<A>(arguments)...); });
    }
    auto Moves(const char* what, Moved done) {
        return [self = shared_from_this(), what, done = std::move(done)](const asio::error_code& code, std::size_t count) {
            // The peer's orderly close is reported as success with a count of 0, yet it marks the
            // socket as no longer connected.
            bool end = code == asio::error::eof;
            if (code) self->connected = false;
            self->Complete(what, done, end ? SocketError{} : Portable(code), count);
        };
    }
};

StreamSocket::StreamSocket() : m_body(std::make_shared<Body>()) {}
StreamSocket::~StreamSocket() { Close(); }

void StreamSocket::Connect(const std::vector<NetAddress>& addresses, std::uint16_t port, Connected done) {
    // make_address throws on text that is not a numeric address, so names have to go through
    // LookUp first.
    for (const NetAddress& address : addresses) m_body->endpoints.emplace_back(asio::ip::make_address(address.text), port);
    asio::async_connect(m_body->socket, m_body->endpoints, [body = m_body, done = std::move(done)](const asio::error_code& code, const tcp::endpoint&) {
        asio::error_code ignored;
        body->connected = !code;
        // Sends small packets at once instead of gathering them. It is an improvement only, so a
        // failure does not spoil the connection.
        if (!code) body->socket.set_option(tcp::no_delay(true), ignored);
        body->Complete("socket connect", done, Portable(code));
    });
}

void StreamSocket::Send(std::span<const std::uint8_t> bytes, Moved done) {
    asio::async_write(m_body->socket, asio::buffer(bytes.data(), bytes.size()), m_body->Moves("socket send", std::move(done)));
}

void StreamSocket::Receive(std::span<std::uint8_t> buffer, Moved done) {
    // An empty buffer completes with 0 bytes and no error, just as a close by the peer does; only
    // IsConnected tells them apart.
    m_body->socket.async_read_some(asio::buffer(buffer.data(), buffer.size()), m_body->Moves("socket receive", std::move(done)));
}

bool StreamSocket::IsConnected() const { return m_body->connected; }

void StreamSocket::Shutdown() {
    asio::error_code ignored;
    // Leaves the connected flag alone; that falls when an operation ends with an error or the end
    // of the stream, or in Close.
    m_body->socket.shutdown(tcp::socket::shutdown_both, ignored);
}

void StreamSocket::Close() {
    // The destructor closes again after an explicit Close; the overload with an error code keeps
    // that from throwing.
    asio::error_code ignored;
    m_body->closed = true;
    m_body->connected = false;
    m_body->socket.close(ignored);
}

}  // namespace engine
