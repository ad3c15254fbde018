/*
 * Accepts clients on a local port and carries bytes between their sockets and their Connection,
 * without a thread of its own: handlers run only inside Poll. What arrives goes from Read to the
 * Connection; what is written gathers in waiting and moves to leaving, one send at a time. Closing
 * only shuts the socket; the visitor leaves the list in the next Poll.
 */
#include "server/GameServer.h"

#include <algorithm>
#include <asio.hpp>
#include <list>

#include "engine/Clock.h"
#include "server/World.h"

namespace server {
namespace {

using asio::ip::tcp;

struct Visitor : Stream, std::enable_shared_from_this<Visitor> {
    tcp::socket socket;
    const Switches& switches;
    std::shared_ptr<Connection> connection;
    Bytes received, waiting, leaving;
    std::uint8_t piece[16384];
    double silence = 0;  // seconds since the client was heard

    Visitor(asio::io_context& context, const Switches& switches) : socket(context), switches(switches) {}

    void Read() {
        // The handler holds the visitor, so the buffer it reads into lives until the read is over,
        // even when the list has dropped it.
        socket.async_read_some(asio::buffer(piece), [self = shared_from_this()](asio::error_code error, std::size_t count) {
            if (error) return self->Close();
            self->silence = 0;
            self->received.insert(self->received.end(), self->piece, self->piece + count);
            self->connection->OnBytes(self->received);
            // The Connection may have closed the socket while it handled these bytes; then no
            // further read begins.
            if (self->socket.is_open()) self->Read();
        });
    }
    std::string Address() const override {
        asio::error_code error;
        const tcp::endpoint from = socket.remote_endpoint(error);
        return error ? "" : from.address().to_string();
    }
    void Write(std::span<const std::uint8_t> bytes) override {
        waiting.insert(waiting.end(), bytes.begin(), bytes.end());
        if (switches.splitAfter == 0) Flush();
    }
    void Flush() {
        // One send at a time: asio only refers to the bytes in leaving, so they must not change
        // before the handler clears them. With splitAfter 3 and 10 bytes waiting, pieces of 3, 3,
        // 3 and 1 leave, each begun by a later Poll. Without splitting, the handler sends on by
        // itself.
        if (waiting.empty() || !leaving.empty() || !socket.is_open()) return;
        std::size_t count = switches.splitAfter ? std::min(switches.splitAfter, waiting.size()) : waiting.size();
        leaving.assign(waiting.begin(), waiting.begin() + static_cast<std::ptrdiff_t>(count));
        waiting.erase(waiting.begin(), waiting.begin() + static_cast<std::ptrdiff_t>(count));
        asio::async_write(socket, asio::buffer(leaving), [self = shared_from_this()](asio::error_code error, std::size_t) {
            self->leaving.clear();
            if (!error && self->switches.splitAfter == 0) self->Flush();
        });
    }
    void Close() override {
        // Errors are swallowed because Close can come twice: closing cancels the pending read, and
        // its handler calls Close again.
        asio::error_code ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
    }
};

}  // namespace

struct GameServer::Body {
    World& world;
    const Switches& switches;
    const std::string key;
    // Declared before the acceptor and the visitors, so it is destroyed after them; their sockets
    // need it until then.
    asio::io_context context{1};
    tcp::acceptor acceptor;
    std::list<std::shared_ptr<Visitor>> visitors;
    double polledAt = 0;

    Body(World& world, std::uint16_t port, const Switches& switches, std::string key)
        : world(world), switches(switches), key(std::move(key)), acceptor(context, {asio::ip::address_v4::loopback(), port}) {
        Accept();
    }
    // A phone that was put away, or is in a tunnel, does not say goodbye. Clients say something every few seconds.
    void CloseSilent() {
        constexpr double kSilence = 30, kStep = 0.5;  // a machine that sleeps hears nobody either
        // A gap between two polls counts for half a second at most. After an hour's sleep a client
        // is 0.5 seconds more silent, not 3600.
        const double now = engine::Clock::RealtimeSinceStartup(), passed = std::min(now - std::exchange(polledAt, now), kStep);
        for (const auto& visitor : visitors)
            if ((visitor->silence += passed) > kSilence) visitor->Close();
    }
    void Accept() {
        auto visitor = std::make_shared<Visitor>(context, switches);
        acceptor.async_accept(visitor->socket, [this, visitor](asio::error_code error) {
            if (error == asio::error::operation_aborted) return;
            if (!error) {
                // Without this, the system may hold back small messages to join them. A failure
                // here does not matter.
                visitor->socket.set_option(tcp::no_delay(true), error);
                // Must stand before Read, whose handler uses the connection.
                visitor->connection = std::make_shared<Connection>(world, *visitor, switches, key);
                visitors.push_back(visitor);
                visitor->Read();
            }
            Accept();
        });
    }
};

GameServer::GameServer(World& world, std::uint16_t port, const Switches& switches, std::string key)
    : m_body(std::make_unique<Body>(world, port, switches, std::move(key))) {}
GameServer::~GameServer() = default;

std::uint16_t GameServer::Port() const { return m_body->acceptor.local_endpoint().port(); }

void GameServer::Poll() {
    // A context that ran out of work stays stopped, and poll would return at once.
    m_body->context.restart();
    m_body->context.poll();
    // Follows the first poll, so bytes that came during a long pause have already set the silence
    // back to 0.
    m_body->CloseSilent();
    m_body->visitors.remove_if([](const auto& visitor) { return !visitor->socket.is_open(); });
    for (const auto& visitor : m_body->visitors) visitor->Flush();
    // The second round finishes sends that Flush has just begun, which frees leaving for the next
    // piece.
    m_body->context.poll();
}

void GameServer::CloseAll() {
    for (const auto& visitor : m_body->visitors) visitor->Close();
}

}  // namespace server
