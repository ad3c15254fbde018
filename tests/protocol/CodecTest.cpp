/*
 * Checks the binary form of records from the bottom up: single numbers and texts, the limits of
 * the buffers, then arrays with a count, optional records and unions. Most expectations are
 * written as hex strings and compared through Packed and Unpacked. The last test needs no
 * hand-written bytes: Filler walks through a record's description, fills it with random values and
 * writes what it must pack to, and this is compared with the codec's own result for the records of
 * both lists.
 */
#include <algorithm>
#include <map>
#include <random>

#include "Support.h"
#include "protocol/Account.h"
#include "protocol/All.h"
#include "protocol/Battle.h"
#include "protocol/Bytes.h"
#include "protocol/Mail.h"
#include "protocol/Map.h"
#include "resources/All.h"

namespace {

using namespace net;
using ProtoBase::Field, ProtoBase::Kind, ProtoBase::PbError, ProtoBase::PbReadBuf, ProtoBase::PbWriteBuf;
using ProtoBase::Record, test::Bytes, test::Hex, test::Packed, test::Unpacked;

TEST(Codec, WritesNumbersBigEndianAndTextsWithTheirLength) {
    PbWriteBuf buffer(100);
    buffer.writeUInt8(0xab);
    buffer.writeInt16(-2);
    buffer.writeUInt32(258);
    buffer.writeInt64(-1);
    buffer.writeFloat(-0.5f);
    // -2 in two bytes is ff fe, 258 is 1 * 256 + 2 and so 00 00 01 02, and -0.5 as an IEEE float
    // is bf 00 00 00.
    EXPECT_EQ(Hex(buffer.usedData()), "ab ff fe 00 00 01 02 ff ff ff ff ff ff ff ff bf 00 00 00");

    struct {
        std::string text;
        int most;
        const char* bytes;
        const char* back;
    } cases[] = {
        {"abc", 4, "00 00 00 04 61 62 63 00", "abc"},
        {"", 4, "00 00 00 01 00", ""},
        {{'a', 'b', '\0'}, 4, "00 00 00 03 61 62 00", "ab"},  // ends itself
        {"é", 3, "00 00 00 03 c3 a9 00", "é"},                // bytes count, not characters
    };
    for (auto& c : cases) {
        buffer.clearUsedData();
        EXPECT_EQ(buffer.writeString(c.text, c.most), PbError::PB_NO_ERROR);
        EXPECT_EQ(Hex(buffer.usedData()), c.bytes);
        PbReadBuf read(buffer.usedData());
        std::string back;
        EXPECT_EQ(read.readString(back, c.most), PbError::PB_NO_ERROR);
        EXPECT_EQ(back, c.back);
    }
    buffer.clearUsedData();
    // Three letters and the zero do not fit into 3. The failed write must leave nothing behind,
    // not even the length.
    EXPECT_EQ(buffer.writeString("abc", 3), PbError::PB_ERR_STR_LEN_TOO_BIG);
    EXPECT_EQ(buffer.getUsedSize(), 0);
}

TEST(Codec, StopsAtTheEndOfTheBuffer) {
    PbWriteBuf unbound, buffer(6);
    EXPECT_EQ(unbound.writeUInt8(1), PbError::PB_ERR_ARG_IS_NULL);
    EXPECT_EQ(buffer.writeUInt32(1), PbError::PB_NO_ERROR);
    // Four of the six bytes are taken, so another four do not fit, and the used part stays as it
    // was.
    EXPECT_EQ(buffer.writeUInt32(2), PbError::PB_ERR_WRITE_BUFF_INSUFFIX);
    EXPECT_EQ(buffer.writeUInt16(0x102, 5), PbError::PB_ERR_WRITE_BUFF_INSUFFIX);
    // Writing at a position overwrites: bytes 2 and 3 change from 00 01 to 01 02, and the used
    // size remains 4.
    EXPECT_EQ(buffer.writeUInt16(0x102, 2), PbError::PB_NO_ERROR);
    EXPECT_EQ(Hex(buffer.usedData()), "00 00 01 02");

    auto three = Bytes("01 02 03");
    PbReadBuf read(three);
    std::int32_t number = 7;
    std::uint8_t byte = 0;
    // Three bytes cannot fill an int32, yet the read reports success. The cut flag is the sign
    // that data was missing, and nothing is consumed, so the next read still gets the first byte.
    EXPECT_EQ(read.readInt32(number), PbError::PB_NO_ERROR) << "what is missing reads as 0";
    EXPECT_EQ(number, 0);
    EXPECT_TRUE(read.isCut());
    read.readUInt8(byte);
    EXPECT_EQ(byte, 1);
    // Moving to the end of the three bytes is ignored, so the position stays behind the one byte
    // read.
    read.setUsedSize(3);  // the end is no place to read from
    EXPECT_EQ(read.getUsedSize(), 1);
}

TEST(Codec, RefusesTextsThatClaimTooMuch) {
    struct {
        const char* bytes;
        ProtoBase::ErrorType error;
    } cases[] = {
        {"00 00 00 00", PbError::PB_ERR_STR_LEN_TOO_SMALL},
        {"ff ff ff ff 41", PbError::PB_ERR_STR_LEN_TOO_SMALL},
        {"00 00 00 09 41 42 43 44 45 46 47 48 00", PbError::PB_ERR_STR_LEN_TOO_BIG},  // over the field's limit
        {"00 00 00 04 41 42 00", PbError::PB_ERR_STR_LEN_TOO_BIG},                    // over the end of the data
    };
    // Lengths below 1 are too small, as the closing zero always counts, and ff ff ff ff is -1.
    // After each refusal the text is empty and just the four bytes of the length are consumed.
    for (auto& c : cases) {
        auto bytes = Bytes(c.bytes);
        PbReadBuf read(bytes);
        std::string text = "before";
        EXPECT_EQ(read.readString(text, 8), c.error) << c.bytes;
        EXPECT_EQ(text, "");
        EXPECT_EQ(read.getUsedSize(), 4);
    }
    std::string text;
    // The byte ff never occurs in UTF-8, so it is replaced by U+FFFD and the letters around it are
    // kept.
    auto bytes = Bytes("00 00 00 04 41 ff 42 00");
    EXPECT_EQ(PbReadBuf(bytes).readString(text, 8), PbError::PB_NO_ERROR);
    EXPECT_EQ(text,
              "A\uFFFD"
              "B")
        << "no broken UTF-8 comes in";
}

TEST(Codec, CountedArraysHoldTheirCount) {
    ProtoResult result{.Ret = 1, .ParamCnt = 1};
    // Four bytes for Ret, one for the count, then an empty text: its length of 1 and the closing
    // zero.
    EXPECT_EQ(Packed(result), "00 00 00 01 01 00 00 00 01 00");
    result.Params[0] = "7";
    EXPECT_EQ(Packed(result), "00 00 00 01 01 00 00 00 02 37 00");
    result.ParamCnt = 9;
    // The count is written before the array is reached and checked, so 09 still stands in front of
    // the error.
    EXPECT_EQ(Packed(result), "00 00 00 01 09 PB_ERR_REF_LEN_TOO_BIG");
    // ff is 255 here, as this count is unsigned. Ret was read before the failure and keeps its new
    // value, while the parameters are not touched.
    EXPECT_EQ(Unpacked("00 00 00 02 ff", result), PbError::PB_ERR_REF_LEN_TOO_BIG);
    EXPECT_EQ(result.Ret, 2);
    EXPECT_EQ(result.Params[0], "7");

    // A signed count may be below 0; this one stands before a field that does not belong to the array.
    CSBagData bag{.ItemCnt = -1, .IsAll = 1};
    EXPECT_EQ(Packed(bag), "ff ff ff ff 01 PB_ERR_REF_LEN_TOO_SMALL");
    // A count of 1, then IsAll, then the item's five numbers, with 3 as StackCnt and 5 as
    // LastUseTime.
    EXPECT_EQ(Unpacked("00 00 00 01 01 00 00 00 01 00 00 00 02 00 00 00 03 00 00 00 04 00 00 00 05", bag), PbError::PB_NO_ERROR);
    EXPECT_EQ(bag.ItemData[0].StackCnt, 3u);
    EXPECT_EQ(bag.ItemData[0].Detail.LastUseTime, 5u);

    CSBootyAwardList list{.AwardItemCnt = 2};
    list.AwardItem[1].AwardItemID = 8;
    EXPECT_EQ(Unpacked("00 00 00 00", list), PbError::PB_NO_ERROR);
    EXPECT_EQ(list.AwardItem[1].AwardItemID, 8) << "elements behind the count stay";
}

TEST(Codec, OptionalRecordsFollowTheirFlag) {
    CSMailListData mail{.HaveAttach = 1, .AttachFetched = 1, .AnnexData = {.AwardItemType = 1, .AwardItemID = 2, .AwardItemCnt = 3}};
    const std::string head = "00 00 00 00 00 00 00 00 00 00 00 01 00 00 00 00 00 00 00 00 00 00 00 00 01 00";
    // Both flags come before the record they announce: 01 for HaveAttach, 01 for AttachFetched,
    // then the annex.
    EXPECT_EQ(Packed(mail), head + " 01 01 00 00 00 01 00 00 00 02 00 00 00 03 00 00 00 00 00 00 00 00 00 00 00 00");
    mail.HaveAttach = 0;
    EXPECT_EQ(Packed(mail), head + " 00 01");
    // A flag acts as a count of at most 1, so 2 is refused, though only after both flag bytes have
    // been written.
    mail.HaveAttach = 2;
    EXPECT_EQ(Packed(mail), head + " 02 01 PB_ERR_REF_LEN_TOO_BIG");

    // One flag for two records, with the kind of actor between them.
    CSMapActorData actor{.HaveRunData = 1, .ActorType = CS_ACTOR_PET, .AttrData = {.MaxHP = 9}, .ActorDetail = {.PetData = {7}}};
    actor.MoveData.MoveType = 9;  // no detail
    actor.RunData.BaseData = {.IsDied = 1, .CurrentPipeNpcId = 2};
    // MoveType 9 and the flag 1 after it serve as a landmark, which spares the test from spelling
    // out the bytes in front.
    std::string packed = Packed(actor);
    EXPECT_EQ(packed.substr(packed.find("09 01 ")), "09 01 01 00 00 00 00 02 03 00 00 00 09 00 00 00 00 00 00 00 07");
}

TEST(Codec, UnionsFollowTheirSelector) {
    struct {
        std::uint16_t type;
        const char* value;
    } cases[] = {
        {0, ""},       {1, " 00 00 00 0a"},    {1001, " 00 00 00 14"}, {2001, " 00 00 00 00 00 00 00 1e"}, {4001, " 00 00 00 02 78 00"},
        {5001, " 28"}, {6001, " 00 00 00 32"}, {9000, " 3f 80 00 00"}, {9001, " 00 00 00 03 00 00 00 04"}, {10001, ""},
    };
    // The values are set together, so the type alone decides which one is written. 0 and 10001
    // select nothing and leave just the two bytes of the type, while 9001 writes both numbers of
    // the pair.
    for (auto& c : cases) {
        CSKvItem item{
            .Type = c.type,
            .Value = {.IntVal = 10, .UIntVal = 20, .U64Val = 30, .StrVal = {"x"}, .ByteVal = 40, .ShortVal = 50, .FloatVal = 1, .IntPairVal = {3, 4}}};
        std::uint8_t type[] = {static_cast<std::uint8_t>(c.type >> 8), static_cast<std::uint8_t>(c.type)};
        EXPECT_EQ(Packed(item), Hex(type) + c.value);
    }
    CSBattlePlayerData player{.BattleSide = CS_PLAYER_SIDE_WOLF, .Score = 1, .DetailData = {.WolfData = {5, 6}}};
    // The score of 1 as a float is 3f 80 00 00 and marks the place where the wolf's two numbers
    // follow.
    std::string packed = Packed(player);
    EXPECT_EQ(packed.substr(packed.find("3f 80")), "3f 80 00 00 00 00 00 05 00 00 00 06");
}

// Fills a record with random values that its limits allow, and says what it must pack to, field by field.
struct Filler {
    std::mt19937 random;
    PbWriteBuf& expected;

