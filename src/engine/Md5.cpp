#include "Md5.h"

#include <array>
#include <bit>
#include <cmath>
#include <cstdint>
#include <cstring>

namespace engine {

std::string Md5(std::string_view bytes) {
    static constexpr int kTurns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    static const auto sines = [] {
        std::array<std::uint32_t, 64> values{};
        for (std::size_t i = 0; i < 64; ++i) values[i] = static_cast<std::uint32_t>(std::abs(std::sin(i + 1.0)) * 4294967296.0);
        return values;
    }();

    std::uint64_t bits = bytes.size() * 8;
    std::string message(bytes);
    message += '\x80';
    message.resize((message.size() + 8 + 63) / 64 * 64 - 8);
    for (int i = 0; i < 8; ++i) message += static_cast<char>(bits >> 8 * i);

    std::array<std::uint32_t, 4> sum{0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476};
    for (std::size_t block = 0; block < message.size(); block += 64) {
        std::uint32_t words[16];  // little-endian, as this machine is
        std::memcpy(words, message.data() + block, sizeof words);
        auto [a, b, c, d] = sum;
        for (std::size_t i = 0; i < 64; ++i) {
            std::uint32_t mix = 0;
            std::size_t from = 0;
            switch (i / 16) {
                case 0: mix = (b & c) | (~b & d); from = i; break;
                case 1: mix = (d & b) | (~d & c); from = (5 * i + 1) % 16; break;
                case 2: mix = b ^ c ^ d; from = (3 * i + 5) % 16; break;
                default: mix = c ^ (b | ~d); from = 7 * i % 16;
            }
            std::uint32_t turned = b + std::rotl(a + mix + sines[i] + words[from], kTurns[i / 16][i % 4]);
            a = d, d = c, c = b, b = turned;
        }
        sum[0] += a, sum[1] += b, sum[2] += c, sum[3] += d;
    }

    std::string digits;
    for (std::uint32_t part : sum)
        for (int shift = 0; shift < 32; shift += 8) {
            digits += "0123456789abcdef"[part >> shift >> 4 & 15];
            digits += "0123456789abcdef"[part >> shift & 15];
        }
    return digits;
}

}  // namespace engine
