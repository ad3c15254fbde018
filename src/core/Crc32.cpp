#include "core/Crc32.h"

#include <zlib.h>

#include "engine/Files.h"

// The library counts with the sum inverted, as it is when it is finished.
void Crc32::AppendData(std::span<const std::uint8_t> bytes) {
    if (!bytes.empty()) m_crc = ~static_cast<std::uint32_t>(crc32_z(~m_crc, bytes.data(), bytes.size()));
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
    for (std::string piece; !(piece = file.Read(1 << 16)).empty();) AppendData({reinterpret_cast<const std::uint8_t*>(piece.data()), piece.size()});
    Finish();
    return m_crc;
}
