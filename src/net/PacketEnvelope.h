// What is wrapped around every packet on a game connection: magic, length, checksum, counter, and one of two ciphers.
//
//     0 magic · 2 length of the frame · 4 CRC-32 of the packet · 8 counter · 10 packet · padding
//
// All from byte 4 on is enciphered: with XXTEA (full packets) or by exclusive or (mini packets).
#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "core/Crc32.h"
#include "net/FastXXTEA.h"

class PacketEnvelope {
public:
    static constexpr std::int32_t kPacketAt = 10;
    static constexpr std::uint16_t kXxteaMagic = 12869, kXorMagic = 12870;
    // The frame's length has 16 bits.
    static constexpr std::int32_t kMaxPacket = 65514, kMaxSimplePacket = 65522;

    void SetEncryptKey(std::string_view key) { m_encKey = FastXXTEA::ToUInt32Array(key, false); }
    void SetSimpleEncKey(std::uint32_t key);
    void RestartCounter() { m_encSeq = 0; }

    // Write the packet's frame and return its length. `encBuff` must hold the packet and 25 bytes more.
    std::uint16_t EncPacketBuff(std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff);
    std::uint16_t EncSimplePacketBuff(std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff);

    struct Frame {
        std::int32_t length = 0;  // 0: more bytes are needed
        std::string error;        // what is wrong with it
    };
    // Deciphers and checks the frame at the beginning of `received`, in place. It is bad when longer than `longest`.
    Frame Open(std::span<std::uint8_t> received, std::int32_t longest);

private:
    std::uint16_t Seal(std::uint16_t magic, std::span<const std::uint8_t> packet, std::span<std::uint8_t> encBuff, std::int32_t enciphered);
    void EncSimpleBuff(std::span<std::uint8_t> bytes) const;
    std::optional<std::uint32_t> CalcRecvBuffCrc(std::span<const std::uint8_t> frame);

    FastXXTEA::Key m_encKey;
    std::uint8_t m_simpleEncKey[4] = {};
    std::uint16_t m_encSeq = 0;
    Crc32 m_crc;
};