    // From 0 to below - 1, so below must be at least 1.
    std::int64_t Next(std::int64_t below) { return std::uniform_int_distribution<std::int64_t>(0, below - 1)(random); }

    // The caller must pass the address of a field whose type really is T, as nothing is checked
    // here.
    template <class T> static T& As(char* at) { return *reinterpret_cast<T*>(at); }

    void Number(Kind kind, char* at, std::int64_t value) {
        switch (kind) {
            // The assignment cuts the value to the field's width and passes on the cut one, so
            // record and expected bytes agree: 261 in a U8 becomes 5 in both.
            case Kind::U8: expected.writeUInt8(As<std::uint8_t>(at) = value); break;
            case Kind::I16:
            case Kind::U16: expected.writeUInt16(As<std::uint16_t>(at) = value); break;
            case Kind::F32: expected.writeFloat(As<float>(at) = value); break;
            case Kind::I64:
            case Kind::U64: expected.writeUInt64(As<std::uint64_t>(at) = value); break;
            default: expected.writeUInt32(As<std::uint32_t>(at) = value);
        }
    }

    // choice is the selector's value from the enclosing record. Fields whose range from..to does
    // not contain it are skipped, as in a union.
    void Fill(const Record& type, char* record, std::int64_t choice) {
        std::map<int, std::int64_t> set;  // what counts and selectors must be, by field
        // Counts and selectors are drawn in a pass of their own, because they are written before
        // the fields they rule and must already match them by then.
        for (const Field& field : type.fields) {
            if (field.count >= 0) set[field.count] = Next(std::min<int>(field.capacity, 20) + 1);
            // A flag becomes 0 or 1, a union's selector 0 to 3. When two fields share a selector
            // the last draw holds for both, as the second pass starts only afterwards.
            if (field.selector >= 0) set[field.selector] = field.isOptional ? Next(2) : Next(4);
        }
        for (int i = 0; i < static_cast<int>(type.fields.size()); ++i) {
            const Field& field = type.fields[i];
            // A skipped field is left out of the record and of the expected bytes alike.
            if (choice < field.from || choice > field.to || (field.isOptional && !set[field.selector])) continue;
            char* at = record + field.offset;
            // A counted array takes its drawn count, which may be 0. A fixed one fills its
            // capacity, and a plain field with capacity 0 still runs once.
            for (std::int64_t left = field.count >= 0 ? set[field.count] : std::max<int>(field.capacity, 1); left > 0; --left) {
                if (field.kind == Kind::Record) {
                    Fill(*field.record, at, field.selector >= 0 ? set[field.selector] : 0);
                } else if (field.kind == Kind::Text) {
                    // At most maxText - 1 letters, which leaves room for the closing zero.
                    expected.writeString(As<std::string>(at) = std::string(Next(field.maxText), 'x'), field.maxText);
                } else {
                    // A count or selector gets the value drawn above. Others go up to 2^40, so
                    // 64-bit fields use bytes beyond the lower four and narrower integers get cut.
                    Number(field.kind, at, set.contains(i) ? set[i] : Next(1ll << 40));
                }
                at += field.size;
            }
        }
    }
};

TEST(Codec, EveryRecordComesBackAsItWasSent) {
    int messages = 0;
    PbWriteBuf expected(2 << 20), wire(2 << 20), again(2 << 20);
    std::vector<const Record*> all;
    std::ranges::copy(net::AllRecords(), std::back_inserter(all));
    std::ranges::copy(ResDef::AllRecords(), std::back_inserter(all));
    for (const Record* type : all) {
        messages += type->command != 0;
        for (unsigned seed = 0; seed < 3; ++seed) {
            SCOPED_TRACE(type->name);
            for (PbWriteBuf* buffer : {&expected, &wire, &again}) buffer->clearUsedData();
            // The seed is fixed, so a failure comes back with the same values in the next run.
            Filler filler{std::mt19937(seed), expected};
            auto sent = type->make(), received = type->make();
            filler.Fill(*type, static_cast<char*>(sent.get()), 0);
            ASSERT_EQ(Pack(*type, sent.get(), wire), PbError::PB_NO_ERROR);
            PbReadBuf read(wire.usedData());
            ASSERT_EQ(Unpack(*type, received.get(), read), PbError::PB_NO_ERROR);
            EXPECT_EQ(read.getLeftSize(), 0);
            // Missing data reads as 0 without an error, so the result of Unpack alone would not
            // reveal a short message.
            EXPECT_FALSE(read.isCut());
            // The received record is compared by packing it again. The comparison with the
            // expected bytes then catches what packing and unpacking would get wrong in the same
            // way.
            ASSERT_EQ(Pack(*type, received.get(), again), PbError::PB_NO_ERROR);
            EXPECT_TRUE(std::ranges::equal(wire.usedData(), again.usedData()));
            EXPECT_TRUE(std::ranges::equal(wire.usedData(), expected.usedData()));
        }
    }
    // Keeps the loop from passing on nearly empty lists. Only records with a command count as
    // messages, once each and not per seed.
    EXPECT_GT(messages, 300);
}

}  // namespace
