/*
 * Carries a CRC-32 on over further bytes with zlib, piece by piece.
 */
#include "Crc.h"

#include <zlib.h>

namespace engine {

std::uint32_t AddToCrc(std::uint32_t sum, std::span<const std::uint8_t> bytes) {
    // An empty span may hold a null pointer, for which zlib returns its start value and the sum so
    // far would be lost.
    return bytes.empty() ? sum : static_cast<std::uint32_t>(crc32_z(sum, bytes.data(), bytes.size()));
}

}  // namespace engine
