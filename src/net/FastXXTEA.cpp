/*
 * Enciphers and deciphers a buffer in place with XXTEA. Both directions see the bytes through
 * Words and take their amounts from Mixer; DexxV2 subtracts in reverse order exactly what DoxxV2
 * added, so both need the same key and length.
 */
#include "net/FastXXTEA.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>

namespace {

constexpr std::uint32_t kDelta = 0x9E3779B9;

// Little-endian words, read and written where the bytes stand.
struct Words {
    std::uint8_t* at;
    std::uint32_t count;
    // 39 bytes give 39 / 16 * 4 = 8 words; the last 7 bytes stay untouched. Under 16 bytes the
    // count is 0 and nothing happens.
    explicit Words(std::span<std::uint8_t> data) : at(data.data()), count(static_cast<std::uint32_t>(data.size() / 16 * 4)) {
        static_assert(std::endian::native == std::endian::little);
    }
    std::uint32_t Get(std::uint32_t i) const {
        std::uint32_t word;
        std::memcpy(&word, at + i * 4, 4);
        return word;
    }
    std::uint32_t Add(std::uint32_t i, std::uint32_t amount) {
        std::uint32_t word = Get(i) + amount;
        std::memcpy(at + i * 4, &word, 4);
        return word;
    }
};

struct Mixer {
    std::array<std::uint32_t, 4> key{};
    explicit Mixer(const FastXXTEA::Key& k) { std::copy_n(k.begin(), std::min<std::size_t>(k.size(), 4), key.begin()); }
    std::uint32_t operator()(std::uint32_t sum, std::uint32_t y, std::uint32_t z, std::uint32_t p) const {
        return (((z >> 5) ^ (y << 2)) + ((y >> 3) ^ (z << 4))) ^ ((sum ^ y) + (key[(p & 3) ^ ((sum >> 2) & 3)] ^ z));
    }
};

}  // namespace

FastXXTEA::Key FastXXTEA::ToUInt32Array(std::span<const std::uint8_t> Data, bool IncludeLength) {
    // Rounded up: 5 bytes make 2 words, the second filled up with zero bytes.
    Key words((Data.size() + 3) / 4);
    // An empty span may hold a null pointer, which memcpy must not get even for size 0.
    if (!Data.empty()) std::memcpy(words.data(), Data.data(), Data.size());
    if (IncludeLength) words.push_back(static_cast<std::uint32_t>(Data.size()));
    return words;
}

FastXXTEA::Key FastXXTEA::ToUInt32Array(std::string_view text, bool IncludeLength) {
    return ToUInt32Array({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()}, IncludeLength);
}

void FastXXTEA::DoxxV2(std::span<std::uint8_t> textData, const Key& k) {
    Words v(textData);
    if (v.count == 0) return;
    const Mixer mix(k);
    const std::uint32_t last = v.count - 1;
    std::uint32_t z = v.Get(last), sum = 0;
    // Short data gets more rounds: 4 words 6 + 13 = 19, from 53 words on 6.
    for (std::uint32_t rounds = 6 + 52 / v.count; rounds > 0; --rounds) {
        sum += kDelta;
        for (std::uint32_t p = 0; p < last; ++p) z = v.Add(p, mix(sum, v.Get(p + 1), z, p));
        z = v.Add(last, mix(sum, v.Get(0), z, last));
    }
}

void FastXXTEA::DexxV2(std::span<std::uint8_t> textData, const Key& k) {
    Words v(textData);
    if (v.count == 0) return;
    const Mixer mix(k);
    const std::uint32_t last = v.count - 1;
    std::uint32_t y = v.Get(0);
    // Starts at the sum the enciphering ended with, modulo 2^32, and counts down to 0 in as many
    // rounds.
    for (std::uint32_t sum = (6 + 52 / v.count) * kDelta; sum != 0; sum -= kDelta) {
        // Backwards, because each word was mixed with its enciphered left neighbour and its still
        // plain right one; only this order has both at hand.
        for (std::uint32_t p = last; p > 0; --p) y = v.Add(p, -mix(sum, y, v.Get(p - 1), p));
        y = v.Add(0, -mix(sum, y, v.Get(last), 0));
    }
}
