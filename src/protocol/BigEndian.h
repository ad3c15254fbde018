// Numbers between memory and the wire, which has the most significant byte first.
#pragma once
#include <bit>
#include <cstdint>
#include <cstring>

namespace ProtoBase {

// Reversing twice restores the value, so one function serves both directions: 0x1234 becomes
// 0x3412 and back. The assertion stops the build where memory is not little-endian, as swapping
// would be wrong there.
template <class T> T Swapped(T value) {
    static_assert(std::endian::native == std::endian::little);
    if constexpr (sizeof(T) == 2) return __builtin_bswap16(value);
    else if constexpr (sizeof(T) == 4) return __builtin_bswap32(value);
    else if constexpr (sizeof(T) == 8) return __builtin_bswap64(value);
    else return value;
}

// Each number passes through a local by memcpy, so neither pointer has to be aligned for T.
template <class T> void CopySwapped(const void* from, void* to, std::size_t numbers) {
    for (std::size_t i = 0; i < numbers * sizeof(T); i += sizeof(T)) {
        T value;
        std::memcpy(&value, static_cast<const char*>(from) + i, sizeof value);
        value = Swapped(value);
        std::memcpy(static_cast<char*>(to) + i, &value, sizeof value);
    }
}

// `width` is 1, 2, 4 or 8 bytes.
inline void CopySwapped(const void* from, void* to, std::size_t numbers, int width) {
    switch (width) {
        // Single bytes have no order to change, so a plain copy is enough.
        case 1: std::memcpy(to, from, numbers); break;
        case 2: CopySwapped<std::uint16_t>(from, to, numbers); break;
        case 4: CopySwapped<std::uint32_t>(from, to, numbers); break;
        case 8: CopySwapped<std::uint64_t>(from, to, numbers); break;
    }
}

}  // namespace ProtoBase
