/*
 * Checks the checksum against a known value, in one go, in parts and through files, and the
 * conversion between floats and their bits. In parts it needs StartComputed before the data and
 * Finish before crc() is read.
 */
#include "core/Crc32.h"

#include <unistd.h>

#include "Support.h"
#include "core/DBitConverter.h"
#include "engine/Files.h"

namespace {

// Only a view: the text must live as long as the bytes are used.
std::span<const std::uint8_t> Raw(std::string_view text) { return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()}; }

TEST(Crc32, IsTheStandardChecksum) {
    Crc32 crc;
    EXPECT_EQ(crc.ComputeChecksum(Raw("123456789")), 0xCBF43926);
    EXPECT_EQ(crc.ComputeChecksum({}), 0u);
    crc.StartComputed();
    crc.AppendData(Raw("1234"));
    crc.AppendData(Raw("56789"));
    crc.Finish();
    EXPECT_EQ(crc.crc(), 0xCBF43926);
}

TEST(Crc32, ReadsFilesInPieces) {
    // Other work trees run their tests at the same time.
    std::string path = testing::TempDir() + "Crc32Test" + std::to_string(getpid()), large(5'000'000, 'x');
    Crc32 crc;
    for (const std::string& bytes : {std::string("123456789"), std::string(), large}) {
        ASSERT_TRUE(engine::WriteFile(path, bytes));
        EXPECT_EQ(crc.ComputeFileChecksum(path), Crc32().ComputeChecksum(Raw(bytes)));
    }
    engine::DeleteFile(path);
    // A missing file gives 0, just as an empty one does, so the result cannot tell them apart.
    EXPECT_EQ(crc.ComputeFileChecksum(path), 0u);
}

TEST(DBitConverter, KeepsTheBits) {
    EXPECT_EQ(DBitConverter::FloatToIntBits(1), 0x3F800000);
    EXPECT_EQ(DBitConverter::IntBitsToFloat(0x3F800000), 1);
}

}  // namespace
