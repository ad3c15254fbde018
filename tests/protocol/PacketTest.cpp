/*
 * Checks the byte layout of both packet kinds by packing known messages and comparing the hex,
 * then unpacking or damaging such bytes. The head's command picks the type of message that Body
 * holds, so a test sets Cmd first and then creates or sets the matching message. Packing and
 * unpacking report through PbError, and the buffers keep a position that tests move or clear
 * between steps.
 */
#include "Support.h"
#include "protocol/Account.h"
#include "protocol/Bytes.h"
#include "protocol/CSPkg.h"
#include "protocol/Map.h"
#include "protocol/Shop.h"

namespace {

using namespace net;
using ProtoBase::PbError, ProtoBase::PbReadBuf, ProtoBase::PbWriteBuf;
using test::Bytes, test::Hex;

TEST(Packet, TravelsWithLengthAndVersionFilledIn) {
    CSPkg packet;
    // PkgLen and Ver are deliberately wrong: packing writes 27 and 1 instead and leaves the
    // caller's PkgLen at 7.
    packet.Head = {.Cmd = CSGMReq::kCmd, .PkgLen = 7, .Ver = 9, .Echo = 5};
    packet.Body.Set(std::make_shared<CSGMReq>(CSGMReq{.input = "hi", .GmUin = 258}));
    PbWriteBuf written(100);
    written.writeUInt8(0xff);  // the packet need not be the first thing in the buffer
    EXPECT_EQ(packet.pack(written), PbError::PB_NO_ERROR);
    // After the ff come 16 bytes of head: mark, command 07 dc, length 00 1b, version 00 01, then
    // Echo 5 in eight bytes together with zeros. The body takes 11: length 3, "hi" with its
    // closing zero, and 258 as 00 00 01 02.
    EXPECT_EQ(Hex(written.usedData()), "ff 32 43 07 dc 00 1b 00 01 00 00 00 05 00 00 00 00 00 00 00 03 68 69 00 00 00 01 02");
    EXPECT_EQ(packet.Head.PkgLen, 7);

    PbReadBuf read(written.usedData());
    // Skips the ff, since unpacking starts at the used position.
    read.setUsedSize(1);
    CSPkg received;
    EXPECT_EQ(received.unpack(read), PbError::PB_NO_ERROR);
    EXPECT_EQ(received.Head.Echo, 5u);
    EXPECT_EQ(received.Body.Get<CSGMReq>()->input, "hi");
    EXPECT_FALSE(received.Body.Get<CSGMRes>());
}

TEST(Packet, MiniPacketCarriesAMovement) {
    CSMiniPkg packet;
    packet.Head.Cmd = CSMapSyncMoveDataReq::kCmd;
    packet.Body.create(packet.Head.Cmd);
    packet.Body.Get<CSMapSyncMoveDataReq>()->MoveData.CurTrans.Pos.x = 1;
    PbWriteBuf written(100);
    EXPECT_EQ(packet.pack(written), PbError::PB_NO_ERROR);
    // The length 00 2e is 46, the whole packet, and x = 1 is the big-endian float 3f 80 00 00.
    EXPECT_EQ(Hex(written.usedData()),
              "32 44 1f 46 00 2e 00 01 00 00 00 00 3f 80 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 "
              "00 00 00 00 00 00 00 00 00 00 00 00");
}

TEST(Packet, WithoutItsMessageIsNotPacked) {
    CSPkg packet;
    PbWriteBuf buffer(100);
    packet.Head.Cmd = CSGMReq::kCmd;
    EXPECT_EQ(packet.pack(buffer), PbError::PB_ERR_ARG_IS_NULL);
    buffer.clearUsedData();
    packet.Head.Cmd = 1;  // no message has this command: the head alone
    EXPECT_EQ(packet.pack(buffer), PbError::PB_NO_ERROR);
    EXPECT_EQ(Hex(buffer.usedData()), "32 43 00 01 00 10 00 01 00 00 00 00 00 00 00 00");
}

TEST(Packet, LongerThanItsLengthCanSayIsNotPacked) {
    CSPkg packet;
    packet.Head.Cmd = CSQueryGoodsInfoRes::kCmd;
    packet.Body.create(packet.Head.Cmd);
    auto goods = packet.Body.Get<CSQueryGoodsInfoRes>();
    PbWriteBuf buffer(200000);
    buffer.reserve(60000);  // only the packet itself counts
    goods->GoodsCount = 200;
    EXPECT_EQ(packet.pack(buffer), PbError::PB_NO_ERROR);
    buffer.clearUsedData();
    // The length field has two bytes, so 65535 is the most it can say; the long strings push the
    // packet beyond that.
    for (auto& entry : goods->GoodsList) entry.PlatformID.fill(std::string(100, 'x'));
    EXPECT_EQ(packet.pack(buffer), PbError::PB_ERR_WRITE_BUFF_INSUFFIX);
}

TEST(Packet, RefusesWhatIsNotWhole) {
    auto bytes = Bytes("32 43 07 dd 00 28 00 01 00 00 00 05 00 00 00 00 00 00 00 03 68 69 00 00 00 01 02");
    CSPkg packet;
    PbReadBuf buffer(bytes);
    // An incomplete packet is no error: nothing is consumed and the head stays untouched, so the
    // caller can try again when more bytes have come.
    EXPECT_EQ(packet.unpack(buffer), PbError::PB_NO_ERROR) << "40 bytes are announced, 27 are there";
    EXPECT_EQ(packet.Head.Cmd, 0);
    EXPECT_EQ(buffer.getUsedSize(), 0);
    // The buffer looks at this same memory, so the next unpack sees a complete packet of 27 bytes
    // whose version 2 is refused.
    bytes[5] = 27;
    bytes[7] = 2;
    EXPECT_EQ(packet.unpack(buffer), PbError::PB_ERR_NET_CUTVER_INVALID);
    EXPECT_EQ(packet.Head.Cmd, 0);
}

}  // namespace
