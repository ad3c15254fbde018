// The CRC-32 of zip files and Ethernet.
#pragma once
#include <cstdint>
#include <span>

namespace engine {

// The sum of everything so far, which begins with 0, and of these bytes behind it.
std::uint32_t AddToCrc(std::uint32_t sum, std::span<const std::uint8_t> bytes);

}  // namespace engine
