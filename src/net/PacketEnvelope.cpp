/*
 * Wraps packets into enciphered frames and opens received ones. A frame begins with a magic number
 * and its whole length in the clear; the checksum, a sequence number, the packet and zero padding
 * follow enciphered. The magic tells the two kinds apart: XXTEA frames, and simple ones under a
 * four-byte XOR key. Both senders compute the padded size, let Seal lay out the plain frame and
 * then encipher it in place, and Open goes the same way back.
 */
#include "net/PacketEnvelope.h"

#include <algorithm>

#include "core/BLogger.h"

namespace {

constexpr std::int32_t kShortestPacket = 8;  // the head of a mini packet

// Big-endian, the first byte being the highest: 0x12 and 0x34 give 0x1234.
std::uint32_t Read(std::span<const std::uint8_t> bytes, std::size_t at, int width) {
    std::uint32_t value = 0;
    for (int i = 0; i < width; ++i) value = value << 8 | bytes[at + i];
    return value;
}
void Write(std::span<std::uint8_t> bytes, std::size_t at, int width, std::uint32_t value) {
    for (int i = width; i-- > 0; value >>= 8) bytes[at + i] = static_cast<std::uint8_t>(value);
}

}  // namespace

void PacketEnvelope::SetSimpleEncKey(std::uint32_t key) { Write(m_simpleEncKey, 0, 4, key); }

// XOR undoes itself, so the same call enciphers and deciphers. Both sides must start at the same
// byte, the fifth of the frame, for the key to line up.
void PacketEnvelope::EncSimpleBuff(std::span<std::uint8_t> bytes) const {
    for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] ^= m_simpleEncKey[i & 3];
}

std::uint16_t PacketEnvelope::Seal(std::uint16_t magic, std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff, std::int32_t enciphered) {
    BLogger::Assert(encBuff.size() >= static_cast<std::size_t>(enciphered) + 4);
    Write(encBuff, 0, 2, magic);
    // The stored length includes the four clear bytes for magic and length.
    Write(encBuff, 2, 2, enciphered + 4);
    // Taken over the plain packet, without sequence number and padding, just as CalcRecvBuffCrc
    // does it.
    Write(encBuff, 4, 4, m_crc.ComputeChecksum(packet));
    Write(encBuff, 8, 2, m_encSeq++);
    auto end = std::copy(packet.begin(), packet.end(), encBuff.begin() + kPacketAt);
    std::fill(end, encBuff.begin() + 4 + enciphered, 0);  // what stood there may have been a password
    return static_cast<std::uint16_t>(enciphered + 4);
}

std::uint16_t PacketEnvelope::EncPacketBuff(std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff) {
    // Checksum and sequence number add 6 bytes, and the sum is rounded up to a multiple of 16. A
    // packet of 100 bytes needs 106, which becomes 112, and the frame has 116.
    std::int32_t enciphered = (static_cast<std::int32_t>(packet.size()) + 21) / 16 * 16;
    std::uint16_t length = Seal(kXxteaMagic, packet, encBuff, enciphered);
    FastXXTEA::DoxxV2(encBuff.subspan(4, enciphered), m_encKey);
    return length;
}

std::uint16_t PacketEnvelope::EncSimplePacketBuff(std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff) {
    // The same 6 bytes, rounded up to a multiple of 4: a packet of 9 bytes needs 15, which becomes
    // 16, in a frame of 20.
    std::int32_t enciphered = (static_cast<std::int32_t>(packet.size()) + 9) / 4 * 4;
    std::uint16_t length = Seal(kXorMagic, packet, encBuff, enciphered);
    EncSimpleBuff(encBuff.subspan(4, enciphered));
    return length;
}

// An empty result asks for more bytes, and an error means that the frame can't be used. A length
// without error means that the frame is complete, checked and deciphered in place, so it must not
// be opened a second time.
PacketEnvelope::Frame PacketEnvelope::Open(std::span<std::uint8_t> received, std::int32_t longest) {
    if (received.size() < 11) return {};
    std::uint32_t magic = Read(received, 0, 2);
    std::int32_t length = static_cast<std::int32_t>(Read(received, 2, 2));
    bool simple = magic == kXorMagic;
    // Magic and length are judged before the frame is complete, so that a bad head fails at once
    // instead of waiting for bytes that may not come.
    if (!simple && magic != kXxteaMagic) return {length, engine::Format("invalid pkg magic: {0}", magic)};
    if (length < 11 || length > longest) return {length, engine::Format("invalid pkg buff len: {0}", length)};
    // Nothing has been changed so far, so the same bytes can be offered again with more behind
    // them.
    if (received.size() < static_cast<std::size_t>(length)) return {};

    std::int32_t body = length - 4;
    if (simple && body % 4 != 0) return {length, engine::Format("invalid pkg enc body len: {0}", body)};
    std::span<std::uint8_t> frame = received.first(length);
    if (simple) EncSimpleBuff(frame.subspan(4));
    else FastXXTEA::DexxV2(frame.subspan(4), m_encKey);

    std::uint32_t stored = Read(frame, 4, 4);
    std::optional<std::uint32_t> computed = CalcRecvBuffCrc(frame);
    if (computed == stored) return {length, {}};
    return {length, engine::Format("{0} Pkg Crc not match: {1}, {2}, bodyLen[{3}] Cmd[{4}]", simple ? "Simple" : "Complex", stored, computed.value_or(0), body,
                                   length >= 14 ? Read(frame, 12, 2) : 0)};
}

// None when the frame cannot hold the packet that it announces: no stored checksum fits that.
std::optional<std::uint32_t> PacketEnvelope::CalcRecvBuffCrc(std::span<const std::uint8_t> frame) {
    // The command and length read below end at byte 16.
    if (frame.size() <= 16) {
        BLogger::Warning("bad proto content, invalid Pkglen[{0}]", frame.size());
        return std::nullopt;
    }
    std::uint32_t length = Read(frame, 14, 2);
    // The packet's own length, not the frame's, tells where the padding begins. A length of 100 in
    // a frame of 116 fits, as the packet ends at 110.
    if (length < kShortestPacket || length + kPacketAt > frame.size()) {
        BLogger::Warning("bad proto content, CmdID[{0}]", Read(frame, 12, 2));
        return std::nullopt;
    }
    return m_crc.ComputeChecksum(frame.subspan(kPacketAt, length));
}
