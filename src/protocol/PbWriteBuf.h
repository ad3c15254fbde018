// Writes numbers and texts into a byte array that its owner sizes once.
#pragma once
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "protocol/PbError.h"

namespace ProtoBase {

class PbWriteBuf {
public:
    PbWriteBuf() = default;
    explicit PbWriteBuf(std::span<std::uint8_t> array) { set(array); }
    explicit PbWriteBuf(std::int32_t length) : m_own(length) { set(m_own); }
    PbWriteBuf(const PbWriteBuf&) = delete;
    PbWriteBuf& operator=(const PbWriteBuf&) = delete;

    void set(std::span<std::uint8_t> array);
    void _reset() { set({}); }
    void clearUsedData() { position = 0; }
    std::int32_t getUsedSize() const { return position; }
    std::uint8_t* getBeginPtr() const { return beginPtr; }
    std::span<const std::uint8_t> usedData() const { return {beginPtr, static_cast<std::size_t>(position)}; }
    ErrorType reserve(std::int32_t gap);

    ErrorType writeUInt8(std::uint8_t value) { return writeNumbers(&value, 1, 1); }
    ErrorType writeInt16(std::int16_t value) { return writeNumbers(&value, 1, 2); }
    ErrorType writeUInt16(std::uint16_t value) { return writeNumbers(&value, 1, 2); }
    ErrorType writeInt32(std::int32_t value) { return writeNumbers(&value, 1, 4); }
    ErrorType writeUInt32(std::uint32_t value) { return writeNumbers(&value, 1, 4); }
    ErrorType writeInt64(std::int64_t value) { return writeNumbers(&value, 1, 8); }
    ErrorType writeUInt64(std::uint64_t value) { return writeNumbers(&value, 1, 8); }
    ErrorType writeFloat(float value) { return writeNumbers(&value, 1, 4); }

    // Numbers of 1, 2, 4 or 8 bytes that follow each other in memory: as many as fit.
    ErrorType writeNumbers(const void* numbers, std::size_t count, int width);

    // Length, UTF-8, zero byte; the length counts the zero byte and may reach `maxStrSize`.
    ErrorType writeString(std::string_view text, std::int32_t maxStrSize);

    // Fill in bytes written before; the position stays.
    ErrorType writeUInt16(std::uint16_t value, std::int32_t pos) { return writeAt(&value, 2, pos); }
    ErrorType writeInt16(std::int16_t value, std::int32_t pos) { return writeAt(&value, 2, pos); }
    ErrorType writeUInt32(std::uint32_t value, std::int32_t pos) { return writeAt(&value, 4, pos); }
    ErrorType writeInt32(std::int32_t value, std::int32_t pos) { return writeAt(&value, 4, pos); }

private:
    std::size_t Free() const { return static_cast<std::size_t>(length - position); }
    ErrorType writeAt(const void* number, int width, std::int32_t pos);

    std::uint8_t* beginPtr = nullptr;
    std::int32_t position = 0;
    std::int32_t length = 0;
    std::vector<std::uint8_t> m_own;
};

}  // namespace ProtoBase
