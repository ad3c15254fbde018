// One client's stream to the practice server: packets in, packets out.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "net/PacketEnvelope.h"
#include "protocol/Record.h"

namespace server {

class Player;
class World;

// Ways to misbehave, for tests.
struct Switches {
    std::uint16_t only = 0;      // for this request alone; 0: for all
    bool silent = false;         // no reply
    double late = 0;             // replies so many seconds later
    bool close = false;          // closes the connection in place of a reply
    std::size_t splitAfter = 0;  // sends so many bytes a poll
    bool spoilChecksum = false;
    std::function<void(const ProtoBase::Record& type, void* reply)> rewrite;  // has the last word on each reply
};

using Bytes = std::vector<std::uint8_t>;

// Where it comes from, how bytes leave and how it ends: the listener knows the sockets.
struct Stream {
    virtual ~Stream() = default;
    virtual std::string Address() const = 0;
    virtual void Write(std::span<const std::uint8_t> bytes) = 0;
    virtual void Close() = 0;
};

class Connection : public std::enable_shared_from_this<Connection> {
public:
    Connection(World& world, Stream& stream, const Switches& switches, const std::string& key);

    World& world;
    Player* player = nullptr;  // none until the login was accepted

    // A notification. What an answer sends to the one who asked goes out behind the reply.
    template <class Message> void Send(const Message& message) { Send(Message::kRecord, &message); }
    void Send(const ProtoBase::Record& type, const void* message) {
        Bytes packet = Pack(type, message, 0);
        m_answering ? m_behindReply.push_back(std::move(packet)) : Deliver(packet, 0);
    }
    void Close() { m_stream.Close(); }
    std::string Address() const { return m_stream.Address(); }  // without the port
    void SetSimpleEncKey(std::uint32_t key) { m_envelope.SetSimpleEncKey(key); }

    // Takes the whole frames off the front.
    void OnBytes(Bytes& received);

private:
    void OnPacket(std::span<const std::uint8_t> bytes);
    void Answer(std::uint16_t command, std::uint32_t echo, const ProtoBase::Record& type, const void* request);
    static Bytes Pack(const ProtoBase::Record& type, const void* message, std::uint32_t echo);
    void Deliver(const Bytes& packet, std::uint16_t answered);  // the request's command, 0 for a notification
    void Write(const Bytes& packet, bool spoil);

    Stream& m_stream;
    const Switches& m_switches;
    PacketEnvelope m_envelope;
    bool m_answering = false;
    std::vector<Bytes> m_behindReply;
};

}  // namespace server
