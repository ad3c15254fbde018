/*
 * Checks the frames around packets in both directions, and the cipher beneath them. A frame starts
 * with two bytes of magic and two of length, big-endian; checksum, counter and packet follow,
 * filled up with padding. The magic 32 45 marks the block cipher, 32 46 the simple one, and both
 * kinds share one counter. Reading deciphers in the fixture's buffer, where the tests then find
 * the packet at offset 10.
 */
#include "net/PacketEnvelope.h"

#include "Support.h"
#include "core/BLogger.h"
#include "protocol/Bytes.h"

namespace {

using test::Bytes, test::Hex;

struct EnvelopeTest : testing::Test {
    PacketEnvelope envelope;
    // Larger than the longest frame, and filled with aa so that a byte left unwritten shows in the
    // hex text.
    std::vector<std::uint8_t> frame = std::vector<std::uint8_t>(70000, 0xAA);
    EnvelopeTest() {
        envelope.SetEncryptKey("practice");
        envelope.SetSimpleEncKey(0x01020304);
    }
    std::string Enc(const std::string& packet) { return Hex(std::span(frame).first(envelope.EncPacketBuff(Bytes(packet), frame))); }
    std::string EncSimple(const std::string& packet) { return Hex(std::span(frame).first(envelope.EncSimplePacketBuff(Bytes(packet), frame))); }
    PacketEnvelope::Frame Open(const std::string& bytes, int longest = 1000) {
        frame = Bytes(bytes);
        return envelope.Open(frame, longest);
    }
};

// The bytes come from another implementation of cipher and checksum.
constexpr const char* kHeartbeat = "32 43 07 d9 00 14 00 01 00 00 00 05 00 00 00 00 3f 80 00 00";
constexpr const char* kHeartbeatFrame = "32 45 00 24 9e d6 d4 a2 52 22 24 ea 00 de 38 a8 c1 d2 e5 67 28 ee 01 e8 07 00 49 80 90 f3 07 a4 07 e5 84 2d";
constexpr const char* kMini = "32 44 1f 46 00 08 00 01";
// The key 01 02 03 04 is laid repeatedly over everything after the length by exclusive or: at
// offset 10 the packet's 32 44 meets 03 04 and becomes 31 40.
constexpr const char* kMiniFrame = "32 46 00 14 4f ab a5 8e 01 02 31 40 1e 44 03 0c 01 03 03 04";

TEST_F(EnvelopeTest, WritesFramesByteForByte) {
    EXPECT_EQ(EncSimple(kMini), kMiniFrame);
    // With the line above these are seven frames, counters 0 to 6.
    for (int i = 1; i < 7; ++i) EncSimple(kMini);
    EXPECT_EQ(Enc(kHeartbeat), kHeartbeatFrame) << "the eighth frame, so its counter is 7";
    envelope.RestartCounter();
    EXPECT_EQ(EncSimple(kMini), kMiniFrame);
}

TEST_F(EnvelopeTest, PadsToTheCiphersBlocks) {
    // Checksum, counter and packet are padded together, to 16 bytes for the block cipher and to 4
    // for the simple one. With a packet of 11, 4 + 2 + 11 = 17 becomes 32 or 20, and the 4 bytes
    // in front make 36 or 24.
    struct {
        int packet, xxtea, simple;
    } cases[] = {{10, 20, 20}, {11, 36, 24}, {27, 52, 40}, {PacketEnvelope::kMaxPacket, 65524, 65524}};
    for (auto [packet, xxtea, simple] : cases) {
        std::vector<std::uint8_t> bytes(packet);
        EXPECT_EQ(envelope.EncPacketBuff(bytes, frame), xxtea);
        EXPECT_EQ(envelope.EncSimplePacketBuff(bytes, frame), simple);
    }
}

TEST_F(EnvelopeTest, ReadsFrames) {
    EXPECT_EQ(Open(kHeartbeatFrame).length, 36);
    EXPECT_EQ(Hex(std::span(frame).subspan(10, 20)), kHeartbeat);
    EXPECT_EQ(Open(std::string(kMiniFrame) + " 32 45").length, 20);
    EXPECT_EQ(Hex(std::span(frame).subspan(10, 8)), kMini);
    EXPECT_EQ(Open("32 45 00 24 9e d6 d4 a2 52 22 24 ea").length, 0) << "the rest has not arrived";
}

TEST_F(EnvelopeTest, RefusesBadFrames) {
    envelope.SetSimpleEncKey(0);
    // The texts quote the frame: 12 34 is 4660, and 00 16 is 22, which less 4 for magic and length
    // leaves a body of 18, no multiple of 4. In the last three the packet's own length, 8, 64 or
    // 0, does not fit, so they are refused although both checksums read 0.
    struct {
        const char* bytes;
        const char* error;
    } cases[] = {
        {"12 34 00 14 00 00 00 00 00 00 00", "invalid pkg magic: 4660"},
        {"32 45 00 0a 00 00 00 00 00 00 00", "invalid pkg buff len: 10"},
        {"32 45 03 e9 00 00 00 00 00 00 00", "invalid pkg buff len: 1001"},
        {"32 46 00 16 00 00 00 00 00 00 32 44 1f 46 00 08 00 01 00 00 00 00", "invalid pkg enc body len: 18"},
        {"32 46 00 14 4f ab a5 8b 00 00 32 44 1f 46 00 08 00 01 00 00", "Simple Pkg Crc not match: 1336649099, 1319741066, bodyLen[16] Cmd[8006]"},
        // Frames that cannot hold their packet, with the checksum 0 that nothing computes.
        {"32 46 00 10 00 00 00 00 00 00 32 44 1f 46 00 08", "Simple Pkg Crc not match: 0, 0, bodyLen[12] Cmd[8006]"},
        {"32 46 00 14 00 00 00 00 00 00 32 44 1f 46 00 40 00 01 00 00", "Simple Pkg Crc not match: 0, 0, bodyLen[16] Cmd[8006]"},
        {"32 46 00 14 00 00 00 00 00 00 32 44 1f 46 00 00 00 01 00 00", "Simple Pkg Crc not match: 0, 0, bodyLen[16] Cmd[8006]"},
    };
    for (auto [bytes, error] : cases) EXPECT_EQ(Open(bytes).error, error) << bytes;
}

TEST(Cipher, TouchesWholeGroupsOnlyAndRestoresThem) {
    // The published code gives this for 16 zero bytes and the key 0.
    std::vector<std::uint8_t> zeros(20);
    FastXXTEA::DoxxV2(zeros, {});
    EXPECT_EQ(Hex(zeros), "ff d5 c8 e6 e4 b6 0f 07 f7 34 a5 98 99 e3 03 ac 00 00 00 00");
    for (std::size_t size : {15u, 16u, 47u, 400u}) {
        for (const char* key : {"", "short", "a key of more than sixteen bytes"}) {
            std::vector<std::uint8_t> plain(size);
            for (std::size_t i = 0; i < size; ++i) plain[i] = static_cast<std::uint8_t>(i * 37);
            std::vector<std::uint8_t> bytes = plain;
            FastXXTEA::DoxxV2(bytes, FastXXTEA::ToUInt32Array(key, false));
            // Below one group of 16 bytes nothing may change.
            EXPECT_EQ(bytes == plain, size < 16);
            FastXXTEA::DexxV2(bytes, FastXXTEA::ToUInt32Array(key, false));
            EXPECT_EQ(bytes, plain);
        }
    }
    // Four characters make a number, the first one lowest; true appends the length, 5.
    EXPECT_EQ(FastXXTEA::ToUInt32Array("abcde", true), (FastXXTEA::Key{0x64636261, 0x65, 5}));
}

}  // namespace
