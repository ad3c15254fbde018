// Bytes as a person writes them: "32 43 07 d1".
#pragma once
#include <cstdint>
#include <sstream>
#include <string>
#include <vector>

#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"
#include "protocol/Record.h"

namespace test {

// Turns hex text into bytes, while Hex turns bytes back into text, so that tests can compare
// packed records as readable strings. Packed and Unpacked build on the two and run a record
// through pack or unpack. Reading stops silently at the first piece that is not hex.
inline std::vector<std::uint8_t> Bytes(const std::string& hex) {
    std::istringstream in(hex);
    std::vector<std::uint8_t> bytes;
    for (unsigned byte; in >> std::hex >> byte;) bytes.push_back(static_cast<std::uint8_t>(byte));
    return bytes;
}

inline std::string Hex(std::span<const std::uint8_t> bytes) {
    std::string text;
    for (std::uint8_t byte : bytes) {
        if (!text.empty()) text += ' ';
        // The high half comes first, so 0xab gives "ab".
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

// What a record packs to, followed by the error's name when it failed.
template <class T> std::string Packed(const T& record) {
    ProtoBase::PbWriteBuf buffer(1 << 20);
    ProtoBase::ErrorType error = ProtoBase::pack(record, buffer);
    // Taken after a failure as well, so a test can see how far packing got before the error.
    std::string text = Hex(buffer.usedData());
    return error ? text + " " + ProtoBase::PbError::getErrorString(error) : text;
}

template <class T> ProtoBase::ErrorType Unpacked(const std::string& hex, T& record) {
    std::vector<std::uint8_t> bytes = Bytes(hex);
    ProtoBase::PbReadBuf buffer(bytes);
    return ProtoBase::unpack(record, buffer);
}

}  // namespace test
