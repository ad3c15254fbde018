/*
 * Reads big-endian numbers and texts from borrowed bytes, which must stay alive as long as they
 * are read. The sequential reads advance the position and note in m_isCut when numbers were
 * missing; readAt only looks and changes neither.
 */
#include "protocol/PbReadBuf.h"

#include <algorithm>

#include "engine/Text.h"
#include "protocol/BigEndian.h"

namespace ProtoBase {

namespace {

// Everything behind the codec may rely on valid UTF-8.
void MendUtf8(std::string& text) {
    // Pure ASCII is left as it is. The cast matters because plain char may be unsigned, and then
    // no byte would test as negative.
    if (std::ranges::all_of(text, [](char byte) { return static_cast<signed char>(byte) >= 0; })) return;
    std::string mended;
    for (std::string_view rest = text; !rest.empty();) engine::AppendCodePoint(mended, engine::TakeCodePoint(rest));
    text = std::move(mended);
}

}  // namespace

void PbReadBuf::set(std::span<const std::uint8_t> array) {
    beginPtr = array.data();
    position = 0;
    length = static_cast<std::int32_t>(array.size());
    m_isCut = false;
}

ErrorType PbReadBuf::readNumbers(void* numbers, std::size_t count, int width) {
    // Counts whole numbers only: for three of 4 bytes with 10 bytes left, two are read, the third
    // becomes 0 and the position moves by 8.
    std::size_t there = std::min(count, static_cast<std::size_t>(getLeftSize()) / width);
    if (there < count) {
        std::memset(static_cast<char*>(numbers) + there * width, 0, (count - there) * width);
        if (!beginPtr) return PbError::PB_ERR_ARG_IS_NULL;
        m_isCut = true;
    }
    CopySwapped(beginPtr + position, numbers, there, width);
    position += static_cast<std::int32_t>(there * width);
    return PbError::PB_NO_ERROR;
}

ErrorType PbReadBuf::readString(std::string& text, std::int32_t maxStrSize) {
    text.clear();
    std::int32_t size = 0;
    if (ErrorType error = readInt32(size)) return error;
    if (size <= 0) return PbError::PB_ERR_STR_LEN_TOO_SMALL;
    if (size > maxStrSize || size > getLeftSize()) return PbError::PB_ERR_STR_LEN_TOO_BIG;
    // The size includes one closing byte, which is skipped but not copied: size 4 yields three
    // characters, and size 1 an empty text.
    text.assign(reinterpret_cast<const char*>(beginPtr) + position, size - 1);
    MendUtf8(text);
    position += size;
    return PbError::PB_NO_ERROR;
}

ErrorType PbReadBuf::readAt(void* number, int width, std::int32_t pos) const {
    std::memset(number, 0, width);
    if (!beginPtr) return PbError::PB_ERR_ARG_IS_NULL;
    // Subtracting the width from the length avoids the overflow that adding it to a huge pos could
    // cause.
    if (pos >= 0 && pos <= length - width) CopySwapped(beginPtr + pos, number, 1, width);
    return PbError::PB_NO_ERROR;
}

}  // namespace ProtoBase
