/*
 * Computes the checksum over a buffer or a file, with m_crc as the running state from
 * StartComputed through AppendData to Finish.
 */
#include "core/Crc32.h"

#include "engine/Crc.h"
#include "engine/Files.h"

// The engine's sum is the finished one.
void Crc32::AppendData(std::span<const std::uint8_t> bytes) { m_crc = ~engine::AddToCrc(~m_crc, bytes); }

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
    // Reads 64 KiB at a time, so a large file need not fit into memory.
    for (std::string piece; !(piece = file.Read(1 << 16)).empty();) AppendData({reinterpret_cast<const std::uint8_t*>(piece.data()), piece.size()});
    Finish();
    return m_crc;
}
