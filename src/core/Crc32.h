// The CRC-32 of zip files and Ethernet: of frames on the wire, and of downloaded and installed files.
#pragma once
#include <cstdint>
#include <span>
#include <string>

class Crc32 {
public:
    std::uint32_t crc() const { return m_crc; }

    void StartComputed() { m_crc = 0xFFFFFFFF; }
    void AppendData(std::span<const std::uint8_t> bytes);
    void Finish() { m_crc = ~m_crc; }

    std::uint32_t ComputeChecksum(std::span<const std::uint8_t> bytes);
    // 0 for a missing file. An error while reading ends it: the checksum is then that of the bytes before.
    std::uint32_t ComputeFileChecksum(const std::string& path);

private:
    std::uint32_t m_crc = 0;
};
