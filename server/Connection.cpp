/*
 * Turns a client's byte stream into requests and sends back replies and notifications. OnBytes
 * cuts off whole frames, OnPacket unpacks each and Answer runs the registered entry. Everything
 * outgoing goes through Pack, Deliver, which applies the test switches, and Write, which wraps it
 * in the envelope. While an entry runs, Send queues its packets in m_behindReply, so that the
 * reply leaves first.
 */
#include "server/Connection.h"

#include "engine/Format.h"
#include "engine/Log.h"
#include "protocol/CSPkg.h"
#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"
#include "server/Answer.h"
#include "server/Describe.h"

namespace server {

// Stream and switches are held by reference and must outlive the connection; a switch changed
// later affects the packets after it.
Connection::Connection(World& world, Stream& stream, const Switches& switches, const std::string& key) : world(world), m_stream(stream), m_switches(switches) {
    m_envelope.SetEncryptKey(key);
}

void Connection::OnBytes(Bytes& received) {
    std::size_t done = 0;
    while (true) {
        std::span<std::uint8_t> waiting = std::span(received).subspan(done);
        PacketEnvelope::Frame frame = m_envelope.Open(waiting, 65535);
        if (!frame.error.empty()) {
            engine::LogPlain("practice server: bad frame, closing: " + frame.error);
            Close();
            received.clear();
            return;
        }
        // No whole frame is waiting: the rest stays in `received` until more bytes come.
        if (frame.length == 0) break;
        OnPacket(waiting.first(frame.length).subspan(PacketEnvelope::kPacketAt));
        done += frame.length;
    }
    received.erase(received.begin(), received.begin() + static_cast<std::ptrdiff_t>(done));
}

void Connection::OnPacket(std::span<const std::uint8_t> bytes) {
    ProtoBase::PbReadBuf reader(bytes);
    std::uint16_t magic = 0;
    reader.readUInt16(magic, 0);
    auto read = [&](auto packet, std::uint32_t echo) {
        ProtoBase::ErrorType error = packet.unpack(reader);
        // A head without an Echo field keeps the 0 passed in.
        if constexpr (requires { packet.Head.Echo; }) echo = packet.Head.Echo;
        const ProtoBase::Record* type = net::FindMessage(packet.Head.Cmd);
        if (error || !type) {
            engine::LogPlain(engine::Format("practice server: unreadable packet, command {0}, error {1}", packet.Head.Cmd, static_cast<int>(error)));
            return;
        }
        Answer(packet.Head.Cmd, echo, *type, packet.Body.Find(*type).get());
    };
    magic == net::PROTOCOL_MINI_MAGIC ? read(net::CSMiniPkg(), 0) : read(net::CSPkg(), 0);
}

void Connection::Answer(std::uint16_t command, std::uint32_t echo, const ProtoBase::Record& type, const void* request) {
    const server::Answer::Entry* entry = server::Answer::Find(command);
    const std::string who = player ? player->account : "somebody";
    // Without a player, only entries that take the Connection itself may run; the others would
    // dereference a null player.
    if (!player && !(entry && entry->beforeLogin)) {
        engine::LogPlain(who + ": " + type.name + " before the login, closing");
        return Close();
    }
    const ProtoBase::Record* replyType = entry ? entry->reply : server::Answer::DefaultReply(command);
    std::shared_ptr<void> reply = replyType ? replyType->make() : nullptr;
    // Filled before the entry runs, so the entry can overwrite copied fields.
    if (reply) CopyEqualFields(type, request, *replyType, reply.get());

    m_answering = true;
    if (entry) engine::Guard(type.name, [&] { entry->run(*this, request, reply.get()); });
    m_answering = false;
    if (reply) world.keep();
    if (reply && m_switches.rewrite) m_switches.rewrite(*replyType, reply.get());

    engine::LogPlain(who + ": " + Describe(type, request) + (reply ? " -> " + Describe(*replyType, reply.get()) : ""));
    if (reply) Deliver(Pack(*replyType, reply.get(), echo), command);
    // The queue is emptied as it is taken, so no packet goes out again behind the next reply.
    for (const Bytes& packet : std::exchange(m_behindReply, {})) Deliver(packet, command);
}

// Empty when the message does not fit a packet.
Bytes Connection::Pack(const ProtoBase::Record& type, const void* message, std::uint32_t echo) {
    // One buffer serves all connections, so the result is copied out before the next call clears
    // it.
    static ProtoBase::PbWriteBuf buffer(1 << 20);
    buffer.clearUsedData();
    net::CSPkg packet;
    packet.Head = {.Cmd = type.command, .Echo = echo, .SvrTime = World::Now()};
    // The pointer has no owner behind it, so the packet doesn't free the caller's message.
    packet.Body.Set(type, std::shared_ptr<void>(std::shared_ptr<void>(), const_cast<void*>(message)));  // owned by the caller
    ProtoBase::ErrorType error = packet.pack(buffer);
    if (!error) return {buffer.usedData().begin(), buffer.usedData().end()};
    engine::LogError(engine::Format("practice server: {0} cannot be sent, error {1}", type.name, static_cast<int>(error)));
    return {};
}

void Connection::Deliver(const Bytes& packet, std::uint16_t answered) {
    if (packet.empty()) return;
    // With `only` set to 100, packets for other commands and plain notifications (0) go out
    // untouched; those queued behind the reply to 100 share its fate. After that, silence comes
    // before closing, and closing before delay.
    if (m_switches.only != 0 && m_switches.only != answered) return Write(packet, false);
    if (m_switches.silent) return;
    if (m_switches.close) return Close();
    if (m_switches.late <= 0) return Write(packet, m_switches.spoilChecksum);
    // The timer holds its own copy of the packet and a weak pointer, so a connection that is gone
    // by then is skipped.
    world.After(m_switches.late, [self = weak_from_this(), packet, spoil = m_switches.spoilChecksum] {
        if (auto connection = self.lock()) connection->Write(packet, spoil);
    });
}

void Connection::Write(const Bytes& packet, bool spoil) {
    // Leaves 32 bytes of room for the envelope, then cuts the frame to the length it reports.
    Bytes frame(packet.size() + 32);
    frame.resize(m_envelope.EncPacketBuff(packet, frame));
    if (spoil) frame[5] ^= 1;
    m_stream.Write(frame);
}

}  // namespace server
