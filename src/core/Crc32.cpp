#include "core/Crc32.h"

#include <array>

#include "engine/Files.h"

namespace {

constexpr std::array<std::uint32_t, 256> kTable = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t i = 0; i < 256; ++i) {
        table[i] = i;
        for (int bit = 0; bit < 8; ++bit) table[i] = (table[i] >> 1) ^ (table[i] & 1 ? 0xEDB88320 : 0);
    }
    return table;
}();

}  // namespace

void Crc32::AppendData(std::span<const std::uint8_t> bytes) {
    std::uint32_t crc = m_crc;
    for (std::uint8_t byte : bytes) crc = kTable[(crc ^ byte) & 0xFF] ^ (crc >> 8);
    m_crc = crc;
}

std::uint32_t Crc32::ComputeChecksum(std::span<const std::uint8_t> bytes) {
    StartComputed();
    AppendData(bytes);
    Finish();
    return m_crc;
}

std::uint32_t Crc32::ComputeFileChecksum(const std::string& path) {
    engine::FileReader file(path);
    if (!file) return 0;
    StartComputed();
    for (std::string piece; !(piece = file.Read()).empty();)
        AppendData({reinterpret_cast<const std::uint8_t*>(piece.data()), piece.size()});
    Finish();
    return m_crc;
}
