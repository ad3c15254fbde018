// The block cipher of the game-server frames and of enciphered bundles: XXTEA over 32-bit little-endian words, in
// place. Only whole groups of 16 bytes are touched; what is left over stays as it is.
#pragma once
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

class FastXXTEA {
public:
    using Key = std::vector<std::uint32_t>;  // words 0 to 3 are used, missing ones are 0

    static Key ToUInt32Array(std::span<const std::uint8_t> Data, bool IncludeLength);
    static Key ToUInt32Array(std::string_view text, bool IncludeLength);

    static void DoxxV2(std::span<std::uint8_t> textData, const Key& k);  // enciphers
    static void DexxV2(std::span<std::uint8_t> textData, const Key& k);  // deciphers
};
