/*
 * Plays a client against a server connection without a socket. Ask packs a request, encrypts it
 * into a frame and hands it to the connection; what the server sends arrives in Write, which opens
 * the frame, unpacks the message and keeps it as text. Ask returns what has gathered by the time
 * OnBytes is back. Both ends must use the same key.
 */
#include "server/Caller.h"

#include <cstring>

#include "protocol/Account.h"
#include "protocol/CSPkg.h"
#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"
#include "server/Describe.h"
#include "server/PublicCard.h"

namespace test {

static const std::string kKey = "practice";

Caller::Caller(server::World& world, const std::string& account)
    : player(*world.SignIn(account, "hush")), m_connection(std::make_shared<server::Connection>(world, static_cast<server::Stream&>(*this), m_switches, kKey)) {
    if (player.role.empty()) server::GiveRole(player, account, 1);
    m_envelope.SetEncryptKey(kKey);
    m_connection->player = &player;
    player.lobby = m_connection;
    player.address = Address();
}

std::vector<std::string> Caller::LogIn() { return Ask(net::CSRoleLoginReq{.RoleID = player.uin, .Lang = 2}); }

std::vector<std::string> Caller::Heard() { return std::exchange(m_heard, {}); }

std::vector<std::string> Caller::Ask(const ProtoBase::Record& type, const void* request) {
    // Drops what was told earlier and not fetched, so that the answer holds only what follows this
    // request. m_result must be reset too, for Write changes it only while it is 0.
    m_heard.clear();
    m_result = 0;
    ProtoBase::PbWriteBuf buffer(1 << 16);
    net::CSPkg packet{.Head = {.Cmd = type.command}};
    // The pointer shares the ownership of an empty one, so it owns nothing and never deletes the
    // caller's request.
    packet.Body.Set(type, std::shared_ptr<void>(std::shared_ptr<void>(), const_cast<void*>(request)));
    EXPECT_EQ(packet.pack(buffer), 0) << type.name;
    // The 32 bytes leave room for what the envelope adds; the frame is then cut to the length that
    // was really written.
    server::Bytes frame(buffer.usedData().size() + 32);
    frame.resize(m_envelope.EncPacketBuff(buffer.usedData(), frame));
    m_connection->OnBytes(frame);
    return Heard();
}

void Caller::Write(std::span<const std::uint8_t> bytes) {
    server::Bytes frame(bytes.begin(), bytes.end());
    ASSERT_EQ(m_envelope.Open(frame, 65535).error, "");
    ProtoBase::PbReadBuf buffer(std::span(frame).subspan(PacketEnvelope::kPacketAt));
    net::CSPkg packet;
    // Two bytes stand before the packet and must be read first, or unpack would start at the wrong
    // place.
    std::uint16_t magic = 0;
    buffer.readUInt16(magic, 0);
    ASSERT_EQ(packet.unpack(buffer), 0);
    const ProtoBase::Record& type = *net::FindMessage(packet.Head.Cmd);
    const auto message = packet.Body.Find(type);
    constexpr std::size_t kAll = 1 << 20;
    m_heard.push_back(server::Describe(type, message.get(), kAll));
    // Finds the result by the name of the field, whatever the message. The first one that is not 0
    // stays, so a later message cannot hide a refusal.
    for (const ProtoBase::Field& field : type.fields)
        if (std::string_view(field.name) == "Result" && m_result == 0)
            std::memcpy(&m_result, static_cast<const char*>(message.get()) + field.offset, sizeof m_result);
}

}  // namespace test
