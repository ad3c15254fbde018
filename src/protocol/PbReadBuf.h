// Reads numbers and texts out of somebody's bytes, never past their end.
#pragma once
#include <cstdint>
#include <span>
#include <string>

#include "protocol/PbError.h"

namespace ProtoBase {

// A number that lies beyond the end reads as 0 and succeeds, and the position stays.
class PbReadBuf {
public:
    PbReadBuf() = default;
    explicit PbReadBuf(std::span<const std::uint8_t> array) { set(array); }

    void set(std::span<const std::uint8_t> array);
    std::int32_t getUsedSize() const { return position; }
    void setUsedSize(std::int32_t pos) {
        if (pos >= 0 && pos < length) position = pos;
    }
    std::int32_t getTotalSize() const { return length; }
    std::int32_t getLeftSize() const { return length - position; }
    // Whether anything was read beyond the end since `set`.
    bool isCut() const { return m_isCut; }

    ErrorType readUInt8(std::uint8_t& value) { return readNumbers(&value, 1, 1); }
    ErrorType readInt16(std::int16_t& value) { return readNumbers(&value, 1, 2); }
    ErrorType readUInt16(std::uint16_t& value) { return readNumbers(&value, 1, 2); }
    ErrorType readInt32(std::int32_t& value) { return readNumbers(&value, 1, 4); }
    ErrorType readUInt32(std::uint32_t& value) { return readNumbers(&value, 1, 4); }
    ErrorType readInt64(std::int64_t& value) { return readNumbers(&value, 1, 8); }
    ErrorType readUInt64(std::uint64_t& value) { return readNumbers(&value, 1, 8); }
    ErrorType readFloat(float& value) { return readNumbers(&value, 1, 4); }

    // Numbers of 1, 2, 4 or 8 bytes into memory where they follow each other.
    ErrorType readNumbers(void* numbers, std::size_t count, int width);

    // A text that claims more than `maxStrSize` or more than there is reads as empty and fails.
    ErrorType readString(std::string& text, std::int32_t maxStrSize);

    // Look at bytes anywhere; the position stays.
    ErrorType readUInt16(std::uint16_t& value, std::int32_t pos) const { return readAt(&value, 2, pos); }
    ErrorType readInt16(std::int16_t& value, std::int32_t pos) const { return readAt(&value, 2, pos); }
    ErrorType readUInt32(std::uint32_t& value, std::int32_t pos) const { return readAt(&value, 4, pos); }
    ErrorType readInt32(std::int32_t& value, std::int32_t pos) const { return readAt(&value, 4, pos); }

private:
    ErrorType readAt(void* number, int width, std::int32_t pos) const;

    const std::uint8_t* beginPtr = nullptr;
    std::int32_t position = 0;
    std::int32_t length = 0;
    bool m_isCut = false;
};

}  // namespace ProtoBase
