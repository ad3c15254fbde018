/*
 * Keeps bytes in a fixed array between a read position, m_buffHead, and a write position,
 * m_buffTail, which both wrap to 0 at its end. PushData moves only the tail and FetchData only the
 * head; equal positions mean empty.
 */
#include "net/RingBuffer.h"

#include <algorithm>

#include "core/BLogger.h"

bool RingBuffer::Init(std::int32_t maxSize) {
    Clear();
    m_buff.assign(std::max(maxSize, 0), 0);
    return maxSize > 0;
}

std::int32_t RingBuffer::GetDataLen() const { return m_buffTail - m_buffHead + (m_buffHead > m_buffTail ? Size() : 0); }

bool RingBuffer::PushData(std::span<const std::uint8_t> data) {
    // A sum equal to the size is refused too: filling the last slot would bring the tail onto the
    // head, which reads as empty.
    if (GetDataLen() + data.size() >= m_buff.size()) {
        BLogger::Warning("ring buffer is full now, in data[{0}] new data[{1}]", GetDataLen(), data.size());
        return false;
    }
    // Up to the end of the array first, the rest from its start: 4 bytes at tail 6 of 8 are split
    // 2 and 2.
    std::size_t first = std::min(data.size(), m_buff.size() - m_buffTail);
    std::copy_n(data.begin(), first, m_buff.begin() + m_buffTail);
    std::copy(data.begin() + first, data.end(), m_buff.begin());
    m_buffTail = static_cast<std::int32_t>((m_buffTail + data.size()) % m_buff.size());
    return true;
}

std::int32_t RingBuffer::FetchData(std::span<std::uint8_t> dest) {
    std::size_t count = std::min<std::size_t>(dest.size(), GetDataLen());
    if (count == 0) return 0;
    std::size_t first = std::min(count, m_buff.size() - m_buffHead);
    std::copy_n(m_buff.begin() + m_buffHead, first, dest.begin());
    std::copy_n(m_buff.begin(), count - first, dest.begin() + first);
    m_buffHead = static_cast<std::int32_t>((m_buffHead + count) % m_buff.size());
    return static_cast<std::int32_t>(count);
}
