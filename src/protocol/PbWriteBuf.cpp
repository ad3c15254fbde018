/*
 * Appends numbers and texts to a fixed byte array through one cursor, `position`. Arrays and
 * single values share writeNumbers, and writeString sends its length the same way before the
 * bytes. writeAt patches an earlier place and leaves the cursor alone.
 */
#include "protocol/PbWriteBuf.h"

#include <algorithm>

#include "protocol/BigEndian.h"

namespace ProtoBase {

void PbWriteBuf::set(std::span<std::uint8_t> array) {
    beginPtr = array.data();
    position = 0;
    length = static_cast<std::int32_t>(array.size());
}

ErrorType PbWriteBuf::reserve(std::int32_t gap) {
    if (gap < 0 || gap > length - position) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
    position += gap;
    return PbError::PB_NO_ERROR;
}

ErrorType PbWriteBuf::writeNumbers(const void* numbers, std::size_t count, int width) {
    if (!beginPtr) return PbError::PB_ERR_ARG_IS_NULL;
    // Only whole numbers go in: with 10 bytes free, width 4 and count 3, two are written, the
    // cursor moves by 8 and the caller still gets the error.
    std::size_t fit = std::min(count, Free() / width);
    CopySwapped(numbers, beginPtr + position, fit, width);
    position += static_cast<std::int32_t>(fit * width);
    return fit == count ? PbError::PB_NO_ERROR : PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
}

ErrorType PbWriteBuf::writeString(std::string_view text, std::int32_t maxStrSize) {
    bool terminated = !text.empty() && text.back() == '\0';
    // "ab" counts as 3, and so does "ab" with its own zero byte. An empty text counts as 1.
    std::size_t size = text.size() + !terminated;
    if (!text.empty() && size > static_cast<std::size_t>(maxStrSize)) return PbError::PB_ERR_STR_LEN_TOO_BIG;
    if (ErrorType error = writeUInt32(static_cast<std::uint32_t>(size))) return error;
    // By now the four length bytes are written, and they stay on this error.
    if (Free() < size) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
    std::copy(text.begin(), text.end(), beginPtr + position);
    if (!terminated) beginPtr[position + text.size()] = 0;
    position += static_cast<std::int32_t>(size);
    return PbError::PB_NO_ERROR;
}

ErrorType PbWriteBuf::writeAt(const void* number, int width, std::int32_t pos) {
    if (!beginPtr) return PbError::PB_ERR_ARG_IS_NULL;
    if (pos < 0 || pos > length - width) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
    CopySwapped(number, beginPtr + pos, 1, width);
    return PbError::PB_NO_ERROR;
}

}  // namespace ProtoBase
